import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, relative, sep } from 'node:path';
import type { Plugin } from 'vite';
import { version } from '../assets/version.ts';

/** Comes only from the page's own server, because it decides whether an update applies. */
export const UPDATE_WORKER = 'updateWorker.js';
const VERSION = 'version.manifest';
const PROJECT = 'project.manifest';
const unlisted = new Set([UPDATE_WORKER, VERSION, PROJECT]);

const md5 = (data: Buffer | string) => createHash('md5').update(data).digest('hex');

function filesOf(folder: string): string[] {
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => relative(folder, join(entry.parentPath, entry.name)).replaceAll(sep, '/'))
    .filter((path) => !unlisted.has(path))
    .sort();
}

/** Lists the files of a built client with their digests, for the hot update. */
export function writeManifests(folder: string, version: string): void {
  const assets = Object.fromEntries(
    filesOf(folder).map((path) => {
      const data = readFileSync(join(folder, path));
      return [path, { md5: md5(data), size: data.length }];
    }),
  );
  writeFileSync(join(folder, PROJECT), JSON.stringify({ version, assets }));
  // Distinguishes two builds of the same version.
  const build = md5(JSON.stringify(assets));
  writeFileSync(join(folder, VERSION), JSON.stringify({ version, build }));
}

export const manifests: Plugin = {
  name: 'manifests',
  apply: (_config, { command, isSsrBuild }) => command === 'build' && !isSsrBuild,
  writeBundle({ dir }) {
    if (dir) writeManifests(dir, version);
  },
};
