import { type UnzipFileInfo, unzipSync } from 'fflate';
import { staysInside } from './files';

export interface ArchiveFile {
  readonly path: string;
  readonly bytes: Uint8Array;
}

/** Bytes unpacked per step, though a larger file is unpacked in one: a few ms on a phone. */
const PIECE = 256 * 1024;

/**
 * Yields the files of a zip archive in batches. Throws if the archive can't be read or a path leads
 * outside the target folder.
 */
export function* unzip(archive: Uint8Array): Generator<ArchiveFile[]> {
  const entries: UnzipFileInfo[] = [];
  const list = (entry: UnzipFileInfo) => {
    entries.push(entry);
    return false;
  };
  unzipSync(archive, { filter: list });
  const lost = entries.find(({ name }) => !staysInside(name));
  if (lost) throw new Error(`'${lost.name}' leads out of the folder`);
  const names = new Set<string>();
  let size = 0;
  for (const [i, { name, originalSize }] of entries.entries()) {
    if (!name.endsWith('/')) names.add(name);
    size += originalSize;
    if (size < PIECE && i < entries.length - 1) continue;
    const unpacked = unzipSync(archive, { filter: (entry) => names.has(entry.name) });
    yield Object.entries(unpacked).map(([path, bytes]) => ({ path, bytes }));
    names.clear();
    size = 0;
  }
}
