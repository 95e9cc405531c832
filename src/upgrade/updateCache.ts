import {
  files,
  Manifest,
  type ManifestData,
  NEW_PROJECT_MANIFEST,
  PROJECT_MANIFEST,
  storage,
} from '../../engine';
import { Config } from '../Config';
import { Version } from '../Version';

const SEARCH_PATHS = 'HotUpdateSearchPaths';
/** Number of consecutive clears without a completed update in between. */
const CLEARS = 'HotUpdateClears';
const MOST_CLEARS = 3;
/** The version for which the game last restarted, until it has actually started with it. */
const AWAITED = 'HotUpdateAwaited';

/** The version in a manifest's text; null if it isn't a manifest. */
export function versionOf(manifest: string | null): Version | null {
  try {
    const { version } = JSON.parse(manifest ?? '') as ManifestData;
    return typeof version === 'string' ? new Version(version) : null;
  } catch {
    return null;
  }
}

/** Code is only downloaded over secure connections, except from the local machine. */
function downloadBase(): string {
  const address = (Config.CDNURL ?? '').replace(/\/?$/, '/');
  const local = /^http:\/\/(localhost|127\.0\.0\.1|\[::1\])[:/]/i.test(address);
  return local ? address : address.replace(/^http:/i, 'https:');
}

/** The folder with the downloaded files, and what the next start needs to know about it. */
export const updateCache = {
  get folder(): string {
    return `${files.writablePath}cache/`;
  },

  get projectPath(): string {
    return this.folder + PROJECT_MANIFEST;
  },

  /** The manifest of the update being downloaded. */
  get newProjectPath(): string {
    return `${files.writablePath}cache_temp/${NEW_PROJECT_MANIFEST}`;
  },

  get versionPath(): string {
    return `${this.folder}version.manifest`;
  },

  readManifest(path: string): Manifest | null {
    return files.exists(path) ? Manifest.read(files.readText(path), this.folder) : null;
  },

  /** Points a manifest to the download server and sets it to the game's current version. */
  modifyManifest(path: string): void {
    const base = downloadBase();
    const manifest: ManifestData = {
      ...JSON.parse(files.readText(path)),
      baseUrl: base,
      remoteManifestUrl: `${base}project.manifest`,
      remoteVersionUrl: `${base}version.manifest`,
      version: String(Config.LVersion),
    };
    files.writeText(path, JSON.stringify(manifest));
  },

  /** From now on, and after every restart, the game's files are looked up in these folders first. */
  putInFront(folders: readonly string[]): void {
    const others = files.searchPaths.filter((path) => !folders.includes(path));
    files.searchPaths = [...folders, ...others];
    storage.set(SEARCH_PATHS, JSON.stringify(files.searchPaths));
  },

  /** Returns to the app's own files. False if this has happened too often to help. */
  clear(): boolean {
    files.remove(this.folder);
    storage.remove(SEARCH_PATHS);
    files.searchPaths = files.searchPaths.slice(-1);
    const clears = Number(storage.get(CLEARS)) + 1;
    storage.set(CLEARS, String(clears));
    return clears < MOST_CLEARS;
  },

  /** The next start should run this version; if it doesn't, `cameInVain` reports it. */
  expectVersion(version: string): void {
    storage.remove(CLEARS);
    storage.set(AWAITED, version);
  },

  /**
   * Whether the game has just restarted for this version but is still running an old one. Only
   * reported once.
   */
  cameInVain(version: string): boolean {
    const awaited = storage.get(AWAITED);
    storage.remove(AWAITED);
    return awaited === version;
  },

  /** The game is running on valid files. */
  approve(): void {
    storage.remove(CLEARS);
    storage.remove(AWAITED);
  },
};
