/** More rows than any list has. */
const MOST = 2 ** 30;

/**
 * Heights of many rows: measured where known, estimated otherwise. Every query takes log n steps,
 * and unmeasured rows cost nothing.
 */
export class RowHeights {
  private rows = 0;
  private readonly known = new Map<number, number>();
  /**
   * Partial sums of the differences from the estimate; entry i covers the lowest set bit of i,
   * counting from 1.
   */
  private readonly sums = new Map<number, number>();

  constructor(readonly estimate: number) {}

  get count(): number {
    return this.rows;
  }

  /** Rows that remain keep their heights. */
  set count(value: number) {
    if (value < this.rows) {
      for (const index of [...this.known.keys()]) {
        if (index < value) continue;
        this.set(index, this.estimate);
        this.known.delete(index);
      }
    }
    this.rows = value;
  }

  get(index: number): number {
    return this.known.get(index) ?? this.estimate;
  }

  set(index: number, height: number): void {
    const change = height - this.get(index);
    this.known.set(index, height);
    if (change === 0) return;
    for (let i = index + 1; i <= MOST; i += i & -i) this.sums.set(i, this.sum(i) + change);
  }

  /** Total height of all rows before this one. */
  before(index: number): number {
    let sum = index * this.estimate;
    for (let i = index; i > 0; i -= i & -i) sum += this.sum(i);
    return sum;
  }

  /** The row at this distance from the top of the first one, with a gap after each row. */
  at(distance: number, gap: number): number {
    let index = 0;
    let left = distance;
    for (let step = 2 ** Math.floor(Math.log2(this.rows || 1)); step >= 1; step /= 2) {
      const next = index + step;
      if (next > this.rows) continue;
      const height = this.sum(next) + step * (this.estimate + gap);
      if (height > left) continue;
      index = next;
      left -= height;
    }
    return Math.min(index, Math.max(0, this.rows - 1));
  }

  private sum(entry: number): number {
    return this.sums.get(entry) ?? 0;
  }
}
