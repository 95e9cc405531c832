import { register } from '../core/registry';
import { Vec2 } from '../math/Vec2';
import type { WidgetHandler } from '../prefab/handler';
import type { Node } from '../scene/Node';
import { callHandlers } from './handlers';
import { ScrollView } from './ScrollView';

export const PageEvent = { TURNED: 'page turned' } as const;

/** Speed in units per second at which a release turns the page, wherever it is. */
const QUICK = 600;
const TURN_SECONDS = 0.3;

/** A scroll view that stops at pages: the content's active children, each as large as the viewport. */
export class PageView extends ScrollView {
  static override readonly stored: readonly string[] = ['pageEvents'];

  /**
   * Called with (view, data) when the view comes to rest on a different page, except after an
   * instant jump.
   */
  pageEvents: WidgetHandler[] = [];
  override horizontal = true;
  override vertical = false;
  private list: readonly Node[] = [];
  private children: readonly Node[] = [];
  private shown: Node | null = null;
  /** The page on which the view last came to rest. */
  private restedOn: Node | null = null;
  private builtWidth = -1;
  private builtHeight = -1;

  get pages(): readonly Node[] {
    this.checkPages();
    return this.list;
  }

  /** Changes as soon as the view starts scrolling to another page; -1 if there are no pages. */
  get pageIndex(): number {
    this.checkPages();
    return this.shown ? this.list.indexOf(this.shown) : -1;
  }

  /** Appends a page. */
  addPage(page: Node): void {
    this.content?.addChild(page);
    this.checkPages();
  }

  /** The scroll position at which a page fills the viewport. */
  restPlace(index: number): Vec2 {
    const { view } = this;
    if (!view) return new Vec2();
    return this.vertical ? new Vec2(0, index * view.height) : new Vec2(index * view.width, 0);
  }

  /** An index out of range means the nearest page. */
  scrollToPage(index: number, seconds = TURN_SECONDS): void {
    this.checkPages();
    const page = this.list[Math.min(Math.max(0, index), this.list.length - 1)];
    if (!page) return;
    this.shown = page;
    if (seconds <= 0) this.restedOn = page;
    this.scrollTo(this.restPlace(this.list.indexOf(page)), seconds);
  }

  override onLoad(): void {
    super.onLoad();
    this.checkPages();
  }

  override update(dt: number): void {
    this.checkPages();
    super.update(dt);
  }

  /**
   * Lays out the pages again. Runs when pages are added, removed, shown or hidden, and when the
   * viewport changes size.
   */
  protected rebuildPages(): void {
    const { content, view } = this;
    if (!content || !view) return;
    const before = this.shown ? this.list.indexOf(this.shown) : 0;
    this.list = this.children.filter((child) => child.active);
    const { width, height } = view;
    const count = Math.max(1, this.list.length);
    if (this.vertical) content.setSize(width, count * height);
    else content.setSize(count * width, height);
    for (const [i, page] of this.list.entries()) {
      const { x, y } = this.restPlace(i);
      page.setPosition(
        x + width / 2 - content.anchorX * content.width + (page.anchorX - 0.5) * page.width,
        (1 - content.anchorY) * content.height -
          y -
          height / 2 +
          (page.anchorY - 0.5) * page.height,
      );
    }
    if (this.shown && this.list.includes(this.shown)) return;
    this.shown = this.list[Math.min(Math.max(0, before), this.list.length - 1)] ?? null;
    this.restedOn = this.shown;
  }

  /** A drag turns the page if it passes the middle or is fast enough. */
  protected override letGo(speed: Vec2): void {
    const { pageIndex, vertical, view } = this;
    if (pageIndex < 0 || !view) return;
    const axis = vertical ? 'y' : 'x';
    const moved = this.place[axis] - this.restPlace(pageIndex)[axis];
    if (moved === 0) return;
    const pages = Math.round(moved / (vertical ? view.height : view.width));
    const onward = Math.sign(speed[axis]) === Math.sign(moved) && this.isQuickFlick(speed);
    this.scrollToPage(pageIndex + (pages === 0 && onward ? Math.sign(moved) : pages));
  }

  protected override isQuickFlick(speed: Vec2): boolean {
    return Math.abs(this.vertical ? speed.y : speed.x) > QUICK;
  }

  protected override end(): void {
    super.end();
    if (this.restedOn === this.shown) return;
    this.restedOn = this.shown;
    callHandlers(this.pageEvents, this);
    this.node.emit(PageEvent.TURNED, this);
  }

  /**
   * Content nodes don't report changes to their children, so this compares the pages with those
   * last laid out.
   */
  private checkPages(): void {
    const { content, view } = this;
    if (!content || !view) return;
    const { children } = content;
    const sized = view.width === this.builtWidth && view.height === this.builtHeight;
    if (sized && children === this.children && !this.showsOthers(children)) return;
    this.children = children;
    this.builtWidth = view.width;
    this.builtHeight = view.height;
    this.rebuildPages();
    if (this.shown && !this.isScrolling()) this.scrollTo(this.restPlace(this.pageIndex));
  }

  private showsOthers(children: readonly Node[]): boolean {
    let count = 0;
    for (const child of children) if (child.active && child !== this.list[count++]) return true;
    return count !== this.list.length;
  }
}

register({ PageView });
