import {
  Component,
  type Node,
  register,
  TOUCH_TYPES,
  type Touch,
  type TouchEvent,
  touchDispatcher,
} from '../../engine';
import { LastTime } from './LastTime';

/** Two taps so close together, right after each other, are one double tap. */
const CLOSE = 50;

/** Not the end of a drag, whose plant is gone when it has merged: the new one can be taken up at once. */
const isTap = ({ start, location }: Touch) => start.distance(location) < CLOSE;

/**
 * The second tap of a double tap was meant for the same as the first one. When that has closed a window,
 * the second one reaches nothing that lay beneath; when it has opened one, no button there, such as one
 * that buys. Sits on the node that holds all views.
 */
export class SecondTaps extends Component {
  private last: TouchEvent | null = null;
  private readonly lastEnd = new LastTime();
  private stray: Touch | null = null;

  override onLoad(): void {
    for (const type of TOUCH_TYPES) this.node.onTouch(type, this.hear, this, { capture: true });
  }

  private hear(event: TouchEvent): void {
    const { touch, type } = event;
    if (type === 'start' && this.isStray(event)) this.stray = touch;
    if (touch === this.stray) event.stop();
    else if (type === 'end' && touch !== this.last?.touch && isTap(touch)) {
      this.last = event;
      this.lastEnd.mark();
    }
  }

  private isStray(event: TouchEvent): boolean {
    const { last } = this;
    if (!last || (this.isThere(last) && this.viewOf(last) === this.viewOf(event))) return false;
    return this.lastEnd.isJustNow && last.touch.location.distance(event.touch.start) < CLOSE;
  }

  /** Nothing has come over it since. */
  private isThere({ target, touch }: TouchEvent): boolean {
    const owner = touchDispatcher.ownerOf(touch.location);
    return target.live && (!owner || owner.isBelow(target) || target.isBelow(owner));
  }

  private viewOf({ path }: TouchEvent): Node | undefined {
    return path[path.indexOf(this.node) - 1];
  }
}

register({ SecondTaps });
