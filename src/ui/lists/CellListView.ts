import {
  Component,
  callHandler,
  instantiate,
  type Node,
  type Prefab,
  register,
  type ScrollView,
  type TouchEvent,
  type WidgetHandler,
} from '../../../engine';
import type { Point } from '../../util/layout/place';
import { CellPlaces } from './CellPlaces';
import { ListMotion, ListMoveType } from './ListMotion';
import { makeScrollView } from './makeScrollView';

/** If the finger moved no further than this just before lifting, it was a tap. */
const STILL = 0.5;

/** Settings that affect the positions of the cells. */
const SHAPE = ['renderAllItems', 'row', 'col', 'spaceX', 'spaceY', 'margin', 'horizontal'] as const;

/**
 * A grid of equally sized cells in a scroll view; only the visible ones exist. `renderHandler`
 * fills a cell: it gets the node and the index of the entry. One entry can be selected, and the
 * list can scroll by itself. A vertical grid must be wide enough for `col` columns at most; a
 * horizontal one has one row.
 */
export class CellListView extends Component {
  static override readonly stored: readonly string[] = [
    ...['item', 'scrollView', 'renderHandler', 'cellSelectHandlers', 'autoMoveCallbacks'],
    ...SHAPE,
    ...['autoMoveType', 'autoMoveSpeed', 'moveInterval', 'autoCalcSize'],
    ...['childScaleX', 'childScaleY'],
  ];

  item: Prefab | null = null;
  scrollView: ScrollView | null = null;
  renderHandler: WidgetHandler | null = null;
  /** Called with the index of the entry that was selected. */
  cellSelectHandlers: WidgetHandler[] = [];
  /** Called before each step of a list that scrolls by itself. */
  autoMoveCallbacks: WidgetHandler[] = [];
  /** Keeps at least `row` × `col` cells, even if there are fewer entries. */
  renderAllItems = false;
  row = 1;
  col = 3;
  spaceX = 0;
  spaceY = 0;
  /** Left, top, right, bottom. */
  margin: readonly [number, number, number, number] = [0, 0, 0, 0];
  horizontal = true;
  autoMoveType: ListMoveType = ListMoveType.None;
  /** Units per step; negative values scroll backwards. */
  autoMoveSpeed = 1;
  /** Minimum time between two steps, in ms. */
  moveInterval = 0;
  /** Whether to resize the viewport to `row` × `col` cells. */
  autoCalcSize = false;
  childScaleX = 1;
  childScaleY = 1;

  private _renderData: readonly unknown[] | null = null;
  private readonly _cacheNodes: Node[] = [];
  /** By row and column within the window: "0_0" is the first. */
  private readonly _renderItems = new Map<string, Node>();
  private readonly _renderChildAttr = new Map<Node, number>();
  /** Visible rows and columns, each a range with an exclusive end. */
  private rows: readonly [number, number] = [0, 0];
  private columns: readonly [number, number] = [0, 0];
  private _selectIndex = -1;
  /** Whether the selection has been reported: once only, however often its cell comes into view. */
  private isAnnounced = false;
  private _dirty = false;
  /** The settings that the current positions are based on. */
  private readonly shape = new Map<string, unknown>();
  private readonly motion = new ListMotion(this);
  private readonly places = new CellPlaces(this);

  override onLoad(): void {
    if (this.scrollView) this.scrollView.content?.destroyChildren();
    else this.scrollView = makeScrollView(this.node, this.horizontal);
    this.scrollView.horizontal = this.horizontal;
    this.scrollView.vertical = !this.horizontal;
    this.motion.begin();
  }

  /** Shows a list, scrolled to its start unless `reset` is false. */
  setData(data: readonly unknown[] | null, reset = true): void {
    this._renderData = data;
    this._dirty = true;
    if (reset) {
      if (!this.renderAllItems)
        for (const slot of [...this._renderItems.keys()]) this.release(slot);
      this.reset();
    }
    this.notifyUpdate();
  }

  reset(): void {
    this.setSelect(-1);
    this.motion.reset();
    this.scrollView?.scrollToEdge('top left');
  }

  getData(): readonly unknown[] | null {
    return this._renderData;
  }

