import { isValid, Label, log, Node, type Vec2 } from '../../engine';

/** The quadrants of a node; y points up. */
export enum QuadTreeEnum {
  /** Not entirely within one quadrant. */
  COMMON = -1,
  FIRST = 0,
  SECOND = 1,
  THIRD = 2,
  FOUR = 3,
}

export interface QuadObject {
  x: number;
  y: number;
  width: number;
  height: number;
  anchorX?: number;
  anchorY?: number;
  /** Excluded from `getNearstCells`. */
  isFixed?(): boolean;
  /** Squared distance to a point. */
  distanceSqrt?(point: Vec2): number;
  checkInCell?(first: unknown, second: unknown): boolean;
  print?(indentation: string): void;
}

/** A region, given by its centre and full size. */
interface QuadRegion {
  x: number;
  y: number;
  width: number;
  height: number;
  /** Any angle other than a multiple of 90 degrees turns the region into a diamond. */
  rotation: number;
  parent: QuadTree | null;
}

type Draw = (points: number[], colour: string, parent: Node | null) => void;

/** Reusable lists of child indices, one per level, so that a deeper search doesn't overwrite those above. */
const indexLists: number[][] = [];

/** Finds battle objects by position. Set the static hooks to define the objects' shapes. */
export class QuadTree {
  static QUAD_TREE_COUNT = 0;
  static readonly _pool: QuadTree[] = [];

  /** The child that entirely contains the object, or `COMMON`. */
  static getQuadIndex: ((node: QuadTree, object: QuadObject) => QuadTreeEnum) | null = null;
  /** Adds the indices of all children that the object overlaps to the list. */
  static getNodeIndices:
    | ((object: QuadObject, node: QuadTree, indices: number[]) => number[])
    | null = null;
  static checkNodeCollider:
    | ((query: QuadObject, stored: QuadObject, distance: number) => boolean)
    | null = null;
  /** Whether the object has moved and must be inserted again. */
  static getNodeChanged: ((object: QuadObject) => boolean) | null = null;
  /** Tells an object which node holds it. */
  static reflectQuadTree: ((object: QuadObject, node: QuadTree) => void) | null = null;
  static drawFun: Draw | null = null;

  readonly MAX_OBJECTS = 8;
  readonly MAX_LEVELS = 5;
  readonly uuid = `QuadTree.${QuadTree.QUAD_TREE_COUNT++}`;
  params: QuadRegion | null = null;
  _level = 0;
  _objects: QuadObject[] = [];
  /** Either empty or four nodes. */
  _nodes: QuadTree[] = [];
  _debugLabel: Node | null = null;

  static getDefault(
    width: number,
    height: number,
    rotation = 0,
    parent: QuadTree | null = null,
    x = 0,
    y = 0,
  ): QuadRegion {
    return { x, y, width, height, rotation, parent };
  }

  static getQuat(region: QuadRegion, level = 0): QuadTree {
    const node = QuadTree._pool.shift() ?? new QuadTree();
    node.init(region, level);
    return node;
  }

  static putQuat(node: QuadTree): void {
    if (QuadTree._pool.includes(node)) return;
    node.unuse();
    QuadTree._pool.push(node);
  }

  init(region: QuadRegion, level: number): void {
    this.params = region;
    this._level = level;
  }

  getLev(): number {
    return this._level;
  }

  getCenterX(): number {
    return this.params?.x ?? 0;
  }

  getCenterY(): number {
    return this.params?.y ?? 0;
  }

  /** Without a hook, the object's upper right corner decides. */
  getQuadIndex(object: QuadObject): QuadTreeEnum {
    if (QuadTree.getQuadIndex) return QuadTree.getQuadIndex(this, object);
    const right = object.x + object.width - this.getCenterX();
    const top = object.y + object.height - this.getCenterY();
    if (right === 0 || top === 0) return QuadTreeEnum.COMMON;
    if (top > 0) return right > 0 ? QuadTreeEnum.FIRST : QuadTreeEnum.SECOND;
    return right > 0 ? QuadTreeEnum.FOUR : QuadTreeEnum.THIRD;
  }

