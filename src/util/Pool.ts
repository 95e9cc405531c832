import type { PoolType } from './PoolType';

/** What pooled objects may offer. */
export interface Pooled {
  /** Handed out again. */
  reuse?(): void;
  /** Put back. */
  unuse?(): void;
  /** The kind, for a `put` without one; null keeps the object out of the pool. */
  getType?(): PoolType | null;
  /** Dropped for good; `onDestroy` where there is no `destroy`. */
  destroy?(): void;
  onDestroy?(): void;
}

/** Idle objects by kind, kept to be used again. */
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

  /** Kind 0 counts as none for objects that tell their kind themselves. */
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

  /** Without a kind all of them. */
  clear(kind?: PoolType | null): void {
    const kinds = kind === null || kind === undefined ? [...this._poolDic.keys()] : [kind];
    for (const each of kinds) {
      const idle = this._poolDic.get(each);
      this._poolDic.delete(each);
      for (const obj of idle ?? []) drop(obj);
    }
  }

  /** Leaves the `max` + 1 oldest objects of each kind. */
  setMaxSize(max = 10): void {
    for (const idle of this._poolDic.values()) {
      if (idle.size <= max + 1) continue;
      for (const obj of [...idle].slice(max + 1).reverse()) {
        idle.delete(obj);
        drop(obj);
      }
    }
  }

  /** Makes objects until so many are idle. */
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
