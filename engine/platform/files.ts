/**
 * Files by path, with "/" as separator; folders end in "/". Every operation is complete when it
 * returns, and a file is either written in full or left as it was. Writing and moving create
 * missing folders.
 *
 * An app's shell passes its own file system to `files.use` before the game starts, and loads the
 * page's files from `cache/` in the writable folder first, where updates put them.
 */
export interface FileSystem {
  /** The folder for the game's own files. */
  readonly writablePath: string;
  exists(path: string): boolean;
  makeFolder(path: string): void;
  /** Removes a file, or a folder with its contents; does nothing if it doesn't exist. */
  remove(path: string): void;
  /** Overwrites whatever is at `to`. */
  move(from: string, to: string): void;
  read(path: string): Uint8Array;
  write(path: string, bytes: Uint8Array): void;
  /** All files below a folder, as full paths. */
  list(folder: string): string[];
  /** Where files don't outlive the program: carries those in the folder over to its next start. */
  keep?(folder: string): Promise<void>;
  /** Whether there is storage for that. */
  canKeep?(): Promise<boolean>;
}

/** In-memory files for runtimes that have none; gone with the page unless they are kept. */
export class MemoryFiles implements FileSystem {
  readonly writablePath = '/files/';
  private readonly folders = new Set<string>();
  private readonly contents = new Map<string, Uint8Array>();

  exists(path: string): boolean {
    return this.contents.has(path) || this.folders.has(asFolder(path));
  }

  makeFolder(path: string): void {
    const parts = asFolder(path).split('/').slice(0, -1);
    for (let i = 1; i <= parts.length; i++) this.folders.add(`${parts.slice(0, i).join('/')}/`);
  }

  remove(path: string): void {
    this.contents.delete(path);
    const folder = asFolder(path);
    for (const file of this.list(folder)) this.contents.delete(file);
    for (const each of this.folders) if (each.startsWith(folder)) this.folders.delete(each);
  }

  move(from: string, to: string): void {
    const bytes = this.contents.get(from);
    if (bytes) {
      this.write(to, bytes);
      this.contents.delete(from);
      return;
    }
    if (!this.exists(from)) throw new Error(`No file '${from}'`);
    const [source, target] = [asFolder(from), asFolder(to)];
    this.makeFolder(target);
    for (const file of this.list(source)) this.move(file, target + file.slice(source.length));
    this.remove(source);
  }

  read(path: string): Uint8Array {
    const bytes = this.contents.get(path);
    if (!bytes) throw new Error(`No file '${path}'`);
    return bytes;
  }

  write(path: string, bytes: Uint8Array): void {
    this.makeFolder(path.slice(0, path.lastIndexOf('/') + 1));
    this.contents.set(path, bytes);
  }

  list(folder: string): string[] {
    return [...this.contents.keys()].filter((path) => path.startsWith(asFolder(folder)));
  }

  async canKeep(): Promise<boolean> {
    const { canKeepForPage } = await import('./hotUpdate/keepForPage');
    return canKeepForPage();
  }

  async keep(folder: string): Promise<void> {
    const { keepForPage } = await import('./hotUpdate/keepForPage');
    const below = this.list(folder).map((path) => [path.slice(folder.length), this.read(path)]);
    await keepForPage(new Map(below as [string, Uint8Array][]));
  }
}

export function asFolder(path: string): string {
  return path.endsWith('/') ? path : `${path}/`;
}

/** The game's files. Relative paths are resolved against the search paths, in order. */
class Files {
  /** The last one holds the app's own files. */
  searchPaths: readonly string[] = [''];
  private system: FileSystem = new MemoryFiles();

  use(system: FileSystem): void {
    this.system = system;
  }

  get writablePath(): string {
    return this.system.writablePath;
  }

  exists(path: string): boolean {
    return this.system.exists(this.locate(path));
  }

  readText(path: string): string {
    return new TextDecoder().decode(this.readBytes(path));
  }

  /** Reads a file that shipped with the app, ignoring all updates; null if there is none. */
  readOwnText(path: string): string | null {
    const own = this.searchPaths.at(-1) + path;
    return this.system.exists(own) ? new TextDecoder().decode(this.system.read(own)) : null;
  }

  readBytes(path: string): Uint8Array {
    return this.system.read(this.locate(path));
  }

  writeText(path: string, text: string): void {
    this.writeBytes(path, new TextEncoder().encode(text));
  }

  writeBytes(path: string, bytes: Uint8Array): void {
    this.system.write(path, bytes);
  }

  makeFolder(path: string): void {
    this.system.makeFolder(path);
  }

  remove(path: string): void {
    this.system.remove(path);
  }

  move(from: string, to: string): void {
    this.system.move(from, to);
  }

  list(folder: string): string[] {
    return this.system.list(folder);
  }

  /** Whether `keep` has storage available: a browser may have none, as in some private windows. */
  async canKeep(): Promise<boolean> {
    return (await this.system.canKeep?.()) ?? true;
  }

  /** From its next start, the program uses the folder's files instead of its own. */
  async keep(folder: string): Promise<void> {
    await this.system.keep?.(folder);
  }

  private locate(path: string): string {
    if (path.startsWith('/')) return path;
    const found = this.searchPaths.find((folder) => this.system.exists(folder + path));
    return (found ?? '') + path;
  }
}

export const files = new Files();

/** Whether a relative path stays within the folder it is joined to. */
export function staysInside(path: string): boolean {
  return /^[^/\\:]/.test(path) && !/[\\:\0]|(^|\/)\.\.?(\/|$)/.test(path);
}
