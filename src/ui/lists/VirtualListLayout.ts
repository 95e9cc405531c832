import {
  Component,
  callHandler,
  type DirectionX,
  type DirectionY,
  EngineEvent,
  engineEvents,
  instantiate,
  Layout,
  type LayoutAxis,
  type LayoutResize,
  type LayoutType,
  type Node,
  NodeEvent,
  type Prefab,
  raise,
  register,
  ScrollEvent,
  type ScrollView,
  type Size,
  type WidgetHandler,
} from '../../../engine';
import { CellGrid, type CellWindow, type GridSettings } from './CellGrid';
import { ListLayout, type RenderType as Rendering } from './ListLayout';

interface Item {
  readonly node: Node;
  index: number;
}

const { RenderType, EventType } = ListLayout;

/**
 * A long list in a scroll view: a row, a column or a grid of equally sized items. After `setNum`,
 * the items are created over the next frames, a few per frame, and filled by `renderHandler`.
 */
export class VirtualListLayout extends Component implements GridSettings {
  static override readonly stored: readonly string[] = [
    ...['_scrollView', '_content', '_itemPrefab', '_renderType', '_performance'],
    ...['renderHandler', 'renderFirstInterval', 'renderCountByFrame', 'affectByScale'],
    ...['type', 'resizeMode', 'startAxis', 'verticalDirection', 'horizontalDirection'],
    ...['paddingLeft', 'paddingRight', 'paddingTop', 'paddingBottom', 'spacingX', 'spacingY'],
  ];

  /** Called with (item node, index from 0). */
  renderHandler: WidgetHandler | null = null;
  /** New items per frame; 0 = all at once. */
  renderCountByFrame = 1;
  /** Whether to spread only the first items over several frames. */
  renderFirstInterval = false;
  affectByScale = false;
  // Changes to these take effect with the next layout.
  type: LayoutType = 'none';
  resizeMode: LayoutResize = 'container';
  startAxis: LayoutAxis = 'row';
  verticalDirection: DirectionY = 'down';
  horizontalDirection: DirectionX = 'right';
  paddingLeft = 0;
  paddingRight = 0;
  paddingTop = 0;
  paddingBottom = 0;
  spacingX = 0;
  spacingY = 0;

  protected _scrollView: ScrollView | null = null;
  protected _content: Node | null = null;
  protected _itemPrefab: Prefab | null = null;
  protected _renderType: Rendering = RenderType.VIRTURL;
  protected _performance = false;

  private count = 0;
  private readonly placed = new Map<number, Item>();
  private readonly pool: Item[] = [];
  private itemSize: Size | null = null;
  private hearsScroll = true;
  private layoutDue = false;
  private sizeChanged = false;
  /** Whether the next layout should also refill existing items. */
  private fillDue = false;
  /** Whether the current pass refills existing items. */
  private fillAll = false;
  /** Whether each entry has had an item since the count last changed. */
  private complete = false;
  private grid: CellGrid | null = null;
  /** The current pass: the cells it fills, and how far it has got. */
  private window: CellWindow | null = null;
  private next = 0;

  get scrollView(): ScrollView | null {
    return this._scrollView;
  }

  set scrollView(value: ScrollView | null) {
    if (value === this._scrollView) return;
    this.listen(false);
    this._scrollView = value;
    this.listen(true);
  }

  get content(): Node | null {
    return this._content;
  }

  set content(value: Node | null) {
    if (value === this._content) return;
    this._content?.parent?.off(NodeEvent.SIZE_CHANGED, this.parentResized, this);
    this._content = value;
    value?.parent?.on(NodeEvent.SIZE_CHANGED, this.parentResized, this);
  }

  get itemPrefab(): Prefab | null {
    return this._itemPrefab;
  }

  /** Removes all items; call `setNum` afterwards. */
  set itemPrefab(value: Prefab | null) {
    if (value === this._itemPrefab) return;
    this._itemPrefab = value;
    this.itemSize = null;
    this.clearCache();
    this.sizeChanged = true;
    this.fillDue = true;
  }

  get renderType(): Rendering {
    return this._renderType;
  }

  set renderType(value: Rendering) {
    if (value === this._renderType) return;
    this._renderType = value;
    this.listen(true);
  }

  /** For `RECT`: still keeps only the items in view. */
  get performance(): boolean {
    return this._performance;
  }

  set performance(value: boolean) {
    this.setRenderPerformance(value);
  }

  setRenderPerformance(on = true): void {
    if (on === this._performance) return;
    this._performance = on;
    if (!on) this.complete = false;
    this.layoutDue = true;
    this.window = null;
  }

  /** Sets the number of entries. With `force`, items are refilled even if the number hasn't changed. */
  setNum(count: number, force = false): void {
    if (count === this.count && !force) return;
    if (count !== this.count) {
      this.sizeChanged = true;
      this.complete = false;
    }
    this.fillDue = true;
    this.count = count;
    this.layoutDue = true;
  }

  forceLayout(): void {
    this.layoutDue = true;
  }

  /** Whether the list is part of a larger content. */
  needCaclOffset(): boolean {
    const outer = this._scrollView?.content;
    return !!outer && !!this._content && outer !== this._content;
  }

  /** If off, the list ignores scrolling. */
  changeScrollEvent(on: boolean): void {
    if (this._renderType === RenderType.ALL) return;
    this.hearsScroll = on;
    this.listen(on);
  }

