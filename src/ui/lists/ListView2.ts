import {
  Component,
  callHandler,
  instantiate,
  type Node,
  NodeEvent,
  type Prefab,
  RowHeights,
  raise,
  register,
  ScrollEvent,
  type ScrollView,
  settle,
  type TweenValues,
  type WidgetHandler,
} from '../../../engine';
import type { Point } from '../../util/layout/place';
import { RowMotion } from './RowMotion';

export const ListPrefabType = {
  /** All items have the size of the prefab. */
  Normal: 0,
  /** For vertical lists: a row is as high as its highest item once filled. */
  Variable: 1,
} as const;

export type ListPrefabType = (typeof ListPrefabType)[keyof typeof ListPrefabType];

/**
 * A list with `column` slots per row, or, if horizontal, `row` slots per column. Only slots in view
 * or next to it have nodes. Handlers get (node, index of the entry + slots per line), so with a
 * single column the index starts at 1. They are also called for the empty slots of the last line,
 * and must hide them.
 */
export class ListView2 extends Component {
  static override readonly stored: readonly string[] = [
    ...['scrollView', 'vertical', '_prefab', 'itemType', 'renderHandler', 'spawnHandler'],
    ...['row', 'column', 'spacingX', 'spacingY', 'margin'],
  ];

  scrollView: ScrollView | null = null;
  vertical = true;
  itemType: ListPrefabType = ListPrefabType.Normal;
  renderHandler: WidgetHandler | null = null;
  /** Called once for each new node. */
  spawnHandler: WidgetHandler | null = null;
  /** Slots per column, for horizontal lists. */
  row = 1;
  /** Slots per row, for vertical lists. */
  column = 1;
  spacingX = 0;
  spacingY = 0;
  /** Left, right, top, bottom. */
  margin = { x: 0, y: 0, z: 0, w: 0 };
  protected _prefab: Prefab | null = null;

  private template: Prefab | null = null;
  private entries = 0;
  private dirty = true;
  /** Size of a slot. */
  private readonly slot = { width: 0, height: 0 };
  private lines = new RowHeights(1);
  private readonly shown = new Map<number, Node[]>();
  private readonly spare: Node[][] = [];
  private readonly motion = new RowMotion();
  private keys: readonly string[] = [];
  /** The target of the last scroll, kept while the content grows: until a drag or a change of the count. */
  private target: { index: number; anchor: Point | null; seconds: number } | null = null;

  get content(): Node | null {
    return this.scrollView?.content ?? null;
  }

  get count(): number {
    return this.entries;
  }

  set count(value: number) {
    this.entries = value;
    this.target = null;
    this.resizeContent();
    this.refreshView();
  }

  get prefab(): Prefab | null {
    return this._prefab;
  }

  /** If the prefab is set to null, the list keeps using the previous one. */
  set prefab(value: Prefab | null) {
    this._prefab = value;
    if (value && this.loaded) this.take(value);
  }

  /** Refills all items in view. */
  refreshView(): void {
    this.dirty = true;
    this.draw();
  }

  /**
   * Shows entries identified by keys, one per line. Rows move along with their entries: a row whose
   * entry has gone leaves, and the others close the gap.
   */
  showKeys(keys: readonly string[], leaving: TweenValues = { opacity: 0 }): void {
    const { motion, shown, spare } = this;
    this.glide(() => {
      const lines = [...shown];
      shown.clear();
      for (const [line, nodes] of lines) {
        const place = keys.indexOf(this.keys[line] ?? '');
        if (place >= 0) shown.set(place, nodes);
        else motion.dismiss(nodes, leaving, () => spare.push(nodes));
      }
      this.keys = keys;
      this.count = keys.length;
    });
  }

  /**
   * Animates rows to their new positions after a change, including a change to the position of the
   * list itself.
   */
  glide(change: () => void): void {
    const { motion, shown } = this;
    motion.note(shown);
    change();
    motion.begin(shown);
    this.placeAll();
  }

  /** The row of an entry set by `showKeys`, if it is in view. */
  rowOf(key: string): Node | undefined {
    return this.shown.get(this.keys.indexOf(key))?.[0];
  }

