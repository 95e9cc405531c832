import { type Node, ScrollView, type Touch, type TouchEvent } from '../../engine';

/** How many times as far along its way as across it a step must go to lock the drag. */
const RATIO = 2.5;

/**
 * Lets scroll views lie inside one another. One clear step along its own way locks a drag to a view,
 * and nothing inside it sees the moves that follow. Until then it gives way to others.
 */
export class DragLock {
  /** The one whose drag is locked. */
  private touch: Touch | null = null;

  constructor(private readonly view: ScrollView) {}

  /** Whether the event is to be left to another view. `drop` ends a drag that has begun. */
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
    // A finger that slips as it lifts has tapped: the button inside must hear it.
    if (event.type === 'move' && Math.abs(along) > RATIO * Math.abs(across)) {
      this.touch = event.touch;
      event.stop();
    }
    return false;
  }

  /** One that moves already, or one inside that scrolls the same way. */
  private competes(node: Node): boolean {
    const { view } = this;
    const other = node === view.node ? null : node.getComponent(ScrollView);
    if (!other?.running) return false;
    const alike = other.horizontal === view.horizontal && other.vertical === view.vertical;
    return other.isScrolling() || (alike && node.isBelow(view.node));
  }
}
