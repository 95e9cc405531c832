import { EngineEvent, engineEvents } from '../core/Emitter';
import { register } from '../core/registry';
import type { WidgetHandler } from '../prefab/handler';
import { instantiate } from '../prefab/instantiate';
import type { Prefab } from '../prefab/Prefab';
import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';
import { settle } from '../scene/settle';
import { NodeEvent } from '../scene/Transform';
import { callGuarded } from './handlers';
import { ListItem } from './ListItem';
import { RowHeights } from './RowHeights';
import { ScrollView } from './ScrollView';
import { ScrollEvent } from './scrollEvents';

/** Maximum number of passes, as newly measured rows may bring others into view. */
const ROUNDS = 8;

/**
 * A long vertical list in the scroll view on its node. Only the visible rows exist; each has its
 * own height, measured once it has been filled and again whenever it changes.
 */
export class VirtualList extends Component {
  static override readonly stored: readonly string[] = [
    '_prefab',
    'renderHandler',
    '_paddingTop',
    '_paddingBottom',
    '_spacing',
    '_scrollView',
  ];

  /** Called with (row node, index from 0, data) to fill a row. */
  renderHandler: WidgetHandler | null = null;
  protected _prefab: Prefab | null = null;
  protected _paddingTop = 0;
  protected _paddingBottom = 0;
  protected _spacing = 0;
  protected _scrollView: ScrollView | null = null;
  private count = 0;
  private heights: RowHeights | null = null;
  /** The visible rows, starting at index `first`. */
  private rows: Node[] = [];
  private first = 0;
  private readonly spare: Node[] = [];
  private dirty = true;
  private fillAll = true;
  private laying = false;
  /** Target row of the last scroll. `goal` is its position, corrected as rows are measured. */
  private aim = -1;
  private readonly goal = { y: 0 };

  /** Defaults to the nearest one on this node or its ancestors. */
  get scrollView(): ScrollView | null {
    this._scrollView ??= this.node.getComponentInParent(ScrollView);
    return this._scrollView;
  }

  get prefab(): Prefab | null {
    return this._prefab;
  }

  /** Template for the rows; setting another one replaces them all. */
  set prefab(value: Prefab | null) {
    if (value === this._prefab) return;
    this._prefab = value;
    for (const row of [...this.rows, ...this.spare]) row.destroy();
    this.rows = [];
    this.spare.length = 0;
    this.heights = null;
    this.refresh();
  }

  get numItems(): number {
    return this.count;
  }

  /** Refills the visible rows, even if the number hasn't changed. The scroll position is kept. */
  set numItems(value: number) {
    this.count = Math.max(0, Math.floor(value) || 0);
    this.refresh();
  }

  /** Scrolls a row to the top, as far as the list allows. An index out of range means the nearest row. */
  scrollTo(index: number, seconds = 0.5): void {
    const { scrollView } = this;
    if (!scrollView || this.count === 0) return;
    this.layOut();
    this.aim = Math.min(Math.max(0, index), this.count - 1);
    this.goal.y = this.restPlace(this.aim);
    // Until the first rows have been measured, there is no position to jump to.
    scrollView.scrollTo(this.goal, this.heights ? seconds : Math.max(seconds, 0.001));
    if (seconds > 0 || !this.heights) return;
    // Rows shown for the first time may not have the estimated height.
    for (let round = 0; round < ROUNDS && this.dirty; round++) {
      this.layOut();
      scrollView.scrollTo(this.goal);
    }
  }

  override onLoad(): void {
    engineEvents.on(EngineEvent.AFTER_UPDATE, this.afterUpdate, this);
  }

  override onEnable(): void {
    this.layOut();
  }

  private markDirty(): void {
    this.dirty = true;
  }

  private afterUpdate(): void {
    if (this.dirty && this.running) this.layOut();
  }

  private refresh(): void {
    this.dirty = true;
    this.fillAll = true;
    this.layOut();
  }

  /** Distance of a row from the top of the content. */
  private top(index: number): number {
    return this._paddingTop + this.restPlace(index);
  }

  /** The place at which a row is at the top, below the padding. */
  private restPlace(index: number): number {
    return (this.heights?.before(index) ?? 0) + index * this._spacing;
  }

