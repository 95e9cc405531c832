/*
 * Carries out file operations with Node's synchronous calls, so each has finished or thrown when
 * it returns. Paths are used as given, not resolved against `writablePath`.
 */
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { dirname, join, relative, sep } from 'node:path';
import { asFolder, type FileSystem } from '../platform/files';

/** The files of a real folder. Needs Node, so it is imported by its own path. */
export class FolderFiles implements FileSystem {
  readonly writablePath: string;

  constructor(folder: string) {
    this.writablePath = asFolder(folder);
  }

  exists(path: string): boolean {
    return existsSync(path);
  }

  makeFolder(path: string): void {
    mkdirSync(path, { recursive: true });
  }

  remove(path: string): void {
    // `force` makes a missing path a no-op instead of an error.
    rmSync(path, { recursive: true, force: true });
  }

  move(from: string, to: string): void {
    this.makeFolder(dirname(to));
    renameSync(from, to);
  }

  read(path: string): Uint8Array {
    return new Uint8Array(readFileSync(path));
  }

  write(path: string, bytes: Uint8Array): void {
    this.makeFolder(dirname(path));
    // Written beside the target and then renamed over it, so a write that fails halfway leaves the
    // old content of `path` intact.
    const part = `${path}.part`;
    writeFileSync(part, bytes);
    renameSync(part, path);
  }

  list(folder: string): string[] {
    if (!existsSync(folder)) return [];
    const entries = readdirSync(folder, { recursive: true, withFileTypes: true });
    // Folders themselves are left out; `b\c.txt` below `folder` on Windows is listed as `b/c.txt`.
    return entries
      .filter((entry) => entry.isFile())
      .map((entry) => relative(folder, join(entry.parentPath, entry.name)))
      .map((path) => asFolder(folder) + path.replaceAll(sep, '/'));
  }
}
