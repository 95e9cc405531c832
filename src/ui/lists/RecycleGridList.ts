import {
  Component,
  copyNode,
  log,
  type Node,
  register,
  type ScrollEdge,
  ScrollEvent,
  type ScrollView,
  type Vec2,
} from '../../../engine';

export const ScrollDirEnum = { Vertical: 0, Horizon: 1 } as const;
export type ScrollDirEnum = (typeof ScrollDirEnum)[keyof typeof ScrollDirEnum];

/** Entries can only be removed while there are more than this. */
const LEAST = 30;

/**
 * A grid of equally sized cells that needs only one more line of nodes than are visible: those that
 * leave on one side reappear on the other, where `refreshItem` refills them.
 */
export class RecycleGridList extends Component {
  static override readonly stored: readonly string[] = [
    ...['item', 'scrollView', 'dir', 'spawncountrow', 'spawncountcol', 'spacingx', 'spacingy'],
  ];

  /** Template of a cell. */
  item: Node | null = null;
  scrollView: ScrollView | null = null;
  dir: ScrollDirEnum = ScrollDirEnum.Vertical;
  /** Visible rows; if horizontal, rows of the grid. */
  spawncountrow = 1;
  /** Columns of the grid; if horizontal, visible columns. */
  spawncountcol = 5;
  spacingx = 0;
  spacingy = 0;
  /** Called with (node, index from 0), and with `refreshItemThis` as `this`. */
  refreshItem: ((node: Node, index: number) => void) | null = null;
  refreshItemThis: unknown = null;
  /** Extra space at the end of the content; horizontal lists ignore `extraWidth`. */
  extraHeight = 0;
  extraWidth = 0;

  private _totalCount = 0;
  private _dataLsit: unknown[] = [];
  private readonly _items: Node[] = [];
  /** The cell that each node shows. */
  private readonly cells: number[] = [];

  get content(): Node | null {
    return this.scrollView?.content ?? null;
  }

  get items(): readonly Node[] {
    return this._items;
  }

  /** The same array that was passed to `initialize`. */
  get dataLsit(): unknown[] {
    return this._dataLsit;
  }

  override onEnable(): void {
    this.scrollView?.node.on(ScrollEvent.SCROLLING, this.scrollEvent, this);
  }

  override onDisable(): void {
    this.scrollView?.node.off(ScrollEvent.SCROLLING, this.scrollEvent, this);
  }

  /** Shows a list, starting at the top. */
  initialize(list: unknown[] = []): void {
    const { scrollView } = this;
    if (scrollView) {
      scrollView.horizontal = !this.vertical;
      scrollView.vertical = this.vertical;
    }
    this._dataLsit = list;
    this._totalCount = list.length;
    this.resetContentSize();
    scrollView?.scrollToEdge('top left');
    this.aupdate(true);
  }

  /** Call after adding an entry to the list. */
  addItem(): void {
    this._totalCount++;
    this.resetContentSize();
    this.aupdate(true);
  }

  /** Call after removing an entry from the list. */
  removeItem(): void {
    if (this._totalCount <= LEAST) {
      log.error(`can't remove item less than ${LEAST}!`);
      return;
    }
    this._totalCount--;
    this.resetContentSize();
    this.aupdate(true);
  }

  resetContentSize(): void {
    const { content, item, spacingx, spacingy } = this;
    if (!content || !item) return;
    const lines = Math.ceil(this._totalCount / this.slots);
    const [columns, rows] = this.vertical ? [this.slots, lines] : [lines, this.slots];
    content.setSize(
      columns * (item.width + spacingx) - spacingx + (this.vertical ? this.extraWidth : 0),
      rows * (item.height + spacingy) - spacingy + this.extraHeight,
    );
  }

  /** Moves the nodes to the visible cells. With `force`, all of them are refilled. */
  aupdate(force = false): void {
    const { slots, _items: items, cells } = this;
    const lines = Math.ceil(this._totalCount / slots);
    const shown = Math.min(lines, this.window + 1);
    this.keepNodes(shown * slots);
    const first = slots * Math.max(0, Math.min(this.firstLine(), lines - shown));
    for (const [i, node] of items.entries()) {
      const cell = first + ((((i - first) % items.length) + items.length) % items.length);
      if (cell === cells[i] && !force) continue;
      cells[i] = cell;
      this.place(node, cell);
      this.onRefreshItem(node);
    }
  }

  /** Fills a node for the cell it is on; hides it if there is no such entry. */
  onRefreshItem(node: Node): void {
    const index = this.getItemIndex(node.x, node.y);
    node.active = index < this._totalCount;
    if (node.active) this.refreshItem?.call(this.refreshItemThis, node, index);
  }

  /** The cell at a point of the content. */
  getItemIndex(x: number, y: number): number {
    const { content, item, slots } = this;
    if (!content || !item) return -1;
    const right = x + content.anchorX * content.width;
    const down = (1 - content.anchorY) * content.height - y;
    const column = Math.floor(right / (item.width + this.spacingx));
    const row = Math.floor(down / (item.height + this.spacingy));
    return this.vertical ? row * slots + column : column * slots + row;
  }

  /** A node's position in the scroll view's own coordinates. */
  getPositionInView(node: Node): Vec2 {
    const place = node.toWorld(0, 0);
    return this.scrollView?.node.fromWorld(place) ?? place;
  }

  scrollEvent(): void {
    this.aupdate();
  }

  scrollToTop = (seconds?: number): void => this.scrollToEnd('top', seconds);
  scrollToBottom = (seconds?: number): void => this.scrollToEnd('bottom', seconds);
  scrollToLeft = (seconds?: number): void => this.scrollToEnd('left', seconds);
  scrollToRight = (seconds?: number): void => this.scrollToEnd('right', seconds);

  private scrollToEnd(edge: ScrollEdge, seconds = 0.1): void {
    this.scrollView?.scrollToEdge(edge, seconds);
  }

  private get vertical(): boolean {
    return this.dir === ScrollDirEnum.Vertical;
  }

  /** Cells per line. */
  private get slots(): number {
    return Math.max(1, this.vertical ? this.spawncountcol : this.spawncountrow);
  }

  /** Number of visible lines. */
  private get window(): number {
    return this.vertical ? this.spawncountrow : this.spawncountcol;
  }

  private firstLine(): number {
    const { item, scrollView, vertical } = this;
    if (!item || !scrollView) return 0;
    const { x, y } = scrollView.place;
    return Math.floor(
      vertical ? y / (item.height + this.spacingy) : x / (item.width + this.spacingx),
    );
  }

  private keepNodes(count: number): void {
    const { _items: items, content, item } = this;
    for (const node of items.splice(count)) node.destroy();
    while (items.length < count && content && item) {
      const node = copyNode(item);
      content.addChild(node);
      items.push(node);
      this.cells[items.length - 1] = -1;
    }
  }

  private place(node: Node, cell: number): void {
    const { content, item, slots } = this;
    if (!content || !item) return;
    const [line, slot] = [Math.floor(cell / slots), cell % slots];
    const [column, row] = this.vertical ? [slot, line] : [line, slot];
    const right = column * (item.width + this.spacingx) + item.width / 2;
    const down = row * (item.height + this.spacingy) + item.height / 2;
    node.setPosition(
      right - content.anchorX * content.width,
      (1 - content.anchorY) * content.height - down,
    );
  }
}

register({ RecycleGridList });
