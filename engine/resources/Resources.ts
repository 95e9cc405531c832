import { clock } from '../core/clock';
import { prefabAssets } from '../prefab/instantiate';
import { Clip } from '../visual/Clip';
import { Frame, Texture } from '../visual/Frame';
import type { AssetEntry, AssetKind, AssetTypes } from './AssetEntry';
import { type Answer, type AssetSource, assetSource } from './AssetSource';
import { readDownloaded } from './downloaded';
import { assetError, type Library, Load, makeAsset, type Progress } from './Load';
import { underWay } from './underWay';

export type Done<T> = (error: Error | null, asset: T | null) => void;
/** After an error the list is empty, but whatever did load is cached. */
export type FolderDone<T> = (error: Error | null, assets: T[]) => void;

/** Everything the game loads by path. Loaded assets are never released. */
class Resources implements Library {
  source: AssetSource = assetSource;
  private readonly index = new Map<string, AssetEntry[]>();
  private readonly assets = new Map<AssetEntry, unknown>();
  private readonly downloaded = new Map<string, unknown>();
  /** Callbacks waiting for contents that are being read. */
  private readonly readers = new Map<AssetEntry, Answer[]>();

  /** Registers assets. An entry replaces any earlier one of the same kind and path. */
  install(entries: Iterable<AssetEntry>): void {
    for (const entry of entries) {
      const present = this.index.get(entry.path);
      const at = present?.findIndex(({ kind }) => kind === entry.kind) ?? -1;
      if (!present) this.index.set(entry.path, [entry]);
      else if (at < 0) present.push(entry);
      else present[at] = entry;
    }
  }

  *entries(): Iterable<AssetEntry> {
    for (const entries of this.index.values()) yield* entries;
  }

  /** Returns the asset if it needs no loading, else null. */
  cached<K extends AssetKind>(path: string, kind?: K): AssetTypes[K] | null {
    for (const entry of this.index.get(path) ?? []) {
      if (kind !== undefined && entry.kind !== kind) continue;
      const asset = this.take(entry);
      if (asset !== null) return asset as AssetTypes[K];
    }
    return (this.downloaded.get(path) as AssetTypes[K] | undefined) ?? null;
  }

  /** Whether `load` can find it. */
  known(path: string, kind?: AssetKind): boolean {
    return this.find(path, kind) !== null;
  }

  find(path: string, kind?: AssetKind): AssetEntry | null {
    const entries = this.index.get(path) ?? [];
    return (kind === undefined ? entries[0] : entries.find((entry) => entry.kind === kind)) ?? null;
  }

  /** Reads a content once for everyone who asks in the meantime. */
  read(entry: AssetEntry, answer: Answer): void {
    const known = this.readers.get(entry);
    if (known) {
      known.push(answer);
      return;
    }
    const readers = [answer];
    this.readers.set(entry, readers);
    this.source.read(entry, (error, content) => {
      this.readers.delete(entry);
      for (const reader of readers) clock.between(() => reader(error, content));
    });
  }

  isCached(entry: AssetEntry): boolean {
    return entry.instant === true || this.assets.has(entry);
  }

  /** `done` never runs within the call, not even for a cached asset. */
  load<K extends AssetKind>(
    path: string,
    kind?: K,
    progress?: Progress,
    done?: Done<AssetTypes[K]>,
  ): void {
    const entry = this.find(path, kind);
    if (entry) this.loadEntry(entry, progress, done as Done<unknown> | undefined);
    else {
      const error = assetError(kind ?? 'asset', path, 'there is no such file');
      clock.defer(() => done?.(error, null));
    }
  }

  /** Everything below a folder, in the order of the index. */
  loadFolder<K extends AssetKind>(
    path: string,
    kind?: K,
    progress?: Progress,
    done?: FolderDone<AssetTypes[K]>,
  ): void {
    const entries = this.below(path, kind);
    const assets: unknown[] = entries.map(() => null);
    let completed = 0;
    let failure: Error | null = null;
    const finish = () => done?.(failure, failure ? [] : (assets as AssetTypes[K][]));
    if (entries.length === 0) clock.defer(finish);
    for (const [i, entry] of entries.entries()) {
      this.loadEntry(entry, undefined, (error, asset) => {
        assets[i] = asset;
        failure ??= error;
        completed++;
        progress?.(completed, entries.length, asset);
        if (completed === entries.length) finish();
      });
    }
  }

  /** A picture, sound, JSON or text from outside the game's own files. */
  loadUrl(address: string, progress?: Progress, done?: Done<unknown>): void {
    const finish = (error: Error | null, asset: unknown) => {
      progress?.(1, 1, asset);
      done?.(error, asset);
    };
    const known = this.downloaded.get(address);
    if (known !== undefined) {
      clock.defer(() => finish(null, known));
      return;
    }
    const fail = (cause: unknown) => finish(assetError('address', address, cause), null);
    this.source.readUrl(address, (error, content) => {
      if (error) fail(error);
      else {
        readDownloaded(address, content as Uint8Array, fail, (asset) => {
          if (!this.downloaded.has(address)) this.downloaded.set(address, asset);
          finish(null, this.downloaded.get(address) ?? null);
        });
      }
    });
  }

  private loadEntry(
    entry: AssetEntry,
    progress: Progress | undefined,
    done: Done<unknown> | undefined,
  ): void {
    const cached = this.take(entry);
    if (cached !== null) {
      fetchPage(cached);
      clock.defer(() => {
        progress?.(1, 1, cached);
        done?.(null, cached);
      });
      return;
    }
    const load = {};
    if (entry.kind !== 'audio') underWay.add(load);
    new Load(this, entry, progress, (error, found) => {
      underWay.delete(load);
      // Loads of the same path may overlap: the first result is used for all.
      for (const [each, asset] of found) if (!this.assets.has(each)) this.assets.set(each, asset);
      fetchPage(this.assets.get(entry));
      done?.(error, error ? null : (this.assets.get(entry) ?? null));
    });
  }

  private take(entry: AssetEntry): unknown {
    const asset = this.assets.get(entry);
    if (asset !== undefined) return asset;
    if (!entry.instant) return null;
    const made = makeAsset(entry, entry.load());
    this.assets.set(entry, made);
    return made;
  }

  private below(path: string, kind?: AssetKind): AssetEntry[] {
    const folder = path.endsWith('/') ? path : `${path}/`;
    const found: AssetEntry[] = [];
    for (const [each, entries] of this.index) {
      if (!each.startsWith(folder)) continue;
      for (const entry of entries) if (!kind || entry.kind === kind) found.push(entry);
    }
    return found;
  }
}

/** Loading a picture or an animation means it is about to be shown. */
function fetchPage(asset: unknown): void {
  const frame = asset instanceof Clip ? asset.frames[0] : asset;
  if (frame instanceof Frame) Texture.fetch(frame.page);
}

export const resources = new Resources();

prefabAssets.get = (kind, path) => resources.cached(path, kind as AssetKind);
