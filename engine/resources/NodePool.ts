import { isValid } from '../core/EngineObject';
import type { Component, ComponentKey } from '../scene/Component';
import type { Node } from '../scene/Node';
import { finishTweens } from '../scene/tweens';
import { ClipEvent } from '../visual/ClipPlayer';

/** Optional methods of a pooled node's handler component. */
interface PoolHooks {
  unuse?(): void;
  reuse?(...args: unknown[]): void;
}

/** Idle nodes, kept for reuse. */
export class NodePool {
  private readonly nodes: Node[] = [];

  constructor(private readonly handler?: ComponentKey) {}

  get size(): number {
    return this.nodes.length;
  }

  /**
   * Takes the node out of the scene and finishes its tweens, so that nothing carries over to its
   * next use.
   */
  put(node: Node): void {
    if (!isValid(node) || this.nodes.includes(node)) return;
    this.nodes.push(node);
    node.life++;
    node.detach();
    finishTweens(node);
    node.offOnce(ClipEvent.FINISHED);
    this.hooks(node)?.unuse?.();
  }

  /** Returns the most recently added node. */
  get(...args: unknown[]): Node | null {
    const node = this.nodes.pop();
    if (!node) return null;
    this.hooks(node)?.reuse?.(...args);
    return node;
  }

  clear(): void {
    for (const node of this.nodes.splice(0)) node.destroy();
  }

  private hooks(node: Node): (Component & PoolHooks) | null {
    return this.handler ? node.getComponent(this.handler) : null;
  }
}
