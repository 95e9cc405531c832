/** Origin at the bottom left. Edges are inclusive. */
export class Rect {
  constructor(
    public x = 0,
    public y = 0,
    public width = 0,
    public height = 0,
  ) {}

  get right(): number {
    return this.x + this.width;
  }

  get top(): number {
    return this.y + this.height;
  }

  contains(point: { x: number; y: number }): boolean {
    return point.x >= this.x && point.x <= this.right && point.y >= this.y && point.y <= this.top;
  }

  /**
   * Rectangles that merely touch count as intersecting: one spanning x 0 to 10 meets one starting
   * at x 10, provided their y ranges overlap or touch too.
   */
  intersects(other: Rect): boolean {
    return (
      this.x <= other.right && other.x <= this.right && this.y <= other.top && other.y <= this.top
    );
  }
}
