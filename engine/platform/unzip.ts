import { type UnzipFileInfo, unzipSync } from 'fflate';
import { staysInside } from './files';

export interface ArchiveFile {
  readonly path: string;
  readonly bytes: Uint8Array;
}

/** So many bytes are unpacked in one go, or a single larger file: a few ms on a phone. */
const PIECE = 256 * 1024;

/**
 * The files of a zip archive, some at a time. Throws when it can't be read, and for a path that leads out
 * of the folder to which it is unpacked.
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
