/*
 * Holds a node's position, scale, angle, size and anchor, and converts between its local
 * coordinates and those of the scene. Setters of paired values such as x and y share one method,
 * which ignores unchanged values, stores the new ones and then reports `Change` bits through
 * `mark`. Position and size changes are also emitted as events, after the fields are written, so
 * listeners read the new values. Scene coordinates aren't cached here: `worldMatrix` walks up the
 * parents on each call, and the point and box conversions build on it.
 */
import type { Emitter } from '../core/Emitter';
import { EngineObject } from '../core/EngineObject';
import { Matrix } from '../math/Matrix';
import { Rect } from '../math/Rect';
import { Vec2 } from '../math/Vec2';
import { Change } from './changes';
import type { Node } from './Node';

export const NodeEvent = {
  SIZE_CHANGED: 'size changed',
  POSITION_CHANGED: 'position changed',
} as const;

const matrix = new Matrix();
/**
 * Scratch for one ancestor at a time. It must be separate from `matrix`, which holds the product
 * so far.
 */
const parentMatrix = new Matrix();

/** Position and size of a node, relative to its parent and in the scene. Origin at the anchor, y up. */
export abstract class Transform extends EngineObject {
  protected _parent: Node | null = null;
  protected events: Emitter | null = null;

  private _x = 0;
  private _y = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private _angle = 0;
  private _width = 0;
  private _height = 0;
  /**
   * Fraction of the size at which the origin lies: 0 is the left or bottom edge, 1 the right or
   * top one.
   */
  private _anchorX = 0.5;
  private _anchorY = 0.5;

  /** Reports a change, as `Change` bits. */
  abstract mark(change: number): void;

  get x(): number {
    return this._x;
  }

  set x(value: number) {
    this.setPosition(value, this._y);
  }

  get y(): number {
    return this._y;
  }

  set y(value: number) {
    this.setPosition(this._x, value);
  }

  /**
   * A new vector each time: changing its fields doesn't move the node, assigning `position` does.
   */
  get position(): Vec2 {
    return new Vec2(this._x, this._y);
  }

  set position(value: { x: number; y: number }) {
    this.setPosition(value.x, value.y);
  }

  setPosition(x: number, y: number): void {
    if (x === this._x && y === this._y) return;
    this._x = x;
    this._y = y;
    this.mark(Change.TRANSFORM);
    this.events?.emit(NodeEvent.POSITION_CHANGED, this);
  }

  get scaleX(): number {
    return this._scaleX;
  }

  set scaleX(value: number) {
    this.setScale(value, this._scaleY);
  }

  get scaleY(): number {
    return this._scaleY;
  }

  set scaleY(value: number) {
    this.setScale(this._scaleX, value);
  }

  /** Sets both scales; reads the horizontal one. */
  get scale(): number {
    return this._scaleX;
  }

  set scale(value: number) {
    this.setScale(value, value);
  }

  setScale(x: number, y = x): void {
    if (x === this._scaleX && y === this._scaleY) return;
    this._scaleX = x;
    this._scaleY = y;
    this.mark(Change.TRANSFORM);
  }

  /** Degrees, counter-clockwise. */
  get angle(): number {
    return this._angle;
  }

  set angle(value: number) {
    if (value === this._angle) return;
    this._angle = value;
    this.mark(Change.TRANSFORM);
  }

  get width(): number {
    return this._width;
  }

  set width(value: number) {
    this.setSize(value, this._height);
  }

  get height(): number {
    return this._height;
  }

  set height(value: number) {
    this.setSize(this._width, value);
  }

  setSize(width: number, height: number): void {
    if (width === this._width && height === this._height) return;
    this._width = width;
    this._height = height;
    this.mark(Change.SIZE);
    this.events?.emit(NodeEvent.SIZE_CHANGED, this);
  }

  get anchorX(): number {
    return this._anchorX;
  }

  get anchorY(): number {
    return this._anchorY;
  }

  /**
   * Shifts the rectangle around the origin while the position stays. It is marked like a size
   * change because the edges move, but `SIZE_CHANGED` isn't emitted, as width and height are the
   * same.
   */
  setAnchor(x: number, y = x): void {
    if (x === this._anchorX && y === this._anchorY) return;
    this._anchorX = x;
    this._anchorY = y;
    this.mark(Change.SIZE);
  }

  /** From local to scene coordinates. The returned matrix is shared: read it before the next call. */
  worldMatrix(out = matrix): Matrix {
    out.set(this._x, this._y, this._scaleX, this._scaleY, this._angle);
    // Goes from the parent up to the root, so each ancestor applies after those below it. With x =
    // 10 in a parent at x = 100 with scale 2, the local origin lands at 100 + 2 * 10 = 120.
    for (let node = this._parent; node; node = node._parent) {
      out.prepend(parentMatrix.set(node._x, node._y, node._scaleX, node._scaleY, node._angle));
    }
    return out;
  }

  toWorld(x = 0, y = 0): Vec2 {
    return this.worldMatrix().apply(x, y);
  }

  fromWorld(point: { x: number; y: number }): Vec2 {
    return this.worldMatrix().applyInverse(point.x, point.y);
  }

  /** Bounds of the node's own rectangle in the scene, excluding its children. */
  worldBox(): Rect {
    const left = -this._anchorX * this._width;
    const bottom = -this._anchorY * this._height;
    const m = this.worldMatrix();
    const origin = m.apply(left, bottom);
    // The two edges leaving the origin corner, as scene vectors. Negative parts pull the box's
    // lower left corner back, and the absolute parts add up to its size: 100 x 50 turned by 90
    // degrees gives a box of about 50 x 100.
    const ax = m.a * this._width;
    const ay = m.b * this._width;
    const bx = m.c * this._height;
    const by = m.d * this._height;
    return new Rect(
      origin.x + Math.min(0, ax) + Math.min(0, bx),
      origin.y + Math.min(0, ay) + Math.min(0, by),
      Math.abs(ax) + Math.abs(bx),
      Math.abs(ay) + Math.abs(by),
    );
  }

  /** Whether a point in local coordinates is inside the node's rectangle, edges included. */
  containsLocal(x: number, y: number): boolean {
    const left = -this._anchorX * this._width;
    const bottom = -this._anchorY * this._height;
    return x >= left && x <= left + this._width && y >= bottom && y <= bottom + this._height;
  }
}
