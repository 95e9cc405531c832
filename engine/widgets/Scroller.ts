import { clock } from '../core/clock';
import { raise } from '../core/errors';
import { Vec2 } from '../math/Vec2';
import type { WidgetHandler } from '../prefab/handler';
import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';
import { callHandlers } from './handlers';
import { ScrollContent } from './ScrollContent';
import { ScrollEdges } from './ScrollEdges';
import { ScrollEvent, type ScrollEventType } from './scrollEvents';
import { clamp, Glide, type Motion, type Place } from './scrollMotion';

const LAST = Number.MAX_SAFE_INTEGER;

/** One edge, or a corner. */
export type ScrollEdge =
  'top' | 'bottom' | 'left' | 'right' | 'top left' | 'top right' | 'bottom left' | 'bottom right';

/**
 * Moves a content behind a viewport, which is the content's parent and mostly masks it. A place says
 * how far the content is scrolled right and down from its start, at the top left. This part scrolls
 * by code and tells of it; `ScrollView` adds the finger.
 */
export abstract class Scroller extends Component {
  static override readonly stored: readonly string[] = [
    '_content',
    'horizontal',
    'vertical',
    'scrollEvents',
  ];
  /** Before all that follows the scroll place in its own update. */
  static override readonly updateOrder: number = -1;

  horizontal = false;
  vertical = true;
  /** Called with (view, type, data). */
  scrollEvents: WidgetHandler[] = [];

  protected _content: Node | null = null;
  protected motion: Motion | null = null;
  protected readonly edges = new ScrollEdges();
  /** A finger lies on the content. */
  protected held = false;
  /** An "ended" is due once the content rests. */
  protected owesEnd = false;
  private body: ScrollContent | null = null;
  private readonly next: Place = { x: 0, y: 0 };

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

  /** The content moves by itself. */
  isAutoScrolling(): boolean {
    return this.motion !== null;
  }

  // Without seconds a scroll happens at once; `slowDown` ends it gently. It takes the content from the finger.

  /**
   * What is left out stays; places beyond an edge mean the edge. A scroll over time looks at `place`
   * again in each frame, so its owner may still move the goal.
   */
  scrollTo(place: Partial<Place>, seconds = 0, slowDown = true): void {
    const body = this.ready();
    if (!body) return;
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

  /**
   * Brings a point of the content to the middle of the viewport, as far as the edges allow. In
   * fractions of the content from its bottom left.
   */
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
    this.motion?.shift(dx, dy);
    body.moveTo(body.at.x + dx, body.at.y + dy);
  }

  override onLoad(): void {
    this.ready();
  }

  override onDisable(): void {
    const { motion } = this;
    // A hidden view goes on when it returns; one that is switched off comes to rest now.
    if (this.node.destroyed || this.enabled || !motion) return;
    while (this.motion) this.moveOn(this.motion, 0.1);
    this.endLater();
  }

  override onDestroy(): void {
    this.body?.unwatch();
  }

  override update(dt: number): void {
    if (this.motion) this.moveOn(this.motion, dt);
    if (!this.motion && !this.held) this.end();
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

  /** The content in its viewport, or nothing while there is none. */
  protected ready(): ScrollContent | null {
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
      () => this.held || this.motion !== null,
      () => {
        const arrivals = this.edges.arrivals(body.at, body.max, body.movesX, body.movesY);
        this.tell(ScrollEvent.SCROLLING);
        for (const type of arrivals) this.tell(type);
      },
      () => this.edges.settle(body.at, body.max),
    );
    return body;
  }

  private moveOn(motion: Motion, dt: number): void {
    const body = this.ready();
    const { next } = this;
    if (!body) {
      this.motion = null;
      return;
    }
    next.x = body.at.x;
    next.y = body.at.y;
    if (!motion.step(dt, next, body.max)) this.motion = null;
    body.moveTo(next.x, next.y);
  }

  private endLater(): void {
    clock.defer(() => {
      if (!this.destroyed && !this.motion && !this.held) this.end();
    });
  }
}
