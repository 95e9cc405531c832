import {
  Component,
  clock,
  type Node,
  register,
  TOUCH_TYPES,
  type Touch,
  type TouchEvent,
  touchDispatcher,
} from '../../../engine';
import { LastTime, UNSEEN_MS } from './LastTime';
import { Weighty } from './Weighty';

/** Seconds between two checks of what is there. */
const LOOK = 0.1;
/** Two taps in quick succession count as a double tap if they are no further apart than this. */
const CLOSE = 50;

/**
 * Excludes the end of a drag: the dragged plant is gone after a merge, but the new one can be
 * picked up at once.
 */
const isTap = ({ start, location }: Touch) => start.distance(location) < CLOSE;

function weightyAt(node: Node | null): Node | null {
  for (let at = node; at; at = at.parent) if (at.getComponent(Weighty)?.running) return at;
  return null;
}

/**
 * The second tap of a double tap was meant for the same target as the first. If the first one
 * closed a window, the second must not reach anything beneath it; if it opened one, no button in
 * it. Players also tap again when nothing seems to happen: if something `Weighty` has appeared
 * where they last tapped something else, it ignores taps for a second. Belongs on the node that
 * holds all views.
 */
export class SecondTaps extends Component {
  private last: TouchEvent | null = null;
  private readonly lastEnd = new LastTime();
  private stray: Touch | null = null;
  private latest: Touch | null = null;
  /** The `Weighty` node at the position of the last tap, and since when it has been there. */
  private weighty: Node | null = null;
  private since = 0;

  override onLoad(): void {
    for (const type of TOUCH_TYPES) this.node.onTouch(type, this.hear, this, { capture: true });
    this.schedule(this.look, LOOK);
  }

  private look(): void {
    if (!this.last) return;
    const weighty = weightyAt(touchDispatcher.ownerOf(this.last.touch.location));
    if (weighty === this.weighty) return;
    this.weighty = weighty;
    this.since = clock.now;
  }

  private hear(event: TouchEvent): void {
    const { touch, type } = event;
    // Something that lets the touch through may close at once: what it pointed at isn't new.
    if (touch !== this.latest) this.look();
    this.latest = touch;
    if (type === 'start' && this.isStray(event)) this.stray = touch;
    const isOver = type === 'end' || type === 'cancel';
    if (touch === this.stray) event.stop();
    else if (isOver && !isTap(touch)) this.last = null;
    else if (type === 'end' && touch !== this.last?.touch) {
      this.last = event;
      this.lastEnd.mark();
      this.weighty = weightyAt(event.target);
    }
  }

  private isStray(event: TouchEvent): boolean {
    return this.isSecond(event) || this.isUnseen(event);
  }

  private isUnseen({ path }: TouchEvent): boolean {
    const { last, since, weighty } = this;
    if (!last || !weighty || last.path.includes(weighty)) return false;
    return path.includes(weighty) && clock.now - since < UNSEEN_MS;
  }

  private isSecond(event: TouchEvent): boolean {
    const { last } = this;
    if (!last || (this.isThere(last) && this.viewOf(last) === this.viewOf(event))) return false;
    return this.lastEnd.isJustNow && last.touch.location.distance(event.touch.start) < CLOSE;
  }

  /** Whether nothing has covered it since. */
  private isThere({ target, touch }: TouchEvent): boolean {
    const owner = touchDispatcher.ownerOf(touch.location);
    return target.live && (!owner || owner.isBelow(target) || target.isBelow(owner));
  }

  private viewOf({ path }: TouchEvent): Node | undefined {
    return path[path.indexOf(this.node) - 1];
  }
}

register({ SecondTaps });
