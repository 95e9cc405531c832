import {
  type Component,
  type ComponentClass,
  classNameOf,
  isValid,
  type Node,
  NodePool,
} from '../../engine';
import { nodeOf } from './nodeOf';

/** A component class, which must be registered under a name of its own, or a string. */
export type PoolKey = ComponentClass | string;

const nameOf = (key: PoolKey) => (typeof key === 'string' ? key : classNameOf(key));

/** Idle nodes, with one pool per component class. */
export class NodePools {
  private readonly pools = new Map<string, NodePool>();

  find(key: PoolKey): NodePool | null {
    return this.pools.get(nameOf(key)) ?? null;
  }

  /** Created if missing. */
  open(key: PoolKey): NodePool {
    const name = nameOf(key);
    const known = this.pools.get(name);
    if (known) return known;
    const made = new NodePool(name ? key : undefined);
    this.pools.set(name, made);
    return made;
  }

  /** Returns the node to its pool; if there is no such pool, the node stays where it is. */
  put(key: PoolKey, obj: Node | Component | null | undefined): void {
    if (isValid(obj)) this.find(key)?.put(nodeOf(obj));
  }

  /** Destroys idle nodes until at most this many are left in each pool. */
  setMaxSize(max: number): void {
    for (const pool of this.pools.values()) while (pool.size > max) pool.get()?.destroy();
  }

  clear(name?: string | null): void {
    const names = name === null || name === undefined ? [...this.pools.keys()] : [name];
    for (const each of names) {
      this.pools.get(each)?.clear();
      this.pools.delete(each);
    }
  }
}
