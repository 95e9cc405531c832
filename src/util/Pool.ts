import type { PoolType } from './PoolType';

/** Optional methods of pooled objects. */
export interface Pooled {
  /** Called when the object is taken from the pool. */
  reuse?(): void;
  /** Called when the object is returned. */
  unuse?(): void;
  /** The kind to use if `put` isn't given one; null keeps the object out of the pool. */
  getType?(): PoolType | null;
  /** Called when the object is discarded; if missing, `onDestroy` is called. */
  destroy?(): void;
  onDestroy?(): void;
}

/** Idle objects by kind, kept for reuse. */
export class Pool {
  /** Oldest first. */
  private readonly _poolDic = new Map<PoolType, Set<Pooled>>();

  get<T extends object>(kind: PoolType, cls: new () => T): T {
    const idle = this._poolDic.get(kind);
    if (idle) {
      for (const obj of idle) {
        idle.delete(obj);
        obj.reuse?.();
        return obj as T;
      }
    }
    return new cls();
  }

  /** For objects with a `getType`, kind 0 counts as not given. */
  put(obj: object | null | undefined, kind?: PoolType | null, noCreate = false): void {
    if (!obj) return;
    const pooled: Pooled = obj;
    const type = !kind && pooled.getType ? pooled.getType() : kind;
    if (type === null || type === undefined) return;
    if (noCreate) this._poolDic.get(type)?.add(pooled);
    else this.list(type).add(pooled);
    pooled.unuse?.();
  }

  size(kind: PoolType): number {
    return this._poolDic.get(kind)?.size ?? 0;
  }

  /** Without a kind, clears all of them. */
  clear(kind?: PoolType | null): void {
    const kinds = kind === null || kind === undefined ? [...this._poolDic.keys()] : [kind];
    for (const each of kinds) {
      const idle = this._poolDic.get(each);
      this._poolDic.delete(each);
      for (const obj of idle ?? []) drop(obj);
    }
  }

  /** Keeps the `max` + 1 oldest objects of each kind. */
  setMaxSize(max = 10): void {
    for (const idle of this._poolDic.values()) {
      if (idle.size <= max + 1) continue;
      for (const obj of [...idle].slice(max + 1).reverse()) {
        idle.delete(obj);
        drop(obj);
      }
    }
  }

  /** Creates objects until this many are idle. */
  init(kind: PoolType, cls: new () => object, count = 1): void {
    const idle = this.list(kind);
    while (idle.size < count) idle.add(new cls());
  }

  private list(kind: PoolType): Set<Pooled> {
    const known = this._poolDic.get(kind);
    if (known) return known;
    const made = new Set<Pooled>();
    this._poolDic.set(kind, made);
    return made;
  }
}

function drop(obj: Pooled): void {
  if (obj.destroy) obj.destroy();
  else obj.onDestroy?.();
}

export const pool = new Pool();
