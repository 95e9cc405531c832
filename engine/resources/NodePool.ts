import { isValid } from '../core/EngineObject';
import type { Component, ComponentKey } from '../scene/Component';
import type { Node } from '../scene/Node';
import { finishTweens } from '../scene/tweens';
import { ClipEvent } from '../visual/ClipPlayer';

/** What a pooled node's handler component may offer. */
interface PoolHooks {
  unuse?(): void;
  reuse?(...args: unknown[]): void;
}

/** Idle nodes, kept to be used again. */
export class NodePool {
  private readonly nodes: Node[] = [];

  constructor(private readonly handler?: ComponentKey) {}

  get size(): number {
    return this.nodes.length;
  }

  /** The node leaves the scene with its movements ended, so that nothing of this life reaches the next. */
  put(node: Node): void {
    if (!isValid(node) || this.nodes.includes(node)) return;
    this.nodes.push(node);
    node.life++;
    node.detach();
    finishTweens(node);
    node.offOnce(ClipEvent.FINISHED);
    this.hooks(node)?.unuse?.();
  }

  /** The node that came last. */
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
