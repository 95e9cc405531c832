import { type Node, ScrollView, type Touch, type TouchEvent } from '../../../engine';

/** To lock the drag, a move must be this many times longer along the scroll axis than across it. */
const RATIO = 2.5;

/**
 * Makes nested scroll views possible. Once a finger clearly moves along a view's axis, the drag is
 * locked to that view and nothing inside it sees the following moves. Until then, the view gives
 * way to others.
 */
export class DragLock {
  /** The touch whose drag is locked. */
  private touch: Touch | null = null;

  constructor(private readonly view: ScrollView) {}

  /** Whether to leave the event to another view. `drop` ends a drag that has already begun. */
  givesWay(event: TouchEvent, path: readonly Node[], drop: () => void): boolean {
    if (event.phase !== 'capture') return false;
    if (event.touch === this.touch) {
      if (event.type === 'move') event.stop();
      return false;
    }
    if ([...path, event.target].some((node) => this.competes(node))) {
      if (this.view.isScrolling()) drop();
      return true;
    }
    const { x, y } = event.touch.delta;
    const [along, across] = this.view.horizontal ? [x, y] : [y, x];
    // Only moves lock the drag: a finger that slips while lifting has still tapped, and the button
    // inside must hear it.
    if (event.type === 'move' && Math.abs(along) > RATIO * Math.abs(across)) {
      this.touch = event.touch;
      event.stop();
    }
    return false;
  }

  /** Either already scrolling, or inside this view and scrolling along the same axis. */
  private competes(node: Node): boolean {
    const { view } = this;
    const other = node === view.node ? null : node.getComponent(ScrollView);
    if (!other?.running) return false;
    const alike = other.horizontal === view.horizontal && other.vertical === view.vertical;
    return other.isScrolling() || (alike && node.isBelow(view.node));
  }
}