  private layOut(): void {
    if (!this.dirty || !this.running || this.laying) return;
    const { scrollView, _prefab: prefab } = this;
    const content = scrollView?.content;
    const view = scrollView?.view;
    if (!prefab || !content || !view) return;
    // Registering the same listener again has no effect.
    scrollView.node.on(ScrollEvent.SCROLLING, this.markDirty, this);
    view.on(NodeEvent.SIZE_CHANGED, this.markDirty, this);
    this.laying = true;
    try {
      this.heights ??= new RowHeights(Math.max(1, this.newRow(prefab, content).height));
      for (let round = 0; round < ROUNDS && this.dirty; round++) {
        this.dirty = false;
        this.showRows(this.heights, scrollView, prefab, content, view.height);
      }
      for (const row of this.spare) row.active = false;
    } finally {
      this.laying = false;
    }
  }

  private showRows(
    heights: RowHeights,
    scrollView: ScrollView,
    prefab: Prefab,
    content: Node,
    viewHeight: number,
  ): void {
    heights.count = this.count;
    const { y } = scrollView.place;
    const start = heights.at(Math.max(0, y - this._paddingTop), this._spacing);
    let end = start;
    while (end < this.count && this.top(end) < y + viewHeight) end++;
    this.dropRows(start, end);
    const kept = this.rows.length > 0 ? this.first : start;
    const keptTop = this.top(kept);
    this.addRows(start, end, prefab, content);
    this.measureRows(heights);
    // Keeps what was visible in place.
    const shift = this.top(kept) - keptTop;
    if (shift < 0) scrollView.shiftPlace(0, shift);
    const last = this.count - 1;
    content.height =
      this._paddingBottom + (last < 0 ? this._paddingTop : this.top(last) + heights.get(last));
    if (shift > 0) scrollView.shiftPlace(0, shift);
    if (this.aim >= 0) this.goal.y = this.restPlace(Math.min(this.aim, Math.max(0, last)));
    this.placeRows(heights, content);
  }

  private dropRows(start: number, end: number): void {
    const { rows, spare } = this;
    while (rows.length > 0 && this.first < start) {
      spare.push(rows.shift() as Node);
      this.first++;
    }
    while (rows.length > 0 && this.first + rows.length > end) spare.push(rows.pop() as Node);
    if (rows.length === 0) this.first = start;
  }

  private addRows(start: number, end: number, prefab: Prefab, content: Node): void {
    const { rows, spare } = this;
    if (this.fillAll) for (const [i, row] of rows.entries()) this.fill(row, this.first + i);
    this.fillAll = false;
    while (this.first > start) {
      if (spare.length === 0) this.newRow(prefab, content);
      rows.unshift(spare.pop() as Node);
      this.fill(rows[0] as Node, --this.first);
    }
    while (this.first + rows.length < end) {
      if (spare.length === 0) this.newRow(prefab, content);
      const row = spare.pop() as Node;
      rows.push(row);
      this.fill(row, this.first + rows.length - 1);
    }
  }

  private newRow(prefab: Prefab, content: Node): Node {
    const row = instantiate(prefab);
    row.active = false;
    row.on(NodeEvent.SIZE_CHANGED, this.rowResized, this);
    content.addChild(row);
    this.spare.push(row);
    return row;
  }

  private rowResized(): void {
    if (!this.laying) this.dirty = true;
  }

  private fill(row: Node, index: number): void {
    row.active = true;
    const item = row.getComponent(ListItem);
    if (item) item.index = index;
    if (this.renderHandler) callGuarded(this.renderHandler, row, index);
  }

  private measureRows(heights: RowHeights): void {
    settle();
    for (let i = 0; i < this.rows.length; i++) {
      const height = Math.max(1, (this.rows[i] as Node).height);
      if (height === heights.get(this.first + i)) continue;
      heights.set(this.first + i, height);
      this.dirty = true;
    }
  }

  private placeRows(heights: RowHeights, content: Node): void {
    const ceiling = (1 - content.anchorY) * content.height;
    const middle = (0.5 - content.anchorX) * content.width;
    for (let i = 0; i < this.rows.length; i++) {
      const row = this.rows[i] as Node;
      const bottom = this.top(this.first + i) + heights.get(this.first + i);
      row.setPosition(
        middle + (row.anchorX - 0.5) * row.width,
        ceiling - bottom + row.anchorY * row.height,
      );
    }
  }
}

register({ VirtualList });
