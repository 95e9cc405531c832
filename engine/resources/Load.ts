/*
 * Starts from one entry, turns its content into an asset and searches each prefab it gets for
 * references, which are read the same way until nothing is outstanding. Reads may overlap, so the
 * set of entries asked for and the count of those answered decide together when `done` is called.
 * A failing part doesn't stop the others; the first error is kept and reported at the end.
 */
import { Prefab } from '../prefab/Prefab';
import { AssetReference, type NodeSpec } from '../prefab/spec';
import { Clip, type ClipData } from '../visual/Clip';
import type { AssetEntry, AssetKind } from './AssetEntry';
import type { Answer } from './AssetSource';

/** Called after each part has loaded, with the number loaded, the total and the part itself. */
export type Progress = (completed: number, total: number, item: unknown) => void;

export interface Library {
  read(entry: AssetEntry, answer: Answer): void;
  find(path: string, kind?: AssetKind): AssetEntry | null;
  isCached(entry: AssetEntry): boolean;
}

/**
 * Loads an asset together with everything its prefabs reference, so that they can be instantiated
 * at once. If any part is missing, the load fails and the asset isn't cached, so a cached prefab is
 * always complete.
 */
export class Load {
  private readonly total = new Set<AssetEntry>();
  private readonly found = new Map<AssetEntry, unknown>();
  private completed = 0;
  private error: Error | null = null;

  constructor(
    private readonly library: Library,
    entry: AssetEntry,
    private readonly progress: Progress | undefined,
    private readonly done: (error: Error | null, found: ReadonlyMap<AssetEntry, unknown>) => void,
  ) {
    this.add(entry);
  }

  private add(entry: AssetEntry): void {
    // Without this, two prefabs that reference each other would be requested forever. It also
    // means that a picture used five times is read and counted once.
    if (this.total.has(entry)) return;
    this.total.add(entry);
    this.library.read(entry, (error, content) => this.arrive(entry, error, content));
  }

  private arrive(entry: AssetEntry, error: unknown, content: unknown): void {
    let asset: unknown = null;
    try {
      if (error) throw error;
      asset = makeAsset(entry, content);
      this.found.set(entry, asset);
      // Must come before the count goes up: a prefab with two new references first raises the
      // total from 1 to 3, so progress reports 1 of 3 instead of ending at 1 of 1.
      if (asset instanceof Prefab) this.addNeeds(asset.spec);
    } catch (cause) {
      this.error ??= assetError(entry.kind, entry.path, cause);
    }
    this.completed++;
    // An exception in the progress callback must not keep the load from finishing.
    try {
      this.progress?.(this.completed, this.total.size, asset);
    } finally {
      if (this.completed === this.total.size) this.finish();
    }
  }

  private finish(): void {
    if (this.error) {
      // Which prefab needed the failed part isn't tracked, so all are dropped. Other assets stay
      // in the map for the caller to cache.
      for (const [entry, asset] of this.found)
        if (asset instanceof Prefab) this.found.delete(entry);
    }
    this.done(this.error, this.found);
  }

  private addNeeds(value: unknown): void {
    if (value instanceof AssetReference) {
      const entry = this.library.find(value.path, value.kind as AssetKind);
      if (entry && !this.library.isCached(entry)) this.add(entry);
    } else if (value instanceof Prefab) this.addNeeds(value.spec);
    else if (typeof value === 'object' && value !== null) {
      for (const part of Object.values(value as NodeSpec)) this.addNeeds(part);
    }
  }
}

export function assetError(kind: string, path: string, cause: unknown): Error {
  const why = cause instanceof Error ? cause.message : String(cause);
  return new Error(`Can't load ${kind} '${path}': ${why}`, { cause });
}

type Maker = (content: unknown, path: string) => unknown;

const makers: Partial<Record<AssetKind, Maker>> = {
  prefab: (content, path) =>
    content instanceof Prefab ? content : new Prefab(path, content as NodeSpec),
  json: (content) => (typeof content === 'string' ? JSON.parse(content) : content),
  // 'fx/boom' gets the name 'boom', but a name in the data wins, as it is spread later.
  clip: (content, path) =>
    content instanceof Clip
      ? content
      : new Clip({ name: path.slice(path.lastIndexOf('/') + 1), ...(content as ClipData) }),
};

/** Turns a source's content into the asset that the game gets. */
export function makeAsset({ kind, path, instant }: AssetEntry, content: unknown): unknown {
  // Only null and undefined count as empty; 0, false and '' pass.
  if (content === undefined || content === null) throw new Error('it is empty');
  const maker = instant ? undefined : makers[kind];
  return maker ? maker(content, path) : content;
}
