import { existsSync } from 'node:fs';

/** Builds pictures and sounds into `.build/assets`. What didn't change comes from a cache. */
export default async function buildAssets(): Promise<void> {
  for (const [folder, build] of [
    ['pictures', 'buildPictures'],
    ['sounds', 'buildSounds'],
  ]) {
    const module = new URL(`./${folder}/${build}.ts`, import.meta.url);
    if (existsSync(module)) await (await import(module.href))[build as string]();
  }
}
