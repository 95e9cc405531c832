import {
  type Component,
  type ComponentClass,
  classNameOf,
  isValid,
  type Node,
  NodePool,
} from '../../engine';
import { nodeOf } from './nodeOf';

/** A component class, which must be registered under a name of its own, or a text. */
export type PoolKey = ComponentClass | string;

const nameOf = (key: PoolKey) => (typeof key === 'string' ? key : classNameOf(key));

/** Idle nodes, in one pool for each component class. */
export class NodePools {
  private readonly pools = new Map<string, NodePool>();

  find(key: PoolKey): NodePool | null {
    return this.pools.get(nameOf(key)) ?? null;
  }

  /** Made when missing. */
  open(key: PoolKey): NodePool {
    const name = nameOf(key);
    const known = this.pools.get(name);
    if (known) return known;
    const made = new NodePool(name ? key : undefined);
    this.pools.set(name, made);
    return made;
  }

  /** Into a pool that exists; else the node stays where it is. */
  put(key: PoolKey, obj: Node | Component | null | undefined): void {
    if (isValid(obj)) this.find(key)?.put(nodeOf(obj));
  }

  /** Destroys idle nodes until so many are left in each pool. */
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
