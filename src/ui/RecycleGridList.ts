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
} from '../../engine';

export const ScrollDirEnum = { Vertical: 0, Horizon: 1 } as const;
export type ScrollDirEnum = (typeof ScrollDirEnum)[keyof typeof ScrollDirEnum];

/** With fewer entries nothing can be taken away. */
const LEAST = 30;

/**
 * A grid of equal cells that gets along with one line of nodes more than its window shows: those that
 * leave it on one side come back on the other, and `refreshItem` fills them anew.
 */
export class RecycleGridList extends Component {
  static override readonly stored: readonly string[] = [
    ...['item', 'scrollView', 'dir', 'spawncountrow', 'spawncountcol', 'spacingx', 'spacingy'],
  ];

  /** Template of a cell. */
  item: Node | null = null;
  scrollView: ScrollView | null = null;
  dir: ScrollDirEnum = ScrollDirEnum.Vertical;
  /** Rows in the window; in a sideways list the rows of the grid. */
  spawncountrow = 1;
  /** Columns of the grid; in a sideways list the columns in the window. */
  spawncountcol = 5;
  spacingx = 0;
  spacingy = 0;
  /** Called with (node, index from 0), and `refreshItemThis` as `this`. */
  refreshItem: ((node: Node, index: number) => void) | null = null;
  refreshItemThis: unknown = null;
  /** More room at the end of the content; a sideways list has no extra width. */
  extraHeight = 0;
  extraWidth = 0;

  private _totalCount = 0;
  private _dataLsit: unknown[] = [];
  private readonly _items: Node[] = [];
  /** The cell of each node. */
  private readonly cells: number[] = [];

  get content(): Node | null {
    return this.scrollView?.content ?? null;
  }

  get items(): readonly Node[] {
    return this._items;
  }

  /** The very list that `initialize` was given. */
  get dataLsit(): unknown[] {
    return this._dataLsit;
  }

  override onEnable(): void {
    this.scrollView?.node.on(ScrollEvent.SCROLLING, this.scrollEvent, this);
  }

  override onDisable(): void {
    this.scrollView?.node.off(ScrollEvent.SCROLLING, this.scrollEvent, this);
  }

  /** Shows a list from its start. */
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

  /** After an entry was added to the list. */
  addItem(): void {
    this._totalCount++;
    this.resetContentSize();
    this.aupdate(true);
  }

  /** After an entry was taken off the list. */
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

  /** Brings the nodes to the cells in view. With `force` all of them are filled. */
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

  /** Fills a node for the cell on which it lies; one behind the last entry hides. */
  onRefreshItem(node: Node): void {
    const index = this.getItemIndex(node.x, node.y);
    node.active = index < this._totalCount;
    if (node.active) this.refreshItem?.call(this.refreshItemThis, node, index);
  }

  /** The cell that covers a point of the content. */
  getItemIndex(x: number, y: number): number {
    const { content, item, slots } = this;
    if (!content || !item) return -1;
    const right = x + content.anchorX * content.width;
    const down = (1 - content.anchorY) * content.height - y;
    const column = Math.floor(right / (item.width + this.spacingx));
    const row = Math.floor(down / (item.height + this.spacingy));
    return this.vertical ? row * slots + column : column * slots + row;
  }

  /** Where a node lies in the scroll view's own space. */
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

  /** Cells in a line. */
  private get slots(): number {
    return Math.max(1, this.vertical ? this.spawncountcol : this.spawncountrow);
  }

  /** Lines in view. */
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
