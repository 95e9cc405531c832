import { clock } from '../core/clock';
import { raise } from '../core/errors';
import { register } from '../core/registry';
import type { Touch, TouchEvent, TouchType } from '../input/TouchEvent';
import { Vec2 } from '../math/Vec2';
import type { WidgetHandler } from '../prefab/handler';
import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';
import { Grip } from './Grip';
import { callHandlers } from './handlers';
import { ScrollContent } from './ScrollContent';
import { ScrollEdges } from './ScrollEdges';
import { ScrollEvent, type ScrollEventType } from './scrollEvents';
import { Coast, clamp, Glide, type Motion, type Place } from './scrollMotion';

const TOUCH_TYPES: readonly TouchType[] = ['start', 'move', 'end', 'cancel'];
const LAST = Number.MAX_SAFE_INTEGER;

/** One edge, or a corner. */
export type ScrollEdge =
  'top' | 'bottom' | 'left' | 'right' | 'top left' | 'top right' | 'bottom left' | 'bottom right';

/**
 * Moves a content behind a viewport, which is the content's parent and mostly masks it. A place says
 * how far the content is scrolled right and down from its start, at the top left.
 */
export class ScrollView extends Component {
  static override readonly stored: readonly string[] = [
    '_content',
    'horizontal',
    'vertical',
    'elastic',
    'inertia',
    'bounceDuration',
    'scrollEvents',
  ];
  /** Before all that follows the scroll place in its own update. */
  static override readonly updateOrder: number = -1;

  horizontal = false;
  vertical = true;
  /** Can be pulled beyond its edges, and springs back. */
  elastic = true;
  /** Runs on after a throw. */
  inertia = true;
  /** Seconds for the way back from beyond an edge. */
  bounceDuration = 0.5;
  /** Called with (view, type, data). */
  scrollEvents: WidgetHandler[] = [];

  protected _content: Node | null = null;
  private body: ScrollContent | null = null;
  private readonly edges = new ScrollEdges();
  private motion: Motion | null = null;
  /** An "ended" is due once the content rests. */
  private owesEnd = false;

  /** The finger that this view follows: the first one. */
  private finger: Touch | null = null;
  private readonly grip = new Grip(this);
  private pressed = false;
  private dragging = false;

  get content(): Node | null {
    return this._content;
  }

  set content(value: Node | null) {
    if (value === this._content) return;
    this._content = value;
    if (this.loaded) this.ready();
  }

  /** The node whose rectangle shows a part of the content. */
  get view(): Node | null {
    return this._content?.parent ?? null;
  }

  get place(): Vec2 {
    const body = this.ready();
    return body ? new Vec2(body.at.x, body.at.y) : new Vec2();
  }

  /** The place at which the content's bottom right corner shows. */
  get maxPlace(): Vec2 {
    const body = this.ready();
    return body ? new Vec2(body.max.x, body.max.y) : new Vec2();
  }

  /** A finger drags the content. */
  isScrolling(): boolean {
    return this.dragging;
  }

  /** The content moves by itself. */
  isAutoScrolling(): boolean {
    return this.motion !== null;
  }

  // Scrolling by code. Without seconds it happens at once; `slowDown` ends gently.

  /**
   * What is left out stays; places beyond an edge mean the edge. A scroll over time looks at `place`
   * again in each frame, so its owner may still move the goal.
   */
  scrollTo(place: Partial<Place>, seconds = 0, slowDown = true): void {
    const body = this.ready();
    if (!body) return;
    this.finger = null;
    this.pressed = false;
    this.dragging = false;
    this.motion = null;
    if (seconds > 0) this.owesEnd = true;
    if (seconds > 0 && this.enabled) {
      this.motion = new Glide({ ...body.at }, place, seconds, slowDown);
    } else {
      const { at, max } = body;
      body.moveTo(clamp(place.x ?? at.x, max.x), clamp(place.y ?? at.y, max.y));
      if (!this.enabled) this.endLater();
    }
  }

  scrollToEdge(edge: ScrollEdge, seconds = 0, slowDown = true): void {
    const place: Partial<Place> = {};
    if (edge.includes('left')) place.x = 0;
    if (edge.includes('right')) place.x = LAST;
    if (edge.includes('top')) place.y = 0;
    if (edge.includes('bottom')) place.y = LAST;
    this.scrollTo(place, seconds, slowDown);
  }

  /** To a share of the whole way, 0 to 1 from the top left. */
  scrollToRatio(ratio: Partial<Place>, seconds = 0, slowDown = true): void {
    const { x, y } = this.maxPlace;
    const place: Partial<Place> = {};
    if (ratio.x !== undefined) place.x = ratio.x * x;
    if (ratio.y !== undefined) place.y = ratio.y * y;
    this.scrollTo(place, seconds, slowDown);
  }

  /** Brings a point of the content to the middle of the viewport, as far as the edges allow. In fractions of the content from its bottom left. */
  scrollToAnchor(anchor: Partial<Place>, seconds = 0, slowDown = true): void {
    const { _content: content, view } = this;
    if (!content || !view) return;
    const place: Partial<Place> = {};
    if (anchor.x !== undefined) place.x = anchor.x * content.width - view.width / 2;
    if (anchor.y !== undefined) place.y = (1 - anchor.y) * content.height - view.height / 2;
    this.scrollTo(place, seconds, slowDown);
  }

  /** The content stays where it is. */
  stopScroll(): void {
    this.motion = null;
  }

