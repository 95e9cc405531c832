/** Heights of many rows: those measured so far, an estimate for the others. Every question takes log n steps. */
export class RowHeights {
  private known: (number | undefined)[] = [];
  /** Sums of what rows are higher than the estimate; entry i covers the lowest set bit of i, from 1. */
  private sums: number[] = [0];

  constructor(readonly estimate: number) {}

  get count(): number {
    return this.known.length;
  }

  /** Rows that stay keep their heights. */
  set count(value: number) {
    if (value === this.known.length) return;
    const { known } = this;
    this.known = Array.from({ length: value }, (_, i) => known[i]);
    this.sums = new Array<number>(value + 1).fill(0);
    for (let i = 1; i <= value; i++) {
      this.sums[i] = (this.sums[i] as number) + this.extra(i - 1);
      const next = i + (i & -i);
      if (next <= value) this.sums[next] = (this.sums[next] as number) + (this.sums[i] as number);
    }
  }

  get(index: number): number {
    return this.known[index] ?? this.estimate;
  }

  set(index: number, height: number): void {
    const change = height - this.get(index);
    this.known[index] = height;
    if (change === 0) return;
    for (let i = index + 1; i < this.sums.length; i += i & -i) {
      this.sums[i] = (this.sums[i] as number) + change;
    }
  }

  /** Height of all rows before this one. */
  before(index: number): number {
    let sum = index * this.estimate;
    for (let i = index; i > 0; i -= i & -i) sum += this.sums[i] as number;
    return sum;
  }

  /** The row that covers this distance from the top of the first, each followed by a gap. */
  at(distance: number, gap: number): number {
    let index = 0;
    let left = distance;
    for (let step = 2 ** Math.floor(Math.log2(this.count || 1)); step >= 1; step /= 2) {
      const next = index + step;
      if (next > this.count) continue;
      const height = (this.sums[next] as number) + step * (this.estimate + gap);
      if (height > left) continue;
      index = next;
      left -= height;
    }
    return Math.min(index, Math.max(0, this.count - 1));
  }

  private extra(index: number): number {
    return this.get(index) - this.estimate;
  }
}
