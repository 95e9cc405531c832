/**
 * Does two-component vector arithmetic: each method returns a number, a boolean or a new vector
 * and leaves its operands unchanged. The fields stay writable, though, so a shared vector must be
 * cloned before it is edited.
 */
const DEGREES = 180 / Math.PI;

export class Vec2 {
  constructor(
    public x = 0,
    public y = 0,
  ) {}

  clone(): Vec2 {
    return new Vec2(this.x, this.y);
  }

  equals(other: Vec2): boolean {
    return this.x === other.x && this.y === other.y;
  }

  add(other: Vec2): Vec2 {
    return new Vec2(this.x + other.x, this.y + other.y);
  }

  sub(other: Vec2): Vec2 {
    return new Vec2(this.x - other.x, this.y - other.y);
  }

  mul(factor: number): Vec2 {
    return new Vec2(this.x * factor, this.y * factor);
  }

  lerp(to: Vec2, ratio: number): Vec2 {
    return new Vec2(this.x + (to.x - this.x) * ratio, this.y + (to.y - this.y) * ratio);
  }

  dot(other: Vec2): number {
    return this.x * other.x + this.y * other.y;
  }

  /**
   * Positive when `other` lies counter-clockwise from this vector: (1, 0) with (0, 1) gives 1,
   * swapped -1.
   */
  cross(other: Vec2): number {
    return this.x * other.y - this.y * other.x;
  }

  length(): number {
    return Math.hypot(this.x, this.y);
  }

  distance(other: Vec2): number {
    return Math.hypot(this.x - other.x, this.y - other.y);
  }

  normalize(): Vec2 {
    const length = this.length();
    // Without the zero check, 0 * (1 / 0) would make both components NaN.
    return length === 0 ? new Vec2() : this.mul(1 / length);
  }

  /** Rotated counter-clockwise, in degrees. */
  rotate(degrees: number): Vec2 {
    // Dividing by degrees per radian yields radians: 90 becomes π/2, which turns (1, 0) into
    // roughly (0, 1).
    const cos = Math.cos(degrees / DEGREES);
    const sin = Math.sin(degrees / DEGREES);
    return new Vec2(this.x * cos - this.y * sin, this.x * sin + this.y * cos);
  }
}
