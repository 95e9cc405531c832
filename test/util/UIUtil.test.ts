/*
 * Checks the helpers for placing nodes, comparing their boxes and changing their texts and
 * greyness. Each test starts from an emptied canvas with a shifted and scaled parent, so a helper
 * that mixes up the parent's coordinates with those of the canvas gives visibly wrong numbers.
 * Positions are therefore compared in world coordinates.
 */
import { beforeEach, expect, test } from 'vitest';
import { canvas, Label, Node, Sprite } from '../../engine';
import { UIUtil } from '../../src/util/UIUtil';

/** A parent scaled by two, between the canvas and the nodes. */
let parent: Node;

beforeEach(() => {
  canvas.destroyChildren();
  canvas.setSize(720, 1280);
  parent = new Node('parent');
  canvas.addChild(parent);
  parent.setPosition(30, -50);
  parent.setScale(2);
});

function box(width: number, height: number, x = 0, y = 0, anchor = 0.5): Node {
  const node = new Node('box');
  parent.addChild(node);
  node.setSize(width, height);
  node.setAnchor(anchor);
  node.setPosition(x, y);
  return node;
}

/**
 * The offset is in the node's own coordinates and toWorld applies the scales above it. Rounding
 * removes the floating-point noise before the comparison.
 */
const pointOf = (node: Node, anchor: { x: number; y: number }) => {
  const point = UIUtil.getAnchorOffset(node, anchor);
  const { x, y } = node.toWorld(point.x, point.y);
  return [Math.round(x), Math.round(y)];
};

test.each([0, 0.3, 1])('a node with the anchor %s is where it was placed', (anchor) => {
  const base = box(100, 60, 20, 30);
  const node = box(40, 20, 0, 0, anchor);
  node.setScale(1.5);
  UIUtil.setPosRelativeBase(node, { x: 0, y: 1 }, base, { x: 1, y: 0 });
  expect(pointOf(node, { x: 0, y: 1 })).toEqual(pointOf(base, { x: 1, y: 0 }));

  node.position = UIUtil.getRelativeLeft(base, node, { x: 0, y: 0 });
  // Just x is compared, since this call lines up left edges.
  expect(pointOf(node, { x: 0, y: 0 })[0]).toBe(pointOf(base, { x: 0, y: 0 })[0]);
});

test.each([
  // x, y: how far it extends beyond the canvas's edge, in the parent's coordinates
  [1000, 0],
  [-1000, 1000],
  [10, 10],
])('a node at %i, %i is moved back just far enough', (x, y) => {
  // With the anchor 0.2 the node reaches 20 to the left and 80 to the right of its position, and
  // twice that on the canvas. A correction that assumes a centred anchor would miss the edge.
  const node = box(100, 60, x, y, 0.2);
  const wasInside = UIUtil.nodeInCanvas(node);
  UIUtil.keepInCanvas(node);
  expect(UIUtil.nodeInCanvas(node)).toBe(true);
  // A node that was already inside must keep its exact position.
  if (wasInside) expect([node.x, node.y]).toEqual([x, y]);
  else {
    const { x: left, right } = node.worldBox();
    const { x: from, right: to } = canvas.worldBox();
    // The smaller gap is 0 when the node is flush with the edge it had crossed. A larger value
    // would mean it was moved too far, a negative one not far enough.
    expect(Math.min(left - from, to - right)).toBeCloseTo(0);
  }
});

test('touching, crossing and containing boxes', () => {
  const outer = box(100, 100);
  // Half widths of 50 and 50 meet at a distance of 100, and touching edges count as crossing. One
  // unit more leaves a gap.
  expect(UIUtil.nodeCross(outer, box(100, 100, 100, 0))).toBe(true);
  expect(UIUtil.nodeCross(outer, box(100, 100, 101, 0))).toBe(false);
  const inner = new Node('inner');
  outer.addChild(inner);
  inner.setSize(50, 50);
  // The inner box reaches 25 + 25 = 50, exactly the outer edge, which still counts as contained.
  // At 26 it reaches 51.
  inner.setPosition(25, 25);
  expect(UIUtil.nodeContain(outer, inner)).toBe(true);
  inner.setPosition(26, 25);
  expect(UIUtil.nodeContain(outer, inner)).toBe(false);
  // A node's own origin lies at its anchor, so the point 0, 0 gives the anchor back.
  expect(UIUtil.lpToAnchor({ x: 0, y: 0 }, box(10, 10, 0, 0, 0.3))).toEqual({ x: 0.3, y: 0.3 });
});

test('texts and grey are applied to the right components', () => {
  const button = box(100, 40);
  const caption = new Node('caption');
  button.addChild(caption);
  const [own, below] = [button.addComponent(Label), caption.addComponent(Label)];
  const sprite = caption.addComponent(Sprite);
  UIUtil.setText(button, 'own');
  UIUtil.setChildText(button, 'child', '#ff0000');
  expect([own.text, below.text, String(caption.color)]).toEqual(['own', 'child', '#ff0000']);
  // setGrey stops at the node itself, while setGreys goes on to the labels and sprites below it.
  UIUtil.setGrey(button, true);
  expect([own.grey, below.grey]).toEqual([true, false]);
  UIUtil.setGreys(button, true);
  expect([below.grey, sprite.grey]).toEqual([true, true]);
  // With false the y of 0.95 snaps to 1, while the x of 0.05 is left as it is.
  expect(UIUtil.fixScrollAnchor({ x: 0.05, y: 0.95 }, false)).toEqual({ x: 0.05, y: 1 });
});
