import {
  Component,
  clock,
  type Node,
  NodeEvent,
  platform,
  Rect,
  register,
  ScrollEvent,
  ScrollView,
} from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { ScreenRectEvent } from './ScreenRectEvent';

/** Margin around the view that still counts as visible, as a fraction of its size. */
const MARGIN = 0.05;

/**
 * Makes children outside the scroll view's visible area transparent, a few per frame: they keep
 * their place in the layout but cost nothing to draw. Not needed in desktop browsers.
 */
export class ScreenRectVisibility extends Component {
  static override readonly stored: readonly string[] = [
    ...['scrollView', 'childUseScale', 'addGlobalEvent', 'isRoot', 'updateMS'],
    'renderCountByFrame',
  ];
  static readonly SCREEN_RECT_VIEW_FORCE_UPDATE = ScreenRectEvent.SCREEN_RECT_VIEW_FORCE_UPDATE;
  /** Emitted on a child whose opacity has changed; passes the child. */
  static readonly SCREEN_CHANGE_OPACITY = 'screen_change_opacity';

  /** Defaults to the nearest one on this node or its ancestors. */
  scrollView: ScrollView | null = null;
  /** Whether the scale of a child counts towards its size. */
  childUseScale = false;
  /** Whether to listen to `SCREEN_RECT_VIEW_FORCE_UPDATE`. */
  addGlobalEvent = true;
  /** The group: a request with the same flag starts a pass, one with the other flag stops it. */
  isRoot = true;
  /** Minimum time between two passes, in ms. */
  updateMS = 100;
  /** Number of changes per frame; 0 = all at once. */
  renderCountByFrame = 1;

  /** Whether a pass is due or in progress. */
  private isDirty = true;
  /** A request came too soon after the last pass and has been postponed. */
  private waiting = false;
  private lastPass = Number.NEGATIVE_INFINITY;
  private next = 0;
  private readonly seen = new Rect();
  private readonly box = new Rect();

  override start(): void {
    this.scrollView ??= this.node.getComponentInParent(ScrollView);
    this.scrollView?.node.on(ScrollEvent.SCROLLING, this.scrolled, this);
    this.scrollView?.node.on(ScrollEvent.ENDED, this.scrolled, this);
    this.node.on(NodeEvent.SIZE_CHANGED, this.resized, this);
    if (!this.addGlobalEvent) return;
    EventMgr.on(ScreenRectEvent.SCREEN_RECT_VIEW_FORCE_UPDATE, this.setIsDirty, this);
  }

  /** Requests a new check of all children. */
  setIsDirty(flag = true): void {
    this.waiting = flag === this.isRoot && this.node.opacity > 0;
    if (!this.waiting) this.isDirty = false;
    else this.beginPass();
  }

  override lateUpdate(): void {
    if (platform.desktopBrowser) return;
    if (this.waiting) this.beginPass();
    const view = this.isDirty ? this.scrollView?.view : null;
    if (!view) return;
    this.measure(view);
    const most = this.renderCountByFrame > 0 ? this.renderCountByFrame : Number.POSITIVE_INFINITY;
    const { children } = this.node;
    let changes = 0;
    while (this.next < children.length && changes < most) {
      if (this.look(children[this.next++] as Node, view)) changes++;
    }
    this.isDirty = this.next < children.length;
  }

  private scrolled(): void {
    this.setIsDirty(this.isRoot);
  }

  private resized(): void {
    this.setIsDirty();
  }

  private beginPass(): void {
    if (clock.now - this.lastPass < this.updateMS) return;
    this.lastPass = clock.now;
    this.waiting = false;
    this.isDirty = true;
    this.next = 0;
  }

  private measure({ width, height, anchorX, anchorY }: Node): void {
    const { seen } = this;
    seen.x = -width * (anchorX + MARGIN);
    seen.y = -height * (anchorY + MARGIN);
    seen.width = width * (1 + 2 * MARGIN);
    seen.height = height * (1 + 2 * MARGIN);
  }

  /** Returns whether the child had to change. */
  private look(child: Node, view: Node): boolean {
    if (!child.active) return false;
    const { box } = this;
    box.width = child.width * (this.childUseScale ? child.scaleX : 1);
    box.height = child.height * (this.childUseScale ? child.scaleY : 1);
    const x = child.x - box.width * child.anchorX;
    const y = child.y - box.height * child.anchorY;
    const corner = view.fromWorld(this.node.toWorld(x, y));
    box.x = corner.x;
    box.y = corner.y;
    const opacity = box.intersects(this.seen) ? 255 : 0;
    if (child.opacity === opacity) return false;
    child.opacity = opacity;
    child.emit(ScreenRectVisibility.SCREEN_CHANGE_OPACITY, child);
    return true;
  }
}

register({ ScreenRectVisibility });
