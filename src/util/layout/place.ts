import { canvas, type Node, Rect, Vec2 } from '../../../engine';

export interface Point {
  x: number;
  y: number;
}
type Axis = 'x' | 'y';

/** Conversions cause rounding errors; touching edges must still count as inside. */
const SLACK = 0.001;
const LOWER_LEFT = { x: 0, y: 0 };
const UPPER_RIGHT = { x: 1, y: 1 };

const within = (outer: Rect, inner: Rect) =>
  inner.x >= outer.x - SLACK &&
  inner.y >= outer.y - SLACK &&
  inner.right <= outer.right + SLACK &&
  inner.top <= outer.top + SLACK;

/** The box spanned by two corners. */
const span = (from: Point, to: Point) => new Rect(from.x, from.y, to.x - from.x, to.y - from.y);

const clamp = (value: number, a: number, b: number) =>
  Math.min(Math.max(value, Math.min(a, b)), Math.max(a, b));

/** From scene coordinates to those of the node's parent. */
const besideNode = (node: Node, world: Point) => node.parent?.fromWorld(world) ?? world;

/**
 * Creates a function that returns where an edge of `base` is. If a node is to be placed on that
 * edge, its other coordinate stays as it is.
 */
function edge(side: number, axis: Axis) {
  return (base: Node | null, node?: Node | null, anchor?: Point | null): Vec2 => {
    const target = base ?? canvas;
    const middle = { x: target.anchorX, y: target.anchorY };
    const point = place.getAnchorOffset(target, { ...middle, [axis]: side });
    if (!node) return point;
    const found = besideNode(node, target.toWorld(point.x, point.y));
    const result = new Vec2(node.x, node.y);
    result[axis] = found[axis];
    if (!anchor) return result;
    const at = place.getAnchorPos(node, anchor);
    return new Vec2(result.x - (at.x - node.x), result.y - (at.y - node.y));
  };
}

/**
 * Positions of nodes relative to each other. Anchors range from (0, 0), lower left, to (1, 1),
 * upper right.
 */
export const place = {
  /** Measured from the anchor point, in the node's own coordinates. */
  getAnchorOffsetX: (node: Node, x: number) => node.width * (x - node.anchorX),
  getAnchorOffsetY: (node: Node, y: number) => node.height * (y - node.anchorY),
  getAnchorOffset: (node: Node, anchor: Point) =>
    new Vec2(place.getAnchorOffsetX(node, anchor.x), place.getAnchorOffsetY(node, anchor.y)),

  /** In the coordinates of the node's parent. */
  getAnchorPosX: (node: Node, x: number) => node.x + node.scaleX * place.getAnchorOffsetX(node, x),
  getAnchorPosY: (node: Node, y: number) => node.y + node.scaleY * place.getAnchorOffsetY(node, y),
  getAnchorPos: (node: Node, anchor: Point) =>
    new Vec2(place.getAnchorPosX(node, anchor.x), place.getAnchorPosY(node, anchor.y)),

  localToLocal: (from: Node, point: Point, to: Node) =>
    to.fromWorld(from.toWorld(point.x, point.y)),

  /** The anchor that corresponds to a point in the node's own coordinates. */
  lpToAnchor(point: Point, node: Node): Vec2 {
    const origin = place.getAnchorOffset(node, LOWER_LEFT);
    return new Vec2((point.x - origin.x) / node.width, (point.y - origin.y) / node.height);
  },
  wpToAnchor: (point: Point, node: Node) => place.lpToAnchor(node.fromWorld(point), node),

  getRelativeLeft: edge(0, 'x'),
  getRelativeRight: edge(1, 'x'),
  getRelativeTop: edge(1, 'y'),
  getRelativeBottom: edge(0, 'y'),

  /** Places a point of one node on a point of another. */
  setPosRelativeBase(
    node: Node | null | undefined,
    nodeAnchor: Point,
    base: Node | null | undefined,
    baseAnchor: Point,
  ): void {
    if (!node || !base) return;
    const point = place.getAnchorOffset(base, baseAnchor);
    const target = besideNode(node, base.toWorld(point.x, point.y));
    const at = place.getAnchorPos(node, nodeAnchor);
    node.setPosition(target.x - (at.x - node.x), target.y - (at.y - node.y));
  },

  /** Moves a node just far enough to be inside the canvas. */
  keepInCanvas(node: Node): void {
    const corner = (anchor: Point) => {
      const point = place.getAnchorOffset(canvas, anchor);
      return besideNode(node, canvas.toWorld(point.x, point.y));
    };
    const [from, to] = [corner(LOWER_LEFT), corner(UPPER_RIGHT)];
    const [left, right] = [place.getAnchorPosX(node, 0), place.getAnchorPosX(node, 1)];
    const [bottom, top] = [place.getAnchorPosY(node, 0), place.getAnchorPosY(node, 1)];
    node.setPosition(
      clamp(node.x, from.x - (left - node.x), to.x - (right - node.x)),
      clamp(node.y, from.y - (bottom - node.y), to.y - (top - node.y)),
    );
  },

  nodeInCanvas: (node: Node | null | undefined) =>
    node ? place.rectInCanvas(node.worldBox()) : false,
  rectInCanvas: (rect: Rect) => within(canvas.worldBox(), rect),
  nodeCross: (a: Node, b: Node) => a.worldBox().intersects(b.worldBox()),
  pointInNode: (point: Point, node: Node) => node.worldBox().contains(point),

  /** Whether one node is entirely inside another. */
  nodeContain(outer: Node, inner: Node): boolean {
    const corner = (anchor: Point) => {
      const point = place.getAnchorOffset(inner, anchor);
      return besideNode(outer, inner.toWorld(point.x, point.y));
    };
    return within(
      span(place.getAnchorPos(outer, LOWER_LEFT), place.getAnchorPos(outer, UPPER_RIGHT)),
      span(corner(LOWER_LEFT), corner(UPPER_RIGHT)),
    );
  },
};
