import { AudioClip } from '../platform/AudioClip';
import { audio } from '../platform/audio';
import { resources } from './Resources';

/** Contents of `sounds.json`: the file of each sound by its path, and its length in seconds. */
export type SoundIndex = Record<string, SoundFile>;

interface SoundFile {
  file: string;
  duration: number;
  /** Seconds of the loop's end that are repeated before its start. */
  lead?: number;
}

export function installSounds(index: SoundIndex, folder = ''): void {
  resources.install(
    Object.entries(index).map(([path, { file, duration, lead }]) => ({
      kind: 'audio',
      path,
      load: () => audio.prepare(new AudioClip(path, folder + file, duration, lead)),
    })),
  );
}
