import { raise } from '../../core/errors';
import { files } from '../files';
import { storage } from '../storage';

/** In the cache folder: the version the game is running. */
export const PROJECT_MANIFEST = 'project.manifest';
/** In the temporary folder: what is being downloaded. */
export const NEW_PROJECT_MANIFEST = 'project.manifest.temp';

/** Where files wait until all of them have arrived. */
export function temporaryFolder(cache: string): string {
  return `${cache.slice(0, -1)}_temp/`;
}

function readyFolder(cache: string): string {
  return `${cache.slice(0, -1)}_ready/`;
}

/** Call once all files have arrived: after the first step, the update is certain to reach the cache. */
export function installUpdate(cache: string): void {
  // On a second attempt after a failure, they have already been moved.
  if (files.exists(temporaryFolder(cache))) {
    files.remove(readyFolder(cache));
    files.move(temporaryFolder(cache), readyFolder(cache));
  }
  completeUpdate(cache);
}

/** Moves a downloaded update into the cache. If interrupted, it can simply be run again. */
function completeUpdate(cache: string): void {
  const ready = readyFolder(cache);
  if (!files.exists(ready)) return;
  const manifest = ready + NEW_PROJECT_MANIFEST;
  for (const file of files.list(ready)) {
    if (file !== manifest) files.move(file, cache + file.slice(ready.length));
  }
  if (files.exists(manifest)) files.move(manifest, cache + PROJECT_MANIFEST);
  files.remove(ready);
}

/**
 * The program's first step, before any other script or asset loads: completes an update that was
 * interrupted while moving into the cache, and restores the search paths set by the last update.
 */
export function prepareFiles(cache = `${files.writablePath}cache/`): void {
  try {
    completeUpdate(cache);
    const stored = storage.get('HotUpdateSearchPaths');
    if (stored) files.searchPaths = JSON.parse(stored);
  } catch (error) {
    raise(error);
  }
}
