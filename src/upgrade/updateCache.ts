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
/** Clears in a row that no finished update came between. */
const CLEARS = 'HotUpdateClears';
const MOST_CLEARS = 3;
/** The version for which the game last restarted, until it has started with it. */
const AWAITED = 'HotUpdateAwaited';

/** The version that a manifest's text tells, null when it isn't one. */
export function versionOf(manifest: string | null): Version | null {
  try {
    const { version } = JSON.parse(manifest ?? '') as ManifestData;
    return typeof version === 'string' ? new Version(version) : null;
  } catch {
    return null;
  }
}

/** Code comes over secured connections; only this machine itself may do without. */
function downloadBase(): string {
  const address = (Config.CDNURL ?? '').replace(/\/?$/, '/');
  const local = /^http:\/\/(localhost|127\.0\.0\.1|\[::1\])[:/]/i.test(address);
  return local ? address : address.replace(/^http:/i, 'https:');
}

/** The folder with the downloaded files, and what the next start needs to know of it. */
export const updateCache = {
  get folder(): string {
    return `${files.writablePath}cache/`;
  },

  get projectPath(): string {
    return this.folder + PROJECT_MANIFEST;
  },

  /** Of the update that is being downloaded. */
  get newProjectPath(): string {
    return `${files.writablePath}cache_temp/${NEW_PROJECT_MANIFEST}`;
  },

  get versionPath(): string {
    return `${this.folder}version.manifest`;
  },

  readManifest(path: string): Manifest | null {
    return files.exists(path) ? Manifest.read(files.readText(path), this.folder) : null;
  },

  /** Points a manifest at the download server, at the version that the game has now. */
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

  /** From now on, and after each start, the game's files are looked for in these folders first. */
  putInFront(folders: readonly string[]): void {
    const others = files.searchPaths.filter((path) => !folders.includes(path));
    files.searchPaths = [...folders, ...others];
    storage.set(SEARCH_PATHS, JSON.stringify(files.searchPaths));
  },

  /** Back to the app's own files. False when that happened too often to help. */
  clear(): boolean {
    files.remove(this.folder);
    storage.remove(SEARCH_PATHS);
    files.searchPaths = files.searchPaths.slice(-1);
    const clears = Number(storage.get(CLEARS)) + 1;
    storage.set(CLEARS, String(clears));
    return clears < MOST_CLEARS;
  },

  /** The next start plays this version, or else `cameInVain`. */
  expectVersion(version: string): void {
    storage.remove(CLEARS);
    storage.set(AWAITED, version);
  },

  /** Whether the game has just restarted for this version, and is still an old one. Told once. */
  cameInVain(version: string): boolean {
    const awaited = storage.get(AWAITED);
    storage.remove(AWAITED);
    return awaited === version;
  },

  /** The game runs on good files. */
  approve(): void {
    storage.remove(CLEARS);
    storage.remove(AWAITED);
  },
};