  getNodeQuadIndices(object: QuadObject, indices: number[] = []): number[] {
    if (QuadTree.getNodeIndices) return QuadTree.getNodeIndices(object, this, indices);
    const { width, height, anchorX = 0, anchorY = 0 } = object;
    const isRight = object.x - width * anchorX >= this.getCenterX();
    const bottom = object.y - height * anchorY - this.getCenterY();
    const upper = isRight ? QuadTreeEnum.FIRST : QuadTreeEnum.SECOND;
    const lower = isRight ? QuadTreeEnum.FOUR : QuadTreeEnum.THIRD;
    if (bottom < 0 && bottom + height > 0) indices.push(upper, lower);
    else indices.push(bottom + height >= 0 ? upper : lower);
    return indices;
  }

  split(): void {
    if (!this.params) return;
    const { x, y, width, height, rotation } = this.params;
    const [right, up] = [width / 4, height / 4];
    const steps =
      rotation % 90 === 0
        ? [
            [right, up],
            [-right, up],
            [-right, -up],
            [right, -up],
          ]
        : [
            [right, 0],
            [0, up],
            [-right, 0],
            [0, -up],
          ];
    this._nodes = steps.map(([dx = 0, dy = 0]) =>
      QuadTree.getQuat(
        QuadTree.getDefault(width / 2, height / 2, rotation, this, x + dx, y + dy),
        this._level + 1,
      ),
    );
  }

  splitChildren(deepest: number, current = 0): void {
    for (const child of this._nodes) {
      child.split();
      if (current < deepest) child.splitChildren(deepest, current + 1);
    }
  }

  insert(object: QuadObject | null | undefined): void {
    if (!object) return;
    const child = this.childOf(object);
    if (child) {
      child.insert(object);
      return;
    }
    this._objects.push(object);
    QuadTree.reflectQuadTree?.(object, this);
    if (this._objects.length <= this.MAX_OBJECTS || this._level >= this.MAX_LEVELS) return;
    if (this._nodes.length === 0) this.split();
    for (let i = this._objects.length - 1; i >= 0; i--) {
      const moved = this._objects[i];
      const target = moved && this.childOf(moved);
      if (!target) continue;
      this._objects.splice(i, 1);
      target.insert(moved);
    }
  }

  /** Removes an object held directly by this node. */
  cutOff(object: QuadObject): void {
    const place = this._objects.indexOf(object);
    if (place >= 0) this._objects.splice(place, 1);
  }

  /** All objects that might touch the given one, deepest first. */
  retrieve(object: QuadObject, found: QuadObject[] = []): QuadObject[] {
    for (const index of this.childrenAt(object)) this._nodes[index]?.retrieve(object, found);
    found.push(...this._objects);
    return found;
  }

  /** The objects that actually touch it. `firstOnly` returns at most one per node. */
  colliderObjects(
    object: QuadObject | null | undefined,
    found: QuadObject[] = [],
    distance = 0,
    firstOnly = false,
  ): QuadObject[] {
    if (!object) return found;
    for (const index of this.childrenAt(object)) {
      this._nodes[index]?.colliderObjects(object, found, distance, firstOnly);
    }
    for (const stored of this._objects) {
      if (!this.checkObjCollider(object, stored, distance)) continue;
      found.push(stored);
      if (firstOnly) break;
    }
    return found;
  }

  checkObjCollider(query: QuadObject, stored: QuadObject, distance = 0): boolean {
    if (QuadTree.checkNodeCollider) return QuadTree.checkNodeCollider(query, stored, distance);
    return Boolean(query && stored);
  }

  getObject(first: unknown, second: unknown): QuadObject | undefined {
    return this._objects.find((object) => object.checkInCell?.(first, second));
  }

  quickFindNode(first: QuadObject, second: unknown, third?: unknown): QuadObject | undefined {
    return (
      this.getObject(first, second) ?? this.childOf(first)?.quickFindNode(first, second, third)
    );
  }

  getDeepQuad(object: QuadObject): QuadTree {
    return this.childOf(object)?.getDeepQuad(object) ?? this;
  }

