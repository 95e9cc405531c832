import { Component, type ComponentClass, isValid, type Node, register } from '../../../engine';
import type { Point } from '../../util/layout/place';

const X = 1;
const Y = 2;

/** `range` holds the minimum and the maximum. */
const clamp = (value: number, range: Point | null) =>
  range ? Math.min(Math.max(value, range.x), range.y) : value;

/** Keeps its node at the position of another one, anywhere in the scene. */
export class FollowNode extends Component {
  static override readonly stored: readonly string[] = ['target', 'offset', 'isRotate', '_mask'];

  target: Node | null = null;
  offset: Point = { x: 0, y: 0 };
  /** Whether to copy the target's angle as well. */
  isRotate = true;
  /** Axes to follow, as bits: 1 = x, 2 = y. */
  protected _mask = X | Y;
  private _limitX: Point | null = null;
  private _limitY: Point | null = null;

  static get(node: Node): FollowNode {
    return node.getComponent(FollowNode) ?? node.addComponent(FollowNode);
  }

  /** With a node, starts following it. With a path, finds a node below this one, as in every component. */
  override bind(target: Node, offset?: Point): void;
  override bind(path: string): Node;
  override bind<T extends Component>(path: string, type: ComponentClass<T>): T;
  override bind(target: Node | string, more?: Point | ComponentClass): unknown {
    if (typeof target === 'string') return super.bind(target, more as ComponentClass);
    this.target = target;
    if (more) this.offset = more as Point;
    this.follow();
    return undefined;
  }

  setMask(mask: number): void {
    this._mask = mask;
  }

  /** Limits the position on an axis to `range.x` to `range.y`. */
  setLimit(axis: number, range: Point | null): void {
    if (axis & X) this._limitX = range;
    else if (axis & Y) this._limitY = range;
  }

  override lateUpdate(): void {
    this.follow();
  }

  override onDestroy(): void {
    this.target = null;
  }

  private follow(): void {
    const { target, node, offset, _mask: mask } = this;
    if (!isValid(target)) return;
    const world = target.toWorld();
    const place = node.parent?.fromWorld(world) ?? world;
    node.setPosition(
      clamp(mask & X ? place.x + offset.x : node.x, this._limitX),
      clamp(mask & Y ? place.y + offset.y : node.y, this._limitY),
    );
    if (this.isRotate) node.angle = target.angle;
  }
}

register({ FollowNode });
