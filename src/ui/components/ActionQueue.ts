import { Component, clock, type Node, register } from '../../../engine';
import { nodeOf } from '../../util/nodeOf';

type Action = () => void;

/** Spreads work over frames by running a few queued actions at a time. */
export class ActionQueue extends Component {
  static override readonly stored: readonly string[] = ['times', 'interval'];

  /** Maximum number of actions per step. */
  times = 1;
  /** Minimum time between two steps, in ms. */
  interval = 10;
  private _timeout = 0;
  private _actions: Action[] = [];

  /** The node's queue, created if missing. */
  static get(owner: Node | Component): ActionQueue {
    const node = nodeOf(owner);
    return node.getComponent(ActionQueue) ?? node.addComponent(ActionQueue);
  }

  addAction(action: Action): void {
    this._actions.push(action);
  }

  /** Drops all queued actions. */
  clear(): void {
    this._actions = [];
  }

  override start(): void {
    this._timeout = clock.now + this.interval;
  }

  override update(): void {
    const { now } = clock;
    if (this._actions.length === 0 || now < this._timeout) return;
    this._timeout = now + this.interval;
    for (let i = 0; i < this.times; i++) this._actions.shift()?.();
  }

  override onDestroy(): void {
    this.clear();
  }
}

register({ ActionQueue });
