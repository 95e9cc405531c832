import { clock } from '../../core/clock';
import { raise } from '../../core/errors';
import { files } from '../files';
import { HttpRequest } from '../http';
import type { ManifestAsset } from './Manifest';

export type Download = readonly [path: string, asset: ManifestAsset];

export interface DownloadTarget {
  readonly baseUrl: string;
  readonly folder: string;
  readonly parallel: number;
  verify(path: string, asset: ManifestAsset): boolean;
  /** `bytes` is the size of the file if it has arrived and is valid; null if the download failed. */
  ended(download: Download, bytes: number | null): void;
  allEnded(failed: Download[]): void;
}

/** How long a server may stay silent, in ms, and the slowest connection to allow for, in bytes per ms. */
const PATIENCE = 15_000;
const SLOWEST_LINE = 10;
const LARGE_FILE = 1_000_000;

/** Downloads files, several at a time. A file is kept only if it passes verification. */
export class Downloads {
  private readonly waiting: Download[];
  private readonly failed: Download[] = [];
  private running = 0;

  constructor(
    private readonly target: DownloadTarget,
    list: readonly Download[],
  ) {
    this.waiting = [...list];
    clock.defer(() => this.next());
  }

  private next(): void {
    while (this.running < Math.max(1, this.target.parallel)) {
      const download = this.waiting.shift();
      if (!download) break;
      this.running++;
      this.fetch(download);
    }
    if (this.running === 0) this.target.allEnded(this.failed);
  }

  private fetch(download: Download): void {
    const base = this.target.baseUrl.replace(/\/?$/, '/');
    const request = new HttpRequest(
      'GET',
      base + download[0].split('/').map(encodeURIComponent).join('/'),
    );
    request.responseType = 'bytes';
    request.timeout = PATIENCE + (download[1].size ?? LARGE_FILE) / SLOWEST_LINE;
    request.send(({ outcome, status, response }) => {
      const came = outcome === 'done' && status >= 200 && status < 300;
      const kept = came && this.keep(download, response as Uint8Array);
      if (!kept) this.failed.push(download);
      // Each of the remaining files would time out as well.
      if (outcome === 'timeout') this.failed.push(...this.waiting.splice(0));
      this.running--;
      this.target.ended(download, kept ? (response as Uint8Array).length : null);
      this.next();
    });
  }

  private keep([path, asset]: Download, bytes: Uint8Array): boolean {
    const file = this.target.folder + path;
    try {
      files.writeBytes(file, bytes);
      if (this.target.verify(file, asset)) return true;
      files.remove(file);
    } catch (error) {
      raise(error);
    }
    return false;
  }
}