  /** What stands before the visible part has grown: the place follows, and a drag or scroll goes on. */
  shiftPlace(dx: number, dy: number): void {
    const body = this.ready();
    if (!body || (dx === 0 && dy === 0)) return;
    this.grip.shift(dx, dy);
    this.motion?.shift(dx, dy);
    body.moveTo(body.at.x + dx, body.at.y + dy);
  }

  // Life

  override onLoad(): void {
    this.ready();
  }

  override onEnable(): void {
    const options = { capture: true, widget: true, exempt: true };
    for (const type of TOUCH_TYPES) this.node.onTouch(type, this.hear, this, options);
  }

  override onDisable(): void {
    for (const type of TOUCH_TYPES) this.node.offTouch(type, this.hear, this, { capture: true });
    this.loseFinger();
    const { body, motion } = this;
    // A hidden view goes on when it returns; one that is switched off comes to rest now.
    if (this.node.destroyed || this.enabled || !body || !motion) return;
    const rest = { ...body.at };
    while (motion.step(0.1, rest, body.max));
    this.motion = null;
    body.moveTo(rest.x, rest.y);
    this.endLater();
  }

  override onDestroy(): void {
    this.body?.unwatch();
  }

  override update(dt: number): void {
    if (this.finger?.ended) this.loseFinger();
    if (this.motion) this.moveOn(this.motion, dt);
    if (!this.motion && !this.pressed) this.end();
  }

  // Touches. Views built on this one replace these steps.

  /**
   * Whether the touch is left to another view: asked first for each event, with the nodes on its way
   * that have capture listeners. Of two views that scroll the same way the inner one moves; of two
   * that cross, the one along whose way the finger went.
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
    if (!this.yields(event)) this.press(event.touch.location);
  }

  protected touchMoved(event: TouchEvent): void {
    const { body } = this;
    if (this.yields(event) || !body) return;
    const { touch } = event;
    // The start may have been left to another view.
    if (!this.pressed) this.press(touch.previous);
    this.grip.note(touch.location);
    if (!this.dragging && this.grip.drags(touch)) this.beginDrag(event);
    if (this.dragging) this.grip.pull(touch.location, body, this.elastic);
  }

  protected touchEnded(event: TouchEvent): void {
    if (!this.yields(event)) this.release(event.touch);
  }

  protected touchCancelled(event: TouchEvent): void {
    if (!this.yields(event)) this.release(event.touch);
  }

  /** The finger lifts, or the drag ends as if it did. */
  protected release(_touch: Touch): void {
    const { body } = this;
    if (!this.pressed || !body) return;
    const dragged = this.dragging;
    this.pressed = false;
    this.dragging = false;
    const bounces = dragged ? this.edges.bounces(body.at, body.max) : [];
    this.letGo(dragged ? this.grip.speed() : new Vec2());
    this.tell(ScrollEvent.TOUCH_UP);
    for (const type of bounces) this.tell(type);
  }

  /** What the content does after a release. `speed` is that of the place, in units a second. */
  protected letGo(speed: Vec2): void {
    const thrown = this.inertia && speed.length() > 0;
    if (!thrown && !this.body?.beyond) return;
    this.motion = new Coast(thrown ? speed : new Vec2(), this.elastic, this.bounceDuration);
  }

  /** Whether a release at this speed counts by its speed alone: for views that rest on pages. */
  protected isQuickFlick(_speed: Vec2): boolean {
    return false;
  }

  /** The content has come to rest. */
  protected end(): void {
    if (!this.owesEnd) return;
    this.owesEnd = false;
    this.tell(ScrollEvent.ENDED);
  }

  protected tell(type: ScrollEventType): void {
    callHandlers(this.scrollEvents, this, type);
    try {
      this.node.emit(type, this);
    } catch (error) {
      raise(error);
    }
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

  /** Whatever the steps made of the touch: without a finger there is no drag. */
  private loseFinger(): void {
    const { finger } = this;
    this.finger = null;
    if (finger && this.pressed) this.release(finger);
  }

  private press(location: Vec2): void {
    const body = this.ready();
    if (!body) return;
    this.pressed = true;
    this.motion = null;
    this.grip.take(location, body);
  }

  private beginDrag(event: TouchEvent): void {
    this.dragging = true;
    this.owesEnd = true;
    this.edges.forget();
    event.takeOver(this.node);
    this.tell(ScrollEvent.BEGAN);
  }

  private moveOn(motion: Motion, dt: number): void {
    const { body } = this;
    if (!body) return;
    const place = { ...body.at };
    const goesOn = motion.step(dt, place, body.max);
    if (!goesOn) this.motion = null;
    body.moveTo(place.x, place.y);
  }

  private endLater(): void {
    clock.defer(() => {
      if (!this.destroyed && !this.motion && !this.pressed) this.end();
    });
  }

  /** The content in its viewport, or nothing while there is none. */
  private ready(): ScrollContent | null {
    const { _content: content } = this;
    if (content !== (this.body?.node ?? null)) {
      this.body?.unwatch();
      this.body = content && this.follow(content);
    }
    return this.body?.watch() ? this.body : null;
  }

  private follow(content: Node): ScrollContent {
    const body: ScrollContent = new ScrollContent(
      content,
      this,
      () => this.pressed || this.motion !== null,
      () => {
        const arrivals = this.edges.arrivals(body.at, body.max, body.movesX, body.movesY);
        this.tell(ScrollEvent.SCROLLING);
        for (const type of arrivals) this.tell(type);
      },
      () => this.edges.settle(body.at, body.max),
    );
    return body;
  }
}

register({ ScrollView });