  /** Removes all entries and items, and scrolls to the start. */
  clearCache(): void {
    for (const { node } of [...this.placed.values(), ...this.pool]) node.destroy();
    this.placed.clear();
    this.pool.length = 0;
    this.count = 0;
    this.fillDue = false;
    this.fillAll = false;
    this.layoutDue = false;
    const vertical = this.verticalDirection === 'down' ? 'top' : 'bottom';
    const horizontal = this.horizontalDirection === 'right' ? 'left' : 'right';
    if (this.type === 'column') this._scrollView?.scrollToEdge(vertical);
    else if (this.type === 'row') this._scrollView?.scrollToEdge(horizontal);
    else if (this.type === 'grid') this._scrollView?.scrollToEdge(`${vertical} ${horizontal}`);
  }

  override start(): void {
    this._content?.parent?.on(NodeEvent.SIZE_CHANGED, this.parentResized, this);
    this.hearsScroll = true;
    this.listen(true);
    engineEvents.on(EngineEvent.AFTER_UPDATE, this.updateLayout, this);
  }

  override lateUpdate(): void {
    const most = this.renderCountByFrame > 0 ? this.renderCountByFrame : Number.POSITIVE_INFINITY;
    let created = 0;
    while (this.window && created < most) if (this.renderNext(this.window)) created++;
  }

  override onDestroy(): void {
    for (const { node } of this.pool) node.destroy();
  }

  private listen(on: boolean): void {
    const node = this._scrollView?.node;
    if (on && this.hearsScroll && this._renderType !== RenderType.ALL) {
      node?.on(ScrollEvent.SCROLLING, this.scrolled, this);
    } else node?.off(ScrollEvent.SCROLLING, this.scrolled, this);
  }

  private scrolled(): void {
    if (this._renderType !== RenderType.RECT || this.complete) this.layoutDue = true;
  }

  private parentResized(): void {
    this.sizeChanged = true;
    this.layoutDue = true;
  }

  /** Runs once per frame, however many changes there were. */
  updateLayout(): void {
    const { _itemPrefab: prefab, _content: content } = this;
    if (!this.layoutDue || !prefab || !content) return;
    this.layoutDue = false;
    this.itemSize ??= this.measure(prefab);
    this.fillAll ||= this.fillDue;
    this.fillDue = false;
    if (this.sizeChanged) {
      this.sizeChanged = false;
      this.fitContent(new CellGrid(this, content, this.itemSize));
      // The number of columns may have changed.
      this.fillAll = true;
    }
    const grid = new CellGrid(this, content, this.itemSize);
    const view = this.onlyInView ? this._scrollView?.view : null;
    this.grid = grid;
    this.window = view ? grid.seenThrough(view) : grid.all();
    this.next = 0;
    this.prune(grid, this.window);
  }

  private measure(prefab: Prefab): Size {
    const item = this.takeItem(prefab);
    this.pool.push(item);
    const { width, height, scaleX, scaleY } = item.node;
    if (!this.affectByScale) return { width, height };
    return { width: Math.abs(width * scaleX), height: Math.abs(height * scaleY) };
  }

  private fitContent(grid: CellGrid): void {
    if (this.resizeMode !== 'container' || this.count <= 0 || this.type === 'none') return;
    grid.resizeContent(this.count);
    const outer = this._scrollView?.content;
    // The larger content grows with the list, unless a layout takes care of it.
    const laidOut = this._content?.parent?.getComponent(Layout);
    if (outer && this.needCaclOffset() && !laidOut) grid.stretch(outer);
  }

  private get onlyInView(): boolean {
    if (this._renderType === RenderType.RECT) return this.complete || this._performance;
    return this._renderType === RenderType.VIRTURL;
  }

  /** Recycles items outside the window or makes them transparent; removes those without an entry. */
  private prune(grid: CellGrid, window: CellWindow): void {
    // Items due to be refilled are recycled, and filled when they come into view again.
    const keeps = this._renderType === RenderType.RECT && !this._performance && !this.fillAll;
    for (const [index, item] of this.placed) {
      if (index < this.count && grid.contains(window, index)) continue;
      if (index < this.count && keeps) this.setOpacity(item, 0);
      else this.putBack(item);
    }
  }

  /** Returns whether an item was added. */
  private renderNext(window: CellWindow): boolean {
    const { grid, _itemPrefab: prefab } = this;
    const index = this.type === 'none' || !grid ? -1 : grid.entryIn(window, this.next++);
    if (!prefab || !grid || index < 0 || index >= this.count) {
      this.endPass();
      return false;
    }
    const present = this.placed.get(index);
    const item = present ?? this.takeItem(prefab);
    if (this._renderType === RenderType.RECT) this.setOpacity(item, 255);
    if (present && !this.fillAll) return false;
    item.index = index;
    grid.place(item.node, index);
    if (!present) {
      this._content?.addChild(item.node);
      this.placed.set(index, item);
    }
    this.fill(item);
    return !present;
  }

  private fill({ node, index }: Item): void {
    try {
      if (this.renderHandler) callHandler(this.renderHandler, node, index);
    } catch (error) {
      raise(error);
    }
  }

  private endPass(): void {
    this.window = null;
    this.fillAll = false;
    // From now on, items out of view are transparent.
    if (!this.complete && this._renderType === RenderType.RECT) this.layoutDue = true;
    this.complete = true;
    if (this.renderFirstInterval) this.renderCountByFrame = 0;
  }

  private takeItem(prefab: Prefab): Item {
    return this.pool.pop() ?? { node: instantiate(prefab), index: -1 };
  }

  private putBack(item: Item): void {
    this.placed.delete(item.index);
    item.index = -1;
    item.node.detach();
    item.node.emit(EventType.REMOVE_FROM_PARENT);
    this.pool.push(item);
  }

  private setOpacity({ node }: Item, opacity: number): void {
    if (node.opacity === opacity) return;
    node.opacity = opacity;
    node.emit(EventType.CHANGE_OPACITY, opacity);
  }
}

register({ VirtualListLayout });
