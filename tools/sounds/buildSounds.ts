import { createHash } from 'node:crypto';
import { mkdir, readdir, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { sounds as allSounds } from '../../assets/sounds/index';
import type { Sound, Sounds } from '../../assets/sounds/Sound';
import type { SoundIndex } from '../../engine/resources/sounds';
import { sourceText, writeWhole } from '../files';
import { encodeFlac } from './flac';
import { encodeMp3, LEAD } from './mp3';
import { sampleRate, soundLength, synthesise } from './synthesise';

/** From this many seconds on, MP3 files are smaller. Shorter sounds must start at once. */
const LONG = 1.5;

/** Part of each file's name, so that changes to the synthesiser rebuild all sounds. */
const synthesiser = sourceText(
  'tools/sounds/synthesise.ts',
  'tools/sounds/flac.ts',
  'tools/sounds/mp3.ts',
);

/**
 * Writes the sounds and their index. A file is named after what it is made from, so an existing one
 * needn't be made again.
 */
export async function buildSounds({
  sounds = allSounds,
  output = '.build/assets',
}: {
  sounds?: Sounds;
  output?: string;
} = {}): Promise<{ total: number; made: number }> {
  await mkdir(output, { recursive: true });
  const old = new Set((await readdir(output)).filter((file) => /\.(flac|mp3)$/.test(file)));
  const index: SoundIndex = {};
  let made = 0;
  for (const [path, sound] of Object.entries(sounds)) {
    const file = fileName(path, sound);
    const length = soundLength(sound);
    const duration = Math.round((length / sampleRate) * 1000) / 1000;
    index[path] = { file, duration, ...(isLong(sound) && { lead: LEAD }) };
    if (old.delete(file)) continue;
    const samples = synthesise(sound);
    const content = isLong(sound)
      ? await encodeMp3(samples, sampleRate, sound.loop !== undefined)
      : encodeFlac(samples, sampleRate);
    await writeWhole(join(output, file), content);
    made++;
  }
  await writeWhole(join(output, 'sounds.json'), JSON.stringify(index));
  await Promise.all([...old].map((file) => rm(join(output, file), { force: true })));
  return { total: Object.keys(sounds).length, made };
}

const isLong = (sound: Sound) => soundLength(sound) > LONG * sampleRate;

function fileName(path: string, sound: Sound): string {
  const hash = createHash('sha1').update(synthesiser).update(JSON.stringify(sound)).digest('hex');
  return `${path.replaceAll('/', '-')}-${hash.slice(0, 10)}.${isLong(sound) ? 'mp3' : 'flac'}`;
}
