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

/** An edge or a corner. */
export type ScrollEdge =
  'top' | 'bottom' | 'left' | 'right' | 'top left' | 'top right' | 'bottom left' | 'bottom right';

/**
 * Moves a content within its viewport, the content's parent, which usually masks it. A place is how
 * far the content is scrolled right and down from its start at the top left. This class scrolls by
 * code and reports it; `ScrollView` adds touch.
 */
export abstract class Scroller extends Component {
  static override readonly stored: readonly string[] = [
    '_content',
    'horizontal',
    'vertical',
    'scrollEvents',
  ];
  /** Before anything that follows the scroll position in its own update. */
  static override readonly updateOrder: number = -1;

  horizontal = false;
  vertical = true;
  /** Called with (view, type, data). */
  scrollEvents: WidgetHandler[] = [];

  protected _content: Node | null = null;
  protected motion: Motion | null = null;
  protected readonly edges = new ScrollEdges();
  /** Whether a finger is holding the content. */
  protected held = false;
  /** Whether an "ended" event is due once the content comes to rest. */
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

  /** The viewport: the node whose rectangle shows part of the content. */
  get view(): Node | null {
    return this._content?.parent ?? null;
  }

  get place(): Vec2 {
    const body = this.ready();
    return body ? new Vec2(body.at.x, body.at.y) : new Vec2();
  }

  /** The place at which the bottom right corner of the content is visible. */
  get maxPlace(): Vec2 {
    const body = this.ready();
    return body ? new Vec2(body.max.x, body.max.y) : new Vec2();
  }

  /** Whether the content is moving by itself. */
  isAutoScrolling(): boolean {
    return this.motion !== null;
  }

  // With 0 seconds, a scroll happens at once; `slowDown` eases it out. Scrolling by code ends a
  // drag.

  /**
   * Axes left out don't move; places beyond an edge are clamped to it. A scroll over time reads
   * `place` again every frame, so the caller may still change the target.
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

  /** Scrolls to a fraction of the full distance, 0 to 1 from the top left. */
  scrollToRatio(ratio: Partial<Place>, seconds = 0, slowDown = true): void {
    const { x, y } = this.maxPlace;
    const place: Partial<Place> = {};
    if (ratio.x !== undefined) place.x = ratio.x * x;
    if (ratio.y !== undefined) place.y = ratio.y * y;
    this.scrollTo(place, seconds, slowDown);
  }

  /**
   * Centres a point of the content in the viewport, as far as the edges allow. The point is given
   * in fractions of the content from its bottom left.
   */
  scrollToAnchor(anchor: Partial<Place>, seconds = 0, slowDown = true): void {
    const { _content: content, view } = this;
    if (!content || !view) return;
    const place: Partial<Place> = {};
    if (anchor.x !== undefined) place.x = anchor.x * content.width - view.width / 2;
    if (anchor.y !== undefined) place.y = (1 - anchor.y) * content.height - view.height / 2;
    this.scrollTo(place, seconds, slowDown);
  }

  /** Stops the content where it is. */
  stopScroll(): void {
    this.motion = null;
  }

  /**
   * Call when something before the visible part has grown: the view stays on the same contents, and
   * a drag or scroll continues.
   */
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
    // A hidden view continues when it is shown again; a disabled one comes to rest now.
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

  /** Called when the content has come to rest. */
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

  /** The content, or null if it has no viewport. */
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
