import { Vec2 } from './Vec2';

const RADIANS = Math.PI / 180;

/** x' = a x + c y + tx, y' = b x + d y + ty */
export class Matrix {
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  tx = 0;
  ty = 0;

  set(x: number, y: number, scaleX: number, scaleY: number, degrees: number): this {
    const cos = degrees === 0 ? 1 : Math.cos(degrees * RADIANS);
    const sin = degrees === 0 ? 0 : Math.sin(degrees * RADIANS);
    this.a = cos * scaleX;
    this.b = sin * scaleX;
    this.c = -sin * scaleY;
    this.d = cos * scaleY;
    this.tx = x;
    this.ty = y;
    return this;
  }

  /** Sets this to parent × this. */
  prepend(parent: Matrix): this {
    const { a, b, c, d, tx, ty } = this;
    this.a = parent.a * a + parent.c * b;
    this.b = parent.b * a + parent.d * b;
    this.c = parent.a * c + parent.c * d;
    this.d = parent.b * c + parent.d * d;
    this.tx = parent.a * tx + parent.c * ty + parent.tx;
    this.ty = parent.b * tx + parent.d * ty + parent.ty;
    return this;
  }

  apply(x: number, y: number): Vec2 {
    return new Vec2(this.a * x + this.c * y + this.tx, this.b * x + this.d * y + this.ty);
  }

  /** The point that this matrix maps to (x, y); the origin if the matrix can't be inverted. */
  applyInverse(x: number, y: number): Vec2 {
    const det = this.a * this.d - this.b * this.c;
    if (det === 0) return new Vec2();
    const dx = x - this.tx;
    const dy = y - this.ty;
    return new Vec2((this.d * dx - this.c * dy) / det, (this.a * dy - this.b * dx) / det);
  }

  get flat(): boolean {
    return this.a * this.d - this.b * this.c === 0;
  }
}
