import type { Point } from '../../util/layout/place';
import type { CellListView } from './CellListView';

type Axis = 'x' | 'y';

/** Positions of a list's cells. All have the size of the next spare one. */
export class CellPlaces {
  constructor(private readonly list: CellListView) {}

  /** Length of this many cells, including gaps and margins. */
  lengthOf(count: number, axis: Axis): number {
    const [left, top, right, bottom] = this.list.margin;
    const margins = axis === 'x' ? left + right : top + bottom;
    return count * this.pitch(axis) - this.gap(axis) + margins;
  }

  /** Position of a cell's anchor point in the content. */
  placeOf(row: number, column: number): Point {
    const { list } = this;
    const content = list.scrollView?.content;
    const cell = list.getSpareCell();
    if (!content || !cell) return { x: 0, y: 0 };
    const [left, top] = list.margin;
    const start = left - content.width * content.anchorX;
    const upper = list.horizontal ? content.height * content.anchorY : 0;
    return {
      x: start + this.sizeOf('x') * cell.anchorX + column * this.pitch('x'),
      y: upper - top - this.sizeOf('y') * cell.anchorY - row * this.pitch('y'),
    };
  }

  /** The visible range of rows or columns, with an exclusive end. */
  inView(axis: Axis): readonly [number, number] {
    const { margin, scrollView } = this.list;
    const view = scrollView?.view;
    const pitch = this.pitch(axis);
    if (!view || pitch <= 0) return [0, 0];
    const [left, top, right, bottom] = margin;
    const length = axis === 'x' ? view.width - left - right : view.height - top - bottom;
    const from = scrollView.place[axis];
    return [Math.max(0, Math.floor(from / pitch)), Math.ceil((length + from) / pitch)];
  }

  private sizeOf(axis: Axis): number {
    const { list } = this;
    const cell = list.getSpareCell();
    if (!cell) return 0;
    return axis === 'x' ? cell.width * list.childScaleX : cell.height * list.childScaleY;
  }

  private gap(axis: Axis): number {
    return axis === 'x' ? this.list.spaceX : this.list.spaceY;
  }

  private pitch(axis: Axis): number {
    return this.sizeOf(axis) + this.gap(axis);
  }
}
