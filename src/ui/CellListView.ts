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
} from '../../engine';
import type { Point } from '../util/layout/place';
import { CellPlaces } from './CellPlaces';
import { ListMotion, ListMoveType } from './ListMotion';
import { makeScrollView } from './makeScrollView';

/** A finger that moved no further just before it lifted has tapped. */
const STILL = 0.5;

/** Settings that say where the cells stand. */
const SHAPE = ['renderAllItems', 'row', 'col', 'spaceX', 'spaceY', 'margin', 'horizontal'] as const;

/**
 * A grid of equal cells in a scroll view, of which only those in view exist. `renderHandler` fills a
 * cell: it gets the node and the index of the entry. One entry can be selected, and the list can move by
 * itself. A vertical grid must be wide enough for `col` columns at most; a sideways one has one row.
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
  /** Called with the index of an entry that was selected. */
  cellSelectHandlers: WidgetHandler[] = [];
  /** Called before each step of a list that moves by itself. */
  autoMoveCallbacks: WidgetHandler[] = [];
  /** Keeps at least `row` × `col` cells, though there may be fewer entries. */
  renderAllItems = false;
  row = 1;
  col = 3;
  spaceX = 0;
  spaceY = 0;
  /** Left, top, right, bottom. */
  margin: readonly [number, number, number, number] = [0, 0, 0, 0];
  horizontal = true;
  autoMoveType: ListMoveType = ListMoveType.None;
  /** Units in a step; less than 0 goes back. */
  autoMoveSpeed = 1;
  /** Least milliseconds between two steps. */
  moveInterval = 0;
  /** The viewport takes the size of `row` × `col` cells. */
  autoCalcSize = false;
  childScaleX = 1;
  childScaleY = 1;

  private _renderData: readonly unknown[] | null = null;
  private readonly _cacheNodes: Node[] = [];
  /** By row and column in the window: "0_0" is its first. */
  private readonly _renderItems = new Map<string, Node>();
  private readonly _renderChildAttr = new Map<Node, number>();
  /** Rows and columns in view, each from the first to the one after the last. */
  private rows: readonly [number, number] = [0, 0];
  private columns: readonly [number, number] = [0, 0];
  private _selectIndex = -1;
  /** The choice has been announced: that happens once, however often its cell comes into view. */
  private isAnnounced = false;
  private _dirty = false;
  /** The settings by which the cells stand now. */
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

  /** Shows a list, from its start unless `reset` is off. */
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

  /** -1 selects nothing. Of an entry out of view the handlers hear when it comes into view. */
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

  /** By a viewport, if no amount is given. */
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

  /** `place` gets the cell's own place. */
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

  /** Fills the cell of an entry anew. */
  renderOne(index: number): void {
    const cell = this.getRenderChild(index);
    if (cell && index < this.getDataCount()) this.fill(cell, index);
  }

  getKey(row: number, column: number): string {
    return `${row}_${column}`;
  }

  /** Fits the view and its content to the settings and the list. */
  notifyUpdate(): void {
    if (!this.item || !this.scrollView?.content) return;
    this.calcMaskSize();
    if (!this._renderData && !this.renderAllItems) return;
    this.calcContentSize();
    this._dirty = true;
  }

  /** Draws all cells anew. */
  refreshItem(): void {
    for (const slot of [...this._renderItems.keys()]) this.release(slot);
    this._dirty = true;
  }

  /** Moves a cell to a place in the grid, or tells a point where that is. */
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
      // A last column that isn't full is followed by an empty one.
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

  /** Of an entry out of view when it comes into view. */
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

  /** A cell to be measured: the next one that is shown. */
  getSpareCell(): Node | null {
    const cell = this._getOneCell();
    if (cell) this._cacheNodes.unshift(cell);
    return cell;
  }
}

register({ CellListView });
