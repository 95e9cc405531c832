import { InputBlocker, type Node, type TweenValues, tween } from '../../../engine';

/** Seconds it takes a row to leave, and the others to close the gap. */
const LEAVING = 0.15;
const CLOSING = 0.2;
/** Seconds after a row has left in which a second tap was still meant for it. */
const GUARDING = 0.4;

type Lines = ReadonlyMap<number, readonly Node[]>;

/** Animates the rows of a list to their new positions, so that the eye can follow. */
export class RowMotion {
  /** Positions of the rows before the change. */
  private readonly before = new Map<Node, number>();
  /** How far above its new position each row started. */
  private readonly lags = new Map<Node, number>();
  /** Share of the animation still to go, from 1 to 0. */
  private left = 0;

  /** Call before a change. Ends any earlier animation. */
  note(lines: Lines): void {
    this.left = 0;
    this.before.clear();
    for (const node of [...lines.values()].flat()) this.before.set(node, node.toWorld().y);
  }

  /** Call for nodes that now show other entries. */
  forget(nodes: readonly Node[]): void {
    for (const node of nodes) this.before.delete(node);
  }

  /** Call after the change. Rows that have just come into view move with the one above them. */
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

  /** Returns whether any rows have moved. */
  advance(dt: number): boolean {
    if (this.left === 0) return false;
    this.left = Math.max(0, this.left - dt / CLOSING);
    return true;
  }

  lagOf(node: Node): number {
    return this.left === 0 ? 0 : (this.lags.get(node) ?? 0) * this.left ** 3;
  }

  /**
   * Fades the row out. It keeps blocking touches on whatever moves up beneath it, even for a while
   * after it has become invisible.
   */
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
