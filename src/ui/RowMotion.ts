import { InputBlocker, type Node, type TweenValues, tween } from '../../engine';

/** Seconds in which a row leaves, and in which the others close up. */
const LEAVING = 0.15;
const CLOSING = 0.2;
/** So long after it has left, a second tap was still meant for a row. */
const GUARDING = 0.4;

type Lines = ReadonlyMap<number, readonly Node[]>;

/** Lets the rows of a list come to their new places one can follow. */
export class RowMotion {
  /** Where the rows were. */
  private readonly before = new Map<Node, number>();
  /** How far above its place each was when it set out. */
  private readonly lags = new Map<Node, number>();
  /** The share of the time that is left, from 1 to 0. */
  private left = 0;

  /** Before a change. Ends the movement of an earlier one. */
  note(lines: Lines): void {
    this.left = 0;
    this.before.clear();
    for (const node of [...lines.values()].flat()) this.before.set(node, node.toWorld().y);
  }

  /** They show other entries now. */
  forget(nodes: readonly Node[]): void {
    for (const node of nodes) this.before.delete(node);
  }

  /** After the change. Rows that have just come into view go with the one above them. */
  begin(lines: Lines): void {
    const { before, lags } = this;
    lags.clear();
    if (before.size === 0) return;
    let lag = 0;
    for (const [, nodes] of [...lines].sort(([a], [b]) => a - b)) {
      for (const node of nodes) {
        const { y } = node.toWorld();
        lag = (before.get(node) ?? y + lag) - y;
        if (lag !== 0) lags.set(node, lag);
      }
    }
    if (lags.size > 0) this.left = 1;
  }

  /** Whether rows have moved on. */
  advance(dt: number): boolean {
    if (this.left === 0) return false;
    this.left = Math.max(0, this.left - dt / CLOSING);
    return true;
  }

  lagOf(node: Node): number {
    return this.left === 0 ? 0 : (this.lags.get(node) ?? 0) * this.left ** 3;
  }

  /** It keeps touches from what comes up beneath, for a while after it can't be seen any more. */
  dismiss(nodes: readonly Node[], values: TweenValues, done: () => void): void {
    for (const node of nodes) {
      const { position } = node;
      const blocker = node.addComponent(InputBlocker);
      node.clip = () => false;
      node.z = 1;
      tween(node)
        .to(LEAVING, values, 'sineOut')
        .call(() => Object.assign(node, { position, opacity: 0 }))
        .wait(GUARDING)
        .call(() => {
          blocker.destroy();
          Object.assign(node, { active: false, clip: null, opacity: 255, z: 0 });
          if (node === nodes.at(-1)) done();
        })
        .start();
    }
  }
}
