import { clock } from '../../core/clock';
import { raise } from '../../core/errors';
import { md5 } from '../digest';
import { asFolder, files } from '../files';
import { HttpRequest } from '../http';
import { unzip } from '../unzip';
import { type Download, Downloads } from './Downloads';
import { installUpdate, NEW_PROJECT_MANIFEST, temporaryFolder } from './folders';
import { Manifest, type ManifestAsset } from './Manifest';

export const HotUpdateCode = {
  NO_LOCAL_MANIFEST: 'no local manifest',
  MANIFEST_DOWNLOAD_FAILED: 'manifest download failed',
  MANIFEST_PARSE_FAILED: 'manifest parse failed',
  UP_TO_DATE: 'up to date',
  NEW_VERSION: 'new version',
  PROGRESS: 'progress',
  FILE_ERROR: 'file error',
  DECOMPRESSION_ERROR: 'decompression error',
  UPDATE_FAILED: 'update failed',
  UPDATE_FINISHED: 'update finished',
} as const;

export type HotUpdateCode = (typeof HotUpdateCode)[keyof typeof HotUpdateCode];

/** How long a server may stay silent, in ms. */
const MANIFEST_LIMIT = 15_000;

export interface HotUpdateEvent {
  readonly code: HotUpdateCode;
  /** The file an error is about. */
  readonly path: string;
  readonly downloadedBytes: number;
  /** The sum of the sizes given in the manifest. */
  readonly totalBytes: number;
  /** Share of the files that have arrived, 0 to 1. */
  readonly ratio: number;
}

/**
 * Updates the files in a cache folder to a server's version. Until everything has arrived and been
 * verified, the cache stays as it was.
 */
export class HotUpdateManager {
  /** A negative result for (local, remote) means that a newer version is available. */
  compareVersions = (local: string, remote: string): number => (local === remote ? 0 : -1);
  parallelDownloads = 2;
  /** Verifies a downloaded file; false counts as a failed download. */
  verify = (path: string, asset: ManifestAsset): boolean =>
    md5(files.readBytes(path)) === asset.md5;
  onEvent: ((event: HotUpdateEvent) => void) | null = null;

  private readonly cache: string;
  private readonly temporary: string;
  private local: Manifest | null = null;
  private remote: Manifest | null = null;
  private busy = false;
  private changed: Download[] = [];
  private failed: Download[] | null = null;
  private archives: Download[] = [];
  private completed = 0;
  private downloadedBytes = 0;
  private totalBytes = 0;

  constructor(cacheFolder: string) {
    this.cache = asFolder(cacheFolder);
    this.temporary = temporaryFolder(this.cache);
  }

  get localManifest(): Manifest | null {
    return this.local;
  }

  get updating(): boolean {
    return this.busy;
  }

  /** False if the manifest is rejected: it can't be read, or an update is in progress. */
  loadLocalManifest(manifest: Manifest | null): boolean {
    if (this.busy || !manifest) return false;
    this.local = manifest;
    return true;
  }

  /** Ends in "up to date" or "new version", or in an error about the manifests. */
  checkUpdate(): void {
    if (this.busy) return;
    this.fetchManifest('remoteVersionUrl', () => this.tell(HotUpdateCode.NEW_VERSION));
  }

  update(): void {
    if (this.busy) return;
    this.busy = true;
    this.failed = null;
    this.remote = null;
    this.fetchManifest('remoteManifestUrl', (remote, local, text) => {
      files.remove(this.temporary);
      files.makeFolder(this.temporary);
      files.writeText(this.temporary + NEW_PROJECT_MANIFEST, text);
      this.remote = remote;
      this.changed = remote.changedSince(local);
      this.archives = this.changed.filter(([, asset]) => asset.compressed);
      this.completed = 0;
      this.downloadedBytes = 0;
      this.totalBytes = this.changed.reduce((sum, [, { size }]) => sum + (size ?? 0), 0);
      // Listeners read both manifests from their files.
      this.tell(HotUpdateCode.NEW_VERSION);
      this.download(this.changed);
    });
  }

  /** After "update failed": downloads only what is missing. */
  downloadFailed(): void {
    const { failed } = this;
    if (this.busy || !failed) return;
    if (!this.remote) {
      this.update();
      return;
    }
    this.busy = true;
    this.failed = null;
    this.download(failed);
  }