  getSubData(index: number): unknown {
    return this._renderData?.[index];
  }

  getDataCount(): number {
    return this._renderData?.length ?? 0;
  }

  getRenderCount(): number {
    return Math.max(this.getDataCount(), this.renderAllItems ? this.row * this.col : 0);
  }

  getSelectIndex(): number {
    return this._selectIndex;
  }

  getSelectItem(): unknown {
    return this.getSubData(this._selectIndex);
  }

  getSelectTarget(): Node | null {
    return this.getRenderChild(this._selectIndex);
  }

  /**
   * -1 clears the selection. If the entry is out of view, the handlers are called when it comes
   * into view.
   */
  setSelect(index: number): void {
    if (index === this._selectIndex) return;
    this._selectIndex = index;
    this.isAnnounced = false;
    this.announce();
  }

  selectNextCell(): void {
    if (this.getDataCount() === 0) return;
    const next = Math.min(this._selectIndex + 1, this.getDataCount() - 1);
    if (next >= this.firstIndex + this.row * this.col) this.nextPage(undefined, false);
    this.setSelect(next);
  }

  selectPreCell(): void {
    if (this.getDataCount() === 0) return;
    const previous = Math.max(0, this._selectIndex - 1);
    if (previous < this.firstIndex) this.prePage(undefined, false);
    this.setSelect(previous);
  }

  /** By one viewport if no amount is given. */
  nextPage(amount?: number, animated = true): void {
    const { scrollView, horizontal } = this;
    if (!scrollView) return;
    const { width, height } = scrollView.node;
    const by = amount ?? (horizontal ? width : height);
    const { x, y } = scrollView.place;
    const place = horizontal ? { x: x + by } : { y: y + by };
    scrollView.scrollTo(place, animated ? scrollView.bounceDuration : 0);
  }

  prePage(amount?: number, animated = true): void {
    const { width = 0, height = 0 } = this.scrollView?.node ?? {};
    this.nextPage(-(amount ?? (this.horizontal ? width : height)), animated);
  }

  /** `place` receives the cell's own position. */
  scrollTo(
    row: number,
    column: number,
    seconds = 0,
    slowDown = true,
    place: Partial<Point> = {},
    dy = 0,
    dx = 0,
  ): void {
    const content = this.scrollView?.content;
    const { x, y } = Object.assign(place, this.places.placeOf(row, column));
    if (!content?.width || !content.height) return;
    const ratio = {
      x: Math.abs((x + dx) / content.width),
      y: Math.abs((y + dy) / content.height),
    };
    this.scrollView?.scrollToRatio(ratio, seconds, slowDown);
  }

  /** The cell that shows an entry, if it is in view. */
  getRenderChild(index: number): Node | null {
    const shown = [...this._renderItems.values()];
    return shown.find((cell) => this._renderChildAttr.get(cell) === index) ?? null;
  }

  /** Refills the cell of an entry. */
  renderOne(index: number): void {
    const cell = this.getRenderChild(index);
    if (cell && index < this.getDataCount()) this.fill(cell, index);
  }

  getKey(row: number, column: number): string {
    return `${row}_${column}`;
  }

  /** Adapts the view and its content to the settings and the list. */
  notifyUpdate(): void {
    if (!this.item || !this.scrollView?.content) return;
    this.calcMaskSize();
    if (!this._renderData && !this.renderAllItems) return;
    this.calcContentSize();
    this._dirty = true;
  }

  /** Redraws all cells. */
  refreshItem(): void {
    for (const slot of [...this._renderItems.keys()]) this.release(slot);
    this._dirty = true;
  }

  /** Sets the position of a cell, or of any point, to a place in the grid. */
  calcRowColOffset(row: number, column: number, target: Point): void {
    const { x, y } = this.places.placeOf(row, column);
    target.x = x;
    target.y = y;
  }

  calcMaskSize(): void {
    const { scrollView, row, col } = this;
    if (!this.autoCalcSize || row <= 0 || col <= 0) return;
    const width = this.places.lengthOf(col, 'x');
    const height = this.places.lengthOf(row, 'y');
    const { content } = scrollView ?? {};
    for (const node of [content, content?.parent, scrollView?.node]) node?.setSize(width, height);
  }

