import type { Node } from '../scene/Node';
import { NodeEvent } from '../scene/Transform';
import { clamp, type Place } from './scrollMotion';

/** The axes along which a view scrolls. */
export interface ScrollAxes {
  readonly horizontal: boolean;
  readonly vertical: boolean;
}

/**
 * The position of a content within its viewport, which is its parent. Keeps the position when
 * either changes size, and notices when other code moves the content.
 */
export class ScrollContent {
  readonly at: Place = { x: 0, y: 0 };
  private readonly limit: Place = { x: 0, y: 0 };
  private viewport: Node | null = null;
  private placing = false;

  constructor(
    readonly node: Node,
    private readonly axes: ScrollAxes,
    /** Whether the content may currently be beyond its edges. */
    private readonly free: () => boolean,
    private readonly moved: () => void,
    private readonly resized: () => void,
  ) {}

  get view(): Node | null {
    return this.node.parent;
  }

  /** If neither flag is set, fingers can't drag, but code may scroll both ways. */
  get movesX(): boolean {
    return this.axes.horizontal || !this.axes.vertical;
  }

  get movesY(): boolean {
    return this.axes.vertical || !this.axes.horizontal;
  }

  /** The largest scroll position. The returned object is shared: read it before the next call. */
  get max(): Readonly<Place> {
    const { node, view, limit } = this;
    limit.x = view ? Math.max(0, node.width - view.width) : 0;
    limit.y = view ? Math.max(0, node.height - view.height) : 0;
    return limit;
  }

  get beyond(): boolean {
    const { at, max } = this;
    return at.x !== clamp(at.x, max.x) || at.y !== clamp(at.y, max.y);
  }

  /** Follows the viewport; false if there is none. */
  watch(): boolean {
    const { node, view } = this;
    if (!view) return false;
    if (view === this.viewport) return true;
    this.unwatch();
    this.viewport = view;
    node.on(NodeEvent.SIZE_CHANGED, this.refit, this);
    node.on(NodeEvent.POSITION_CHANGED, this.follow, this);
    view.on(NodeEvent.SIZE_CHANGED, this.refit, this);
    this.refit();
    return true;
  }

  unwatch(): void {
    this.node.off(NodeEvent.SIZE_CHANGED, this.refit, this);
    this.node.off(NodeEvent.POSITION_CHANGED, this.follow, this);
    this.viewport?.off(NodeEvent.SIZE_CHANGED, this.refit, this);
    this.viewport = null;
  }

  /** An axis that doesn't scroll stays as it is. */
  moveTo(x: number, y: number): void {
    const toX = this.movesX ? x : this.at.x;
    const toY = this.movesY ? y : this.at.y;
    if (toX === this.at.x && toY === this.at.y) return;
    this.put(toX, toY);
    this.moved();
  }

  /** After a change of size, keeps the visible part in place, within the edges. */
  private refit(): void {
    const { max, at } = this;
    const { x, y } = at;
    const [toX, toY] = this.free() ? [x, y] : [clamp(x, max.x), clamp(y, max.y)];
    this.resized();
    this.put(toX, toY);
    if (toX !== x || toY !== y) this.moved();
  }

  private put(x: number, y: number): void {
    const { node, view, at } = this;
    if (!view) return;
    at.x = x;
    at.y = y;
    const left = -view.anchorX * view.width;
    const top = (1 - view.anchorY) * view.height;
    this.placing = true;
    node.setPosition(
      this.movesX ? left - x + node.anchorX * node.width : node.x,
      this.movesY ? top + y - (1 - node.anchorY) * node.height : node.y,
    );
    this.placing = false;
  }

  /** Called when other code has moved the content. */
  private follow(): void {
    const { node, view, at } = this;
    if (this.placing || !view) return;
    const left = node.x - node.anchorX * node.width;
    const top = node.y + (1 - node.anchorY) * node.height;
    if (this.movesX) at.x = -view.anchorX * view.width - left;
    if (this.movesY) at.y = top - (1 - view.anchorY) * view.height;
    this.moved();
  }
}