  addItem(): void {
    this.count++;
  }

  deleteItem(): void {
    this.count--;
  }

  /** Scrolls to the entry that the render handler knows by this index. */
  scrollToIndex(index: number, seconds: number, attenuated = true): void {
    if (!this.loaded || this.slot.height === 0) return;
    this.target = { index, anchor: null, seconds };
    this.scrollView?.scrollToAnchor(this.along(this.getIndexAnchor(index)), seconds, attenuated);
  }

  /** Scrolls to a point of the content, given in fractions from its bottom left. */
  scrollTo(anchor: Point, seconds: number, attenuated = true): void {
    this.target = { index: 0, anchor, seconds };
    this.scrollView?.scrollToAnchor(this.along(anchor), seconds, attenuated);
  }

  getIndexAnchor(index: number): Point {
    const { content, slots, slot, vertical, margin } = this;
    if (!content) return { x: 0, y: 0 };
    const [line, place] = [Math.floor(index / slots) - 1, index % slots];
    const variable = this.itemType === ListPrefabType.Variable;
    const end = this.startOf(line) + this.lines.get(line) + (variable ? slot.height / 2 : 0);
    const right = vertical ? margin.x + place * this.step.x + slot.width : end;
    const down = vertical ? end : margin.z + place * this.step.y + slot.height;
    return { x: right / content.width, y: 1 - down / content.height };
  }

  override onLoad(): void {
    const { scrollView } = this;
    if (scrollView) {
      scrollView.vertical = this.vertical;
      scrollView.horizontal = !this.vertical;
    }
    if (this._prefab) this.take(this._prefab);
  }

  override onEnable(): void {
    this.scrollView?.node.on(ScrollEvent.BEGAN, this.dragged, this);
    this.scrollView?.node.on(ScrollEvent.SCROLLING, this.markDirty, this);
    this.scrollView?.view?.on(NodeEvent.SIZE_CHANGED, this.viewResized, this);
    this.content?.on(NodeEvent.SIZE_CHANGED, this.contentResized, this);
  }

  override onDisable(): void {
    this.scrollView?.node.off(ScrollEvent.BEGAN, this.dragged, this);
    this.scrollView?.node.off(ScrollEvent.SCROLLING, this.markDirty, this);
    this.scrollView?.view?.off(NodeEvent.SIZE_CHANGED, this.viewResized, this);
    this.content?.off(NodeEvent.SIZE_CHANGED, this.contentResized, this);
  }

  override update(dt: number): void {
    this.draw();
    if (this.motion.advance(dt)) this.placeAll();
  }

  private get slots(): number {
    return Math.max(1, this.vertical ? this.column : this.row);
  }

  private get gap(): number {
    return this.vertical ? this.spacingY : this.spacingX;
  }

  private get step(): Point {
    return { x: this.slot.width + this.spacingX, y: this.slot.height + this.spacingY };
  }

  private along({ x, y }: Point): Partial<Point> {
    return this.vertical ? { y } : { x };
  }

  private markDirty(): void {
    this.dirty = true;
  }

  private dragged(): void {
    this.target = null;
    this.dirty = true;
  }

  private viewResized(): void {
    this.dirty = true;
    this.resizeContent();
  }

  private contentResized(): void {
    this.dirty = true;
    const { target } = this;
    if (target?.anchor) this.scrollTo(target.anchor, target.seconds);
    else if (target?.index) this.scrollToIndex(target.index, target.seconds);
  }

  private take(prefab: Prefab): void {
    if (prefab !== this.template) {
      for (const node of [...this.shown.values(), ...this.spare].flat()) node.destroy();
      this.shown.clear();
      this.spare.length = 0;
    }
    this.template = prefab;
    this.measure(prefab);
  }

  private measure(prefab: Prefab): void {
    const sample = instantiate(prefab);
    this.slot.width = sample.width;
    this.slot.height = sample.height;
    sample.destroy();
    this.lines = new RowHeights(Math.max(1, this.vertical ? sample.height : sample.width));
    this.dirty = true;
    this.resizeContent();
  }

