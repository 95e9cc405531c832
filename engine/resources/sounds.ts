import { AudioClip } from '../platform/AudioClip';
import { audio } from '../platform/audio';
import { resources } from './Resources';

/** What `sounds.json` holds: the file of each sound by its path, and its length in seconds. */
export type SoundIndex = Record<string, SoundFile>;

interface SoundFile {
  file: string;
  duration: number;
  /** So many seconds of a loop's end stand before it. */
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
