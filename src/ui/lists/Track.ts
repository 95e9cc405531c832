/** Cells of equal size along one axis of a content, in the content's own coordinates. */
export class Track {
  private readonly step: number;

  constructor(
    /** Where the content begins, and the direction of the cells from there: 1 or -1. */
    private readonly origin: number,
    private readonly sign: number,
    private readonly padding: number,
    private readonly size: number,
    private readonly spacing: number,
    /** Number of cells that fit. */
    readonly count: number,
  ) {
    this.step = size + spacing;
  }

  /**
   * The range of cells visible between two coordinates, with an exclusive end. If there is only one
   * cell, it is always included.
   */
  between(a: number, b: number): readonly [start: number, end: number] {
    if (this.count === 1) return [0, 1];
    const from = Math.min(this.distance(a), this.distance(b));
    const to = Math.max(this.distance(a), this.distance(b));
    return [
      Math.max(0, Math.floor((from + this.spacing) / this.step)),
      Math.min(this.count, Math.ceil(to / this.step)),
    ];
  }

  /** Position of a node with this anchor in a cell. */
  at(cell: number, anchor: number): number {
    const part = this.sign > 0 ? anchor : 1 - anchor;
    return this.origin + this.sign * (this.padding + cell * this.step + this.size * part);
  }

  private distance(coordinate: number): number {
    return this.sign * (coordinate - this.origin) - this.padding;
  }
}
