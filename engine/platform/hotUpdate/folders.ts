import { raise } from '../../core/errors';
import { files } from '../files';
import { storage } from '../storage';

/** In the cache folder: what the game runs on. */
export const PROJECT_MANIFEST = 'project.manifest';
/** In the temporary folder: what is being downloaded. */
export const NEW_PROJECT_MANIFEST = 'project.manifest.temp';

/** Where files wait until all have come. */
export function temporaryFolder(cache: string): string {
  return `${cache.slice(0, -1)}_temp/`;
}

function readyFolder(cache: string): string {
  return `${cache.slice(0, -1)}_ready/`;
}

/** All files have come: from this one step on, the update is certain to get into the cache. */
export function installUpdate(cache: string): void {
  // A second try after a failure finds them moved already.
  if (files.exists(temporaryFolder(cache))) {
    files.remove(readyFolder(cache));
    files.move(temporaryFolder(cache), readyFolder(cache));
  }
  completeUpdate(cache);
}

/** Moves a downloaded update into the cache. Cut off at any point, it is done again from there. */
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
 * The program's first step, before any other script or asset loads: ends an update that was cut off
 * while it moved into the cache, and looks for files where the last update left them.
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