  /** Continues if there is a newer version; every other outcome ends here. */
  private fetchManifest(
    address: 'remoteVersionUrl' | 'remoteManifestUrl',
    newer: (remote: Manifest, local: Manifest, text: string) => void,
  ): void {
    const { local } = this;
    if (!local) {
      clock.defer(() => this.end(HotUpdateCode.NO_LOCAL_MANIFEST));
      return;
    }
    const request = new HttpRequest('GET', local.data[address]);
    request.timeout = MANIFEST_LIMIT;
    request.send(({ outcome, status, response }) => {
      if (outcome !== 'done' || status < 200 || status >= 300) {
        this.end(HotUpdateCode.MANIFEST_DOWNLOAD_FAILED);
        return;
      }
      const text = response as string;
      const remote = Manifest.read(text, this.cache);
      if (!remote) this.end(HotUpdateCode.MANIFEST_PARSE_FAILED);
      else if (this.compareVersions(local.data.version, remote.data.version) >= 0) {
        this.end(HotUpdateCode.UP_TO_DATE);
      } else this.attempt(() => newer(remote, local, text));
    });
  }

  private download(list: readonly Download[]): void {
    const target = {
      baseUrl: this.remote?.data.baseUrl || this.local?.data.baseUrl || '',
      folder: this.temporary,
      parallel: this.parallelDownloads,
      verify: this.verify,
      ended: ([path]: Download, bytes: number | null) => {
        if (bytes === null) this.tell(HotUpdateCode.FILE_ERROR, path);
        else {
          this.completed++;
          this.downloadedBytes += bytes;
          this.tell(HotUpdateCode.PROGRESS, path);
        }
      },
      allEnded: (failed: Download[]) => this.attempt(() => this.install(failed)),
    };
    new Downloads(target, list);
  }

  private install(missing: Download[]): void {
    if (missing.length > 0) this.fail(missing);
    else this.unpackArchives(this.unpacking());
  }

  /** Yields between steps, so that the launcher keeps moving. */
  private unpackArchives(steps: Iterator<void>): void {
    if (!steps.next().done) clock.defer(() => this.unpackArchives(steps));
    else if (this.archives.length > 0) this.fail(this.archives);
    else this.attempt(() => this.finish());
  }

  /** Unpacks the archives; afterwards `archives` holds only the damaged ones. */
  private *unpacking(): Generator<void> {
    const damaged: Download[] = [];
    for (const download of this.archives) {
      const [path] = download;
      const archive = this.temporary + path;
      const folder = archive.slice(0, archive.lastIndexOf('/') + 1);
      try {
        for (const unpacked of unzip(files.readBytes(archive))) {
          for (const file of unpacked) files.writeBytes(folder + file.path, file.bytes);
          yield;
        }
        files.remove(archive);
      } catch (error) {
        raise(new Error(`'${path}' can't be unpacked`, { cause: error }));
        this.completed--;
        this.tell(HotUpdateCode.DECOMPRESSION_ERROR, path);
        damaged.push(download);
      }
    }
    this.archives = damaged;
  }

  private fail(failed: Download[]): void {
    this.failed = failed;
    this.end(HotUpdateCode.UPDATE_FAILED);
  }

  private finish(): void {
    installUpdate(this.cache);
    this.local = this.remote;
    this.end(HotUpdateCode.UPDATE_FINISHED);
  }

  /** A full or broken disk ends the update just as a lost connection does. */
  private attempt(step: () => void): void {
    try {
      step();
    } catch (error) {
      raise(error);
      this.failed ??= [];
      this.end(HotUpdateCode.UPDATE_FAILED);
    }
  }

  private end(code: HotUpdateCode): void {
    this.busy = false;
    this.tell(code);
  }

  private tell(code: HotUpdateCode, path = ''): void {
    const { downloadedBytes, totalBytes, completed, changed } = this;
    const ratio = changed.length > 0 ? completed / changed.length : 0;
    try {
      this.onEvent?.({ code, path, downloadedBytes, totalBytes, ratio });
    } catch (error) {
      raise(error);
    }
  }
}
