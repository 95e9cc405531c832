/*
 * Checks how nodes are ordered, found, transformed and detached. The nodes hang below the shared
 * canvas, which is emptied before each test, or stay detached where a test needs that. Tweens
 * advance only when a test asks the manual clock for frames.
 */
import { beforeEach, expect, test } from 'vitest';
import { canvas, Node, NodeEvent, scene, tween, Vec2, Z_HIGHEST, Z_LOWEST } from '../../engine';
import { tapNode, useManualTime } from '../../engine/testing';
import { box } from './box';

const time = useManualTime();
beforeEach(() => canvas.destroyChildren());

const names = (node: Node) => node.children.map(({ name }) => name).join(' ');

test('siblings are ordered by z, then by when they were added; an index is a position without the node itself', () => {
  for (const name of ['a', 'b', 'c', 'd']) box(name, [1, 1]);
  const [a, b, , d] = canvas.children as [Node, Node, Node, Node];
  // Z outranks the order of adding: d moves to the front of the list and a to its end, at index 3.
  a.z = Z_HIGHEST;
  d.z = Z_LOWEST;
  expect([names(canvas), a.siblingIndex]).toEqual(['d b c a', 3]);
  a.z = d.z = 0;
  // Without b the list is a, c, d, and b is inserted at position 2 of that, between c and d.
  b.siblingIndex = 2;
  expect(names(canvas)).toBe('a c b d');
  box('e', [1, 1]);
  a.siblingIndex = -1;
  expect(names(canvas)).toBe('c b d e a');
  // Destroying children while iterating over them must not make the loop skip the next sibling.
  for (const child of canvas.children) if (child !== b) child.destroy();
  expect(names(canvas)).toBe('b');
});

test("nodes are found by name, path and index, and can't be moved below themselves", () => {
  const outer = box('outer', [1, 1]);
  const inner = box('inner', [1, 1], [0, 0], outer);
  const deep = box('deep', [1, 1], [0, 0], inner);
  // `child` follows a path one level at a time, so 'deep', a grandchild of outer, gives null,
  // whereas `find` searches deeper levels too.
  expect([scene.child('Canvas/outer/inner'), outer.child(0), outer.child('deep')]).toEqual([
    ...[inner, inner, null],
  ]);
  expect([scene.find('deep'), canvas.find('inner/deep'), canvas.find('none')]).toEqual([
    ...[deep, deep, null],
  ]);
  expect(() => deep.addChild(outer)).toThrow('outer');
  expect(deep.path).toBe('Canvas/outer/inner/deep');
});

test('positions can be converted both ways at once, under any transform, even for detached and hidden nodes', () => {
  const outer = new Node('outer');
  outer.setPosition(100, 50);
  outer.angle = 90;
  outer.setScale(2, -1);
  const inner = box('inner', [40, 10], [10, 20], outer);
  inner.setAnchor(0, 0);
  inner.active = false;
  // Traced by hand: (5, 0) lies at (15, 20) in outer, scaling gives (30, -20), turning by 90
  // degrees gives (20, 30), and adding outer's position gives (120, 80).
  expect(inner.toWorld(5, 0)).toEqual(new Vec2(120, 80));
  const { x, y } = inner.fromWorld({ x: 120, y: 80 });
  expect([x, y]).toEqual([expect.closeTo(5), expect.closeTo(0)]);
  const width = expect.closeTo(10);
  expect(inner.worldBox()).toMatchObject({ x: 120, y: 70, width, height: 80 });
  // A new parent keeps the local position (10, 20), not the place in the world.
  inner.parent = canvas;
  expect(inner.toWorld()).toEqual(new Vec2(10, 20));
});

test.each([
  ['without clean-up, and it continues where it was', false, [['resized', 'touched'], 10]],
  ['with clean-up, and it comes back at rest', true, [[], 5]],
])('detaches a node %s', (_, cleanUp, expected) => {
  const node = box('node', [1, 1]);
  const calls: string[] = [];
  node.on(NodeEvent.SIZE_CHANGED, () => calls.push('resized'));
  node.onTouch('end', () => calls.push('touched'));
  tween(node).to(0.1, { x: 10 }).start();
  time.frames(3);
  // By now the tween is halfway, at x = 5. A cleaned node stays there and has lost its listeners;
  // otherwise the tween goes on to 10 after the node returns.
  node.detach(cleanUp);
  time.frames(10);
  canvas.addChild(node);
  time.frames(10);
  node.width = 2;
  tapNode(node);
  expect([calls, Math.round(node.x)]).toEqual(expected);
});