  calcContentSize(): void {
    const content = this.scrollView?.content;
    if (!content) return;
    const count = this.getRenderCount();
    if (this.horizontal) {
      // A partly filled last column is followed by an empty one.
      const columns = Math.ceil(count / this.row) + (count % this.row ? 1 : 0);
      content.width = this.places.lengthOf(columns, 'x');
    } else content.height = this.places.lengthOf(Math.ceil(count / this.col), 'y');
  }

  override update(): void {
    this.motion.step();
  }

  override lateUpdate(): void {
    if (!this.item || !this.scrollView?.view) return;
    if (this.hasNewShape()) this.notifyUpdate();
    const columns = this.places.inView('x');
    const rows = this.places.inView('y');
    const moved = `${rows}|${columns}` !== `${this.rows}|${this.columns}`;
    if (!this._dirty && !moved) return;
    this._dirty = false;
    this.rows = rows;
    this.columns = columns;
    this.render();
  }

  override onDestroy(): void {
    for (const cell of [...this._cacheNodes, ...this._renderItems.values()]) cell.destroy();
  }

  private hasNewShape(): boolean {
    const changed = SHAPE.filter((name) => this.shape.get(name) !== this[name]);
    for (const name of changed) this.shape.set(name, this[name]);
    return changed.length > 0;
  }

  private get firstIndex(): number {
    return this.rows[0] * this.col + this.columns[0];
  }

  private render(): void {
    const { rows, columns } = this;
    const count = this.getRenderCount();
    const left = new Set(this._renderItems.keys());
    for (let row = rows[0]; row < rows[1]; row++) {
      for (let column = columns[0]; column < columns[1]; column++) {
        const slot = this.getKey(row - rows[0], column - columns[0]);
        const place = row * this.col + column;
        const loops = this.autoMoveType === ListMoveType.Loop && count > 0;
        const index = loops ? place % count : place;
        if (index >= count) continue;
        left.delete(slot);
        this.show(slot, index, row, column);
      }
    }
    for (const slot of left) this.release(slot);
    this.announce();
  }

  /** Reports the selection once its entry is in view. */
  private announce(): void {
    if (this.isAnnounced || !this.getSelectTarget()) return;
    this.isAnnounced = true;
    const index = this._selectIndex;
    for (const handler of [...this.cellSelectHandlers]) callHandler(handler, index);
  }

  private show(slot: string, index: number, row: number, column: number): void {
    const cell = this._renderItems.get(slot) ?? this._getOneCell();
    if (!cell) return;
    this._renderItems.set(slot, cell);
    cell.name = slot;
    cell.setScale(this.childScaleX, this.childScaleY);
    if (!this.fill(cell, index) && !this.renderAllItems) {
      this.release(slot);
      return;
    }
    this._renderChildAttr.set(cell, index);
    cell.onTouch('end', this.tapped, this);
    const content = this.scrollView?.content;
    if (content && cell.parent !== content) content.addChild(cell);
    this.calcRowColOffset(row, column, cell);
  }

  private fill(cell: Node, index: number): boolean {
    if (this.renderHandler) callHandler(this.renderHandler, cell, index);
    return this.renderHandler !== null;
  }

  private release(slot: string): void {
    const cell = this._renderItems.get(slot);
    if (!cell) return;
    this._renderItems.delete(slot);
    this._renderChildAttr.delete(cell);
    cell.detach();
    this._cacheNodes.push(cell);
  }

  private tapped({ touch, currentTarget }: TouchEvent): void {
    const { x, y } = touch.delta;
    const index = this._renderChildAttr.get(currentTarget);
    if (index !== undefined && Math.abs(x) < STILL && Math.abs(y) < STILL) this.setSelect(index);
  }

  private _getOneCell(): Node | null {
    return this._cacheNodes.shift() ?? (this.item && instantiate(this.item));
  }

  /** The next cell to be shown, for measuring. */
  getSpareCell(): Node | null {
    const cell = this._getOneCell();
    if (cell) this._cacheNodes.unshift(cell);
    return cell;
  }
}

register({ CellListView });
