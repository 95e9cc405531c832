/*
 * Converts between the indexes of a list's entries, their rows and columns, and positions in a
 * content node. The constructor computes one track per axis from the content's size at that
 * moment, so a grid built before a resize keeps its old positions. A window, taken from the whole
 * content or from what a view shows, then tells which entries are needed, and each can be placed
 * by its index.
 */
import type { DirectionX, DirectionY, LayoutAxis, LayoutType, Node, Size } from '../../../engine';
import { Track } from './Track';

export interface GridSettings {
  readonly type: LayoutType;
  readonly startAxis: LayoutAxis;
  readonly verticalDirection: DirectionY;
  readonly horizontalDirection: DirectionX;
  readonly paddingLeft: number;
  readonly paddingRight: number;
  readonly paddingTop: number;
  readonly paddingBottom: number;
  readonly spacingX: number;
  readonly spacingY: number;
}

/** A range of rows and one of columns, each with an exclusive end. */
export interface CellWindow {
  readonly rows: readonly [start: number, end: number];
  readonly columns: readonly [start: number, end: number];
}

/** At least one: otherwise a content that grows with its items would never end. */
const fitting = (room: number, size: number, spacing: number) =>
  Math.max(1, Math.floor((room + spacing) / (size + spacing)));

/** Positions of a list's entries in its content, for the content's current size. */
export class CellGrid {
  private readonly across: Track;
  private readonly down: Track;
  /** Whether entries fill rows first; otherwise columns. */
  private readonly byRows: boolean;

  constructor(
    private readonly list: GridSettings,
    private readonly content: Node,
    private readonly item: Size,
  ) {
    const { type, paddingLeft, paddingRight, paddingTop, paddingBottom, spacingX, spacingY } = list;
    const { width, height, anchorX, anchorY } = content;
    const right = list.horizontalDirection === 'right';
    const up = list.verticalDirection === 'up';
    // A column list fills rows of one entry each and a row list fills columns of one, so the index
    // arithmetic needs no special case for them.
    this.byRows = type === 'column' || (type === 'grid' && list.startAxis === 'row');
    // The origin is the edge where the first column starts, relative to the content's anchor: with
    // width 600 and anchor 0.5, it is -300 going right and 300 going left.
    this.across = new Track(
      ((right ? 0 : 1) - anchorX) * width,
      right ? 1 : -1,
      right ? paddingLeft : paddingRight,
      item.width,
      spacingX,
      type === 'column' ? 1 : fitting(width - paddingLeft - paddingRight, item.width, spacingX),
    );
    this.down = new Track(
      ((up ? 0 : 1) - anchorY) * height,
      up ? 1 : -1,
      up ? paddingBottom : paddingTop,
      item.height,
      spacingY,
      type === 'row' ? 1 : fitting(height - paddingTop - paddingBottom, item.height, spacingY),
    );
  }

  /** Sizes the content for this many entries. */
  resizeContent(count: number): void {
    const { list, item, content, byRows } = this;
    // Seven entries at three per row need three lines. With items 100 high and a spacing of 10,
    // the inner height is 3 × 110 - 10 = 320, as no gap follows the last line.
    const lines = Math.ceil(count / (byRows ? this.across : this.down).count);
    if (byRows) {
      const inner = lines * (item.height + list.spacingY) - list.spacingY;
      content.height = list.paddingTop + inner + list.paddingBottom;
    } else {
      const inner = lines * (item.width + list.spacingX) - list.spacingX;
      content.width = list.paddingLeft + inner + list.paddingRight;
    }
  }

  /** Resizes an outer content so that it reaches to the end of the list's own. */
  stretch(outer: Node): void {
    const { list, content, byRows } = this;
    const { anchorX, anchorY, width, height } = content;
    const right = list.horizontalDirection === 'right' ? 1 : 0;
    const up = list.verticalDirection === 'up' ? 1 : 0;
    const end = outer.fromWorld(
      content.toWorld((right - anchorX) * width, (up - anchorY) * height),
    );
    // Measuring from the outer content's own starting edge includes whatever lies before the list.
    // The outer content can grow here but never shrinks.
    const startX = (1 - right - outer.anchorX) * outer.width;
    const startY = (1 - up - outer.anchorY) * outer.height;
    if (byRows) outer.height = Math.max(outer.height, Math.abs(end.y - startY));
    else outer.width = Math.max(outer.width, Math.abs(end.x - startX));
  }

  all(): CellWindow {
    return { rows: [0, this.down.count], columns: [0, this.across.count] };
  }

  /** The cells visible through a node. */
  seenThrough(view: Node): CellWindow {
    const left = -view.anchorX * view.width;
    const bottom = -view.anchorY * view.height;
    const low = this.content.fromWorld(view.toWorld(left, bottom));
    const high = this.content.fromWorld(view.toWorld(left + view.width, bottom + view.height));
    return {
      rows: this.down.between(low.y, high.y),
      columns: this.across.between(low.x, high.x),
    };
  }

  contains({ rows, columns }: CellWindow, index: number): boolean {
    const { count } = this.byRows ? this.across : this.down;
    const [line, place] = [Math.floor(index / count), index % count];
    const [row, column] = this.byRows ? [line, place] : [place, line];
    return row >= rows[0] && row < rows[1] && column >= columns[0] && column < columns[1];
  }

  /** The n-th entry in a window, or -1 past the last. Entries increase with n. */
  entryIn({ rows, columns }: CellWindow, n: number): number {
    const [high, wide] = [rows[1] - rows[0], columns[1] - columns[0]];
    // Each span is tested by itself, because two negative ones would have a positive product. The
    // index returned may still lie beyond the list's last entry: the grid doesn't store their
    // number.
    if (high <= 0 || wide <= 0 || n >= high * wide) return -1;
    // With five columns in all, a window of rows 2 to 4 and columns 1 to 3 turns n = 3 into (2 +
    // 1) × 5 + 1 + 1 = 17.
    if (this.byRows)
      return (rows[0] + Math.floor(n / wide)) * this.across.count + columns[0] + (n % wide);
    return (columns[0] + Math.floor(n / high)) * this.down.count + rows[0] + (n % high);
  }

  place(node: Node, index: number): void {
    const { count } = this.byRows ? this.across : this.down;
    const [line, place] = [Math.floor(index / count), index % count];
    const { type } = this.list;
    // A single column or row stays at 0 on its cross axis, whatever the padding there.
    node.setPosition(
      type === 'column' ? 0 : this.across.at(this.byRows ? place : line, node.anchorX),
      type === 'row' ? 0 : this.down.at(this.byRows ? line : place, node.anchorY),
    );
  }
}