  /** Distance of a line from the start of the content. */
  private startOf(line: number): number {
    const before = this.vertical ? this.margin.z : this.margin.x;
    return before + this.lines.before(line) + line * this.gap;
  }

  private resizeContent(): void {
    const { content, lines, margin, vertical } = this;
    const view = this.scrollView?.view;
    if (!this.loaded || !content || !view || this.slot.height === 0) return;
    lines.count = Math.max(0, Math.ceil(this.entries / this.slots));
    const length = this.startOf(lines.count) - this.gap + (vertical ? margin.w : margin.y);
    if (vertical) content.height = Math.max(view.height, length);
    else content.width = Math.max(view.width, length);
  }

  /** The visible lines plus one on each side; the end is exclusive. */
  private findWindow(): [first: number, end: number] {
    const { lines, scrollView, vertical } = this;
    const view = scrollView?.view;
    if (!scrollView || !view) return [0, 0];
    const from = vertical ? scrollView.place.y : scrollView.place.x;
    const to = from + (vertical ? view.height : view.width);
    const first = lines.at(Math.max(0, from - this.startOf(0)), this.gap);
    let end = first;
    while (end < lines.count && this.startOf(end) < to) end++;
    return [Math.max(0, first - 1), Math.min(lines.count, end + 1)];
  }

  private draw(): void {
    const { content, template: prefab, shown } = this;
    if (!this.dirty || !this.loaded || !content || !prefab) return;
    this.dirty = false;
    const [first, end] = this.findWindow();
    for (const [line, nodes] of shown) {
      if (line >= first && line < end) continue;
      for (const node of nodes) node.active = false;
      this.spare.push(nodes);
      shown.delete(line);
    }
    for (let line = first; line < end; line++) {
      const nodes = shown.get(line) ?? this.takeLine(prefab, content);
      shown.set(line, nodes);
      for (const [i, node] of nodes.entries()) {
        this.call(this.renderHandler, node, (line + 1) * this.slots + i);
      }
    }
    if (this.itemType === ListPrefabType.Variable && this.vertical) this.measureLines();
    this.placeAll();
  }

  private placeAll(): void {
    const { content, shown } = this;
    if (!content) return;
    for (const [line, nodes] of shown) {
      for (const [i, node] of nodes.entries()) this.place(node, content, line, i);
    }
  }

  private takeLine(prefab: Prefab, content: Node): Node[] {
    const spare = this.spare.pop();
    for (const node of spare ?? []) node.active = true;
    this.motion.forget(spare ?? []);
    return spare ?? Array.from({ length: this.slots }, () => this.spawn(prefab, content));
  }

  private spawn(prefab: Prefab, content: Node): Node {
    const node = instantiate(prefab);
    this.call(this.spawnHandler, node);
    content.addChild(node);
    return node;
  }

  /** If rows above the view turn out to have a different height, the visible part stays in place. */
  private measureLines(): void {
    const { lines, scrollView, shown } = this;
    settle();
    const top = lines.at(Math.max(0, (scrollView?.place.y ?? 0) - this.startOf(0)), this.gap);
    const before = this.startOf(top);
    for (const [line, nodes] of shown) {
      const height = Math.max(0, ...nodes.map((node) => node.height));
      if (height === lines.get(line)) continue;
      lines.set(line, height);
      this.dirty = true;
    }
    if (!this.dirty) return;
    this.resizeContent();
    if (!this.target) scrollView?.shiftPlace(0, this.startOf(top) - before);
  }

  private place(node: Node, content: Node, line: number, slot: number): void {
    const { vertical, margin, step } = this;
    const right = vertical ? margin.x + slot * step.x : this.startOf(line);
    const down = vertical ? this.startOf(line) : margin.z + slot * step.y;
    node.setPosition(
      right + node.anchorX * node.width - content.anchorX * content.width,
      (1 - content.anchorY) * content.height -
        down -
        (1 - node.anchorY) * node.height +
        this.motion.lagOf(node),
    );
  }

  private call(handler: WidgetHandler | null, ...values: unknown[]): void {
    try {
      if (handler) callHandler(handler, ...values);
    } catch (error) {
      raise(error);
    }
  }
}

register({ ListView2 });
