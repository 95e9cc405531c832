/*
 * Checks the quad tree against a plain search over the same boxes, and checks when it splits. The
 * tree leaves its geometry to static callbacks on QuadTree, so they have to be installed before
 * the first insert. They are shared by every tree, which is why they are reset to null at the end.
 * The callback that reports where an object is kept fills a map, and the removals later use that
 * map to find the right node.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type QuadObject, QuadTree, QuadTreeEnum } from '../../src/util/QuadTree';

/** Boxes around their centres, like the battle's units. */
const touches = (a: QuadObject, b: QuadObject) =>
  Math.abs(a.x - b.x) * 2 <= a.width + b.width && Math.abs(a.y - b.y) * 2 <= a.height + b.height;

const box = (x: number, y: number, size = 20): QuadObject => ({ x, y, width: size, height: size });

/** On which sides of a line a box is. */
const sides = (middle: number, size: number, line: number) =>
  [1, -1].filter((side) => (middle - line) * side + size / 2 > 0);

const quadrants: Record<string, QuadTreeEnum> = { '1,1': 0, '-1,1': 1, '-1,-1': 2, '1,-1': 3 };

/**
 * A box that straddles a line is on both of its sides, so it can yield up to four quadrants. With
 * a line at 0, a box of width 20 at x = 5 gives 5 + 10 > 0 and -5 + 10 > 0, so both. At x = 10 the
 * second sum is exactly 0 and the box counts for one side.
 */
function overlapped(object: QuadObject, node: QuadTree, found: number[] = []): number[] {
  for (const x of sides(object.x, object.width, node.getCenterX())) {
    for (const y of sides(object.y, object.height, node.getCenterY())) {
      found.push(quadrants[`${x},${y}`] ?? QuadTreeEnum.COMMON);
    }
  }
  return found;
}

const holders = new Map<QuadObject, QuadTree>();

beforeAll(() => {
  QuadTree.checkNodeCollider = touches;
  QuadTree.getNodeIndices = overlapped;
  QuadTree.getQuadIndex = (node, object) => {
    const found = overlapped(object, node);
    return found.length === 1 ? (found[0] as QuadTreeEnum) : QuadTreeEnum.COMMON;
  };
  QuadTree.reflectQuadTree = (object, node) => holders.set(object, node);
});

afterAll(() => {
  QuadTree.checkNodeCollider = null;
  QuadTree.getNodeIndices = null;
  QuadTree.getQuadIndex = null;
  QuadTree.reflectQuadTree = null;
  QuadTree.getNodeChanged = null;
});

test('finds the same as a plain search, even after moves and removals', () => {
  let seed = 7;
  const next = () => {
    // The product stays far below 2^53, so the sequence is exact and each run gets the same boxes.
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  };
  const place = () => box(next() * 700 - 350, next() * 1200 - 600, 10 + next() * 60);
  const tree = QuadTree.getQuat(QuadTree.getDefault(720, 1280));
  const objects = Array.from({ length: 300 }, place);
  for (const object of objects) tree.insert(object);

  const compare = () => {
    for (let i = 0; i < 200; i++) {
      const query = place();
      const found = tree.colliderObjects(query);
      // Comparing sets would hide an object that was found twice, so duplicates are ruled out
      // first.
      expect(new Set(found).size).toBe(found.length);
      expect(new Set(found)).toEqual(new Set(objects.filter((object) => touches(query, object))));
    }
  };
  compare();

  const moved = new Set(objects.filter((_, i) => i % 3 === 0));
  for (const object of moved) Object.assign(object, place());
  // delete answers true just once per object, so each moved box is reported as changed a single
  // time.
  QuadTree.getNodeChanged = (object) => moved.delete(object);
  tree.refresh();
  compare();

  // splice also takes the boxes out of the list that the plain search uses, so both sides lose the
  // same hundred.
  for (const object of objects.splice(0, 100)) holders.get(object)?.cutOff(object);
  compare();
});

test('splits at the ninth object, never below the fifth level', () => {
  const tree = QuadTree.getQuat(QuadTree.getDefault(640, 640));
  for (let i = 0; i < 8; i++) tree.insert(box(100, 100));
  expect(tree._nodes).toHaveLength(0);
  tree.insert(box(-100, -100));
  expect(tree._nodes.map((node) => node._objects.length)).toEqual([8, 0, 1, 0]);

  const spot = box(301, 301, 1);
  // Identical boxes can't be separated by splitting, so the level limit has to end it. The box
  // spans 300.5 to 301.5 and crosses none of the lines at 0, 160, 240, 280 and 300 that halving a
  // square of 640 around 0 gives.
  for (let i = 0; i < 40; i++) tree.insert({ ...spot });
  const deepest = tree.getDeepQuad(spot);
  expect([deepest.getLev(), deepest._objects.length, deepest._nodes.length]).toEqual([5, 40, 0]);

  QuadTree.putQuat(tree);
  expect(QuadTree.getQuat(QuadTree.getDefault(10, 10))._objects).toEqual([]);
});
