import { register } from '../core/registry';
import { TOUCH_TYPES, type Touch, type TouchEvent } from '../input/TouchEvent';
import { Vec2 } from '../math/Vec2';
import type { Node } from '../scene/Node';
import { Grip } from './Grip';
import { Scroller } from './Scroller';
import { ScrollEvent } from './scrollEvents';
import { Coast, type Place } from './scrollMotion';

/** Lets a finger drag and throw the content, and pull it beyond its edges, from where it springs back. */
export class ScrollView extends Scroller {
  static override readonly stored: readonly string[] = ['elastic', 'inertia', 'bounceDuration'];

  /** Whether the content can be pulled beyond its edges. */
  elastic = true;
  /** Whether the content keeps moving after a throw. */
  inertia = true;
  /** Seconds it takes to spring back from beyond an edge. */
  bounceDuration = 0.5;

  /** The finger being followed: the first one on this view. */
  private finger: Touch | null = null;
  private readonly grip = new Grip(this);
  private dragging = false;
  /** The finger no longer controls the content: another view or a scroll by code has taken over. */
  private lost = false;

  /** Whether a finger is dragging the content. */
  isScrolling(): boolean {
    return this.dragging;
  }

  override scrollTo(place: Partial<Place>, seconds = 0, slowDown = true): void {
    this.lost = true;
    this.held = false;
    this.dragging = false;
    super.scrollTo(place, seconds, slowDown);
  }

  override shiftPlace(dx: number, dy: number): void {
    this.grip.shift(dx, dy);
    super.shiftPlace(dx, dy);
  }

  override onEnable(): void {
    const options = { capture: true, widget: true, exempt: true };
    for (const type of TOUCH_TYPES) this.node.onTouch(type, this.hear, this, options);
  }

  override onDisable(): void {
    for (const type of TOUCH_TYPES) this.node.offTouch(type, this.hear, this, { capture: true });
    this.loseFinger();
    super.onDisable();
  }

  override update(dt: number): void {
    if (this.finger?.ended) this.loseFinger();
    super.update(dt);
  }

  // Subclasses override the steps below.

  /**
   * Whether to leave the touch to another view. Checked first for each event, with the nodes on its
   * path that have capture listeners. Of two views that scroll along the same axis, the inner one
   * moves; of two at right angles, the one that scrolls in the direction of the drag.
   */
  protected nestedTest(event: TouchEvent, path: readonly Node[]): boolean {
    const { touch } = event;
    const dx = Math.abs(touch.location.x - touch.start.x);
    const dy = Math.abs(touch.location.y - touch.start.y);
    const across = this.horizontal !== this.vertical && (this.vertical ? dx > dy : dy > dx);
    const left = path.some((node) => {
      const other = node === this.node ? null : node.getComponent(ScrollView);
      if (!other?.running) return false;
      if (other.dragging && across) return true;
      const alike = other.horizontal === this.horizontal && other.vertical === this.vertical;
      return alike && node.isBelow(this.node);
    });
    if (left && this.dragging) this.release(touch);
    return left;
  }

  protected touchBegan(event: TouchEvent): void {
    if (this.yields(event)) return;
    const { motion } = this;
    this.take(event.touch.location);
    if (!motion?.rushing) return;
    // The touch stops a moving list and mustn't press whatever is under the finger.
    event.takeOver(this.node);
    event.stop();
  }

  protected touchMoved(event: TouchEvent): void {
    if (this.yields(event)) return;
    const { touch } = event;
    // The start may have been left to another view.
    if (!this.held && !this.lost) this.take(touch.previous);
    if (!this.held) return;
    this.grip.note(touch.location);
    if (!this.dragging && !this.grip.drags(touch)) return;
    event.takeOver(this.node);
    if (!this.dragging) this.beginDrag();
    const body = this.ready();
    if (this.dragging && body) this.grip.pull(touch.location, body, this.elastic);
  }

  protected touchEnded(event: TouchEvent): void {
    if (!this.yields(event)) this.release(event.touch);
  }

  protected touchCancelled(event: TouchEvent): void {
    if (!this.yields(event)) this.release(event.touch);
  }

  /** The finger was lifted, or the drag ends for another reason. */
  protected release(_touch: Touch): void {
    const body = this.ready();
    if (!this.held || !body) return;
    const dragged = this.dragging;
    this.lost = true;
    this.held = false;
    this.dragging = false;
    const bounces = dragged ? this.edges.bounces(body.at, body.max) : [];
    this.letGo(dragged ? this.grip.speed() : new Vec2());
    this.tell(ScrollEvent.TOUCH_UP);
    for (const type of bounces) this.tell(type);
  }

  /** What the content does after a release. `speed` is the scroll speed, in units per second. */
  protected letGo(speed: Vec2): void {
    const thrown = this.inertia && speed.length() > 0;
    if (!thrown && !this.ready()?.beyond) return;
    this.motion = new Coast(thrown ? speed : new Vec2(), this.elastic, this.bounceDuration);
  }

  /** Whether the speed of a release is enough by itself: for views that stop at pages. */
  protected isQuickFlick(_speed: Vec2): boolean {
    return false;
  }

  private yields(event: TouchEvent): boolean {
    const path = event.path.filter((node) => node.touches?.hasCapture());
    return this.nestedTest(event, path);
  }

  private hear(event: TouchEvent): void {
    const { touch, type } = event;
    if (type === 'start') {
      if (this.finger && !this.finger.ended) return;
      this.finger = touch;
      this.lost = false;
      this.touchBegan(event);
    } else if (touch !== this.finger) {
      return;
    } else if (type === 'move') {
      this.touchMoved(event);
    } else {
      if (type === 'end') this.touchEnded(event);
      else this.touchCancelled(event);
      this.loseFinger();
    }
  }

  /** However overridden steps handled the touch, a drag ends with its finger. */
  private loseFinger(): void {
    const { finger } = this;
    this.finger = null;
    if (finger && this.held) this.release(finger);
  }

  private take(location: Vec2): void {
    const body = this.ready();
    if (!body) return;
    this.held = true;
    this.motion = null;
    this.grip.take(location, body);
  }

  private beginDrag(): void {
    this.dragging = true;
    this.owesEnd = true;
    this.edges.forget();
    this.tell(ScrollEvent.BEGAN);
  }
}

register({ ScrollView });
