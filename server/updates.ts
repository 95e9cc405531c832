import { existsSync, readFileSync } from 'node:fs';
import { resolve } from 'node:path';

/** Where clients download the update. */
export const UPDATE_PATH = '/update';

/** The folder with the built client for players. It may come, change and go at any time. */
export const updateFolder = () => process.env.UPDATE;

/** Undefined if no update is published. */
export function publishedVersion(): string | undefined {
  const manifest = resolve(updateFolder() ?? '', 'version.manifest');
  if (!updateFolder() || !existsSync(manifest)) return undefined;
  return JSON.parse(readFileSync(manifest, 'utf8')).version;
}
