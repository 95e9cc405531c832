export interface Slot {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

interface Shelf {
  readonly y: number;
  readonly height: number;
  /** Free intervals from left to right, never adjacent. */
  free: { x: number; width: number }[];
}

/**
 * While there is room for a new shelf, boxes aren't put on shelves higher than this many times
 * their own height.
 */
const WASTE = 1.5;

/** Allocates boxes on a page and frees them again. */
export class Shelves {
  private readonly shelves: Shelf[] = [];
  private used = 0;

  constructor(
    private readonly width: number,
    private readonly height: number,
  ) {}

  /** Share of the page that is in use, 0 to 1. */
  get load(): number {
    return this.used / (this.width * this.height);
  }

  take(width: number, height: number): Slot | null {
    const slot = this.takeFrom(width, height, height * WASTE) ?? this.takeNew(width, height);
    return slot ?? this.takeFrom(width, height, this.height);
  }

  giveBack({ x, y, width, height }: Slot): void {
    const shelf = this.shelves.find((known) => known.y === y);
    if (!shelf) return;
    this.used -= width * height;
    const free = [...shelf.free, { x, width }].sort((a, b) => a.x - b.x);
    shelf.free = [];
    for (const stretch of free) {
      const last = shelf.free.at(-1);
      if (last && last.x + last.width === stretch.x) last.width += stretch.width;
      else shelf.free.push(stretch);
    }
    while (this.shelves.at(-1)?.free[0]?.width === this.width) this.shelves.pop();
  }

  private takeFrom(width: number, height: number, highest: number): Slot | null {
    for (const shelf of this.shelves) {
      if (shelf.height < height || shelf.height > highest) continue;
      const index = shelf.free.findIndex((stretch) => stretch.width >= width);
      const stretch = shelf.free[index];
      if (!stretch) continue;
      const { x } = stretch;
      stretch.x += width;
      stretch.width -= width;
      if (stretch.width === 0) shelf.free.splice(index, 1);
      this.used += width * height;
      return { x, y: shelf.y, width, height };
    }
    return null;
  }

  private takeNew(width: number, height: number): Slot | null {
    const last = this.shelves.at(-1);
    const y = last ? last.y + last.height : 0;
    if (y + height > this.height || width > this.width) return null;
    this.shelves.push({ y, height, free: [{ x: 0, width: this.width }] });
    return this.takeFrom(width, height, height);
  }
}