  /**
   * Objects near a point, searched from its own node upwards. Sorted by distance only if
   * `stopEarly` is off.
   */
  getNearstCells(point: Vec2, count = 1, stopEarly = true): QuadObject[] {
    const found = new Set<QuadObject>();
    let node: QuadTree | null = this.getDeepQuad({
      x: point.x,
      y: point.y,
      width: 0,
      height: 0,
    });
    for (; node; node = node.params?.parent ?? null) {
      for (const object of node._objects) {
        if (!object.isFixed?.()) found.add(object);
        if (stopEarly && found.size >= count) return [...found];
      }
    }
    if (stopEarly) return [...found];
    const distance = (object: QuadObject) => object.distanceSqrt?.(point) ?? 0;
    return [...found].sort((a, b) => distance(a) - distance(b)).slice(0, count);
  }

  /** Reinserts the objects that have moved. */
  refresh(root: QuadTree = this): void {
    const { getNodeChanged } = QuadTree;
    if (!getNodeChanged) return;
    for (let i = this._objects.length - 1; i >= 0; i--) {
      const object = this._objects[i];
      if (!object || !getNodeChanged(object)) continue;
      this._objects.splice(i, 1);
      root.insert(object);
    }
    for (const child of this._nodes) child.refresh(root);
  }

  unuse(): void {
    for (const child of this._nodes) child.unuse();
    this.clear();
    this._level = 0;
  }

  clear(): void {
    this._objects = [];
    this._nodes = [];
    this.params = null;
  }

  /** Call when the node is no longer needed. */
  destory(): void {
    for (const child of this._nodes) child.destory();
    this.clear();
  }

  /** The corners as eight numbers; also written to the given points. */
  getVertices(...points: { x: number; y: number }[]): number[] {
    const corners = this.corners();
    for (const [i, point] of points.entries()) {
      const [x = point.x, y = point.y] = corners.slice(2 * i);
      Object.assign(point, { x, y });
    }
    return corners;
  }

  private corners(): number[] {
    if (!this.params) return [];
    const { x, y, width, height, rotation } = this.params;
    const [w, h] = [width / 2, height / 2];
    return rotation % 90 === 0
      ? [x + w, y + h, x - w, y + h, x - w, y - h, x + w, y - h]
      : [x + w, y, x, y + h, x - w, y, x, y - h];
  }

  draw(parent: Node | null = null, depth = 0): void {
    this.drawSelf(depth % 2 === 0 ? '#0000ff' : '#FFFF00', false, parent);
    for (const child of this._nodes) child.draw(parent, depth + 1);
  }

  drawSelf(colour = '#ffff00', cross = false, parent: Node | null = null): void {
    const corners = this.getVertices();
    QuadTree.drawFun?.(corners, colour, parent);
    if (cross) {
      QuadTree.drawFun?.([...corners.slice(0, 2), ...corners.slice(4, 6)], colour, parent);
      QuadTree.drawFun?.([...corners.slice(2, 4), ...corners.slice(6, 8)], colour, parent);
    }
    this.debugShow(parent);
  }

  debugShow(parent: Node | null): void {
    if (!parent || isValid(this._debugLabel)) return;
    const node = new Node('QuadTree');
    node.addComponent(Label).text = `uuid:${this.uuid}`;
    node.setPosition(this.getCenterX(), this.getCenterY());
    parent.addChild(node);
    this._debugLabel = node;
  }

  print(recursive = true): void {
    const indentation = '    '.repeat(this._level);
    const { _level, uuid, _nodes, _objects } = this;
    log.info(`${indentation}${_level} ${uuid} ${_nodes.length} ${_objects.length}`);
    for (const object of _objects) object.print?.(`${indentation}  `);
    if (recursive) for (const child of _nodes) child.print();
  }

  /** The child that entirely contains an object. */
  private childOf(object: QuadObject): QuadTree | undefined {
    return this._nodes.length > 0 ? this._nodes[this.getQuadIndex(object)] : undefined;
  }

  /** The indices of the children that an object overlaps. */
  private childrenAt(object: QuadObject): readonly number[] {
    indexLists[this._level] ??= [];
    const indices = indexLists[this._level] as number[];
    indices.length = 0;
    if (this._nodes.length === 0) return indices;
    const own = this.getQuadIndex(object);
    if (own === QuadTreeEnum.COMMON) return this.getNodeQuadIndices(object, indices);
    indices.push(own);
    return indices;
  }
}
