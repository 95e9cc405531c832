/*
 * Checks how the screen is fitted to a frame, how Alignment places a node by its margins and how
 * Layout places children, against positions worked out by hand. Positions count from the parent's
 * centre with y pointing up, so the top of the 720 by 1280 canvas is at 640. `time.frames()` runs
 * the frame in which pending changes are settled, while `alignNow` and `updateNow` settle them at
 * once. Canvas and screen are shared by the tests, hence the reset before each.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  Alignment,
  Component,
  canvas,
  EngineEvent,
  engineEvents,
  fitScreen,
  Label,
  Layout,
  Node,
  scene,
  screen,
} from '../../engine';
import { useManualTime } from '../../engine/testing/ManualTime';

const time = useManualTime();
beforeEach(() => {
  canvas.destroyChildren();
  fitScreen(720, 1280);
});

function child(parent: Node, width = 0, height = 0): Node {
  const node = new Node('child');
  node.setSize(width, height);
  parent.addChild(node);
  return node;
}

// The smaller of the two scales wins: 1080 by 2400 is 1.5 times the design width, so 1600 units
// are visible in height. 1000 by 1600 is 1.25 times the design height, which leaves 800 in width.
// The last frame would show about 2276 in width, but is cut to three quarters of 1280.
test.each([
  ['the design size', 720, 1280, 720, 1280],
  ['a long phone fits by width', 1080, 2400, 720, 1600],
  ['a wide frame fits by height', 1000, 1600, 800, 1280],
  ['wider than 3:4 counts as 3:4', 1920, 1080, 960, 1280],
])('screen: %s', (_, frameWidth, frameHeight, width, height) => {
  fitScreen(frameWidth, frameHeight);
  expect(screen.visibleSize).toEqual({ width, height });
  expect([scene.width, canvas.height, canvas.x, canvas.y]).toEqual([
    ...[width, height, width / 2, height / 2],
  ]);
});

test('a home bar takes up space below, and a notch covers some above', () => {
  // The bar is taken off first: 360 by 760 at half scale gives 720 by 1520. The notch takes
  // nothing off, but is reported as 50 * 2 = 100 covered units.
  fitScreen(360, 800, { top: 50, bottom: 40 });
  expect(screen.visibleSize).toEqual({ width: 720, height: 1520 });
  expect(screen.covered).toBe(100);
  // The contents shrink rather than losing their place.
  fitScreen(360, 640, { top: 0, bottom: 40 });
  // 600 of 640 remain above the bar, so the height now decides: 360 * 1280 / 600 = 768.
  expect(screen.visibleSize).toEqual({ width: 768, height: 1280 });
  // On a tablet, backgrounds still reach both sides.
  fitScreen(1024, 1366, { top: 24, bottom: 20 });
  expect(screen.visibleSize).toEqual({ width: 960, height: 1280 });
});

test('a margin increased in `start` is applied in the same frame, before drawing', () => {
  const node = child(canvas, 100, 100);
  const alignment = node.addComponent(Alignment);
  alignment.top = 10;
  class Fringe extends Component {
    override start(): void {
      alignment.top = (alignment.top ?? 0) + 40;
    }
  }
  node.addComponent(Fringe);
  time.frames();
  // Half the canvas, less the margin of 10 + 40, less half the height of the node.
  expect(node.y).toBe(640 - 50 - 50);
});

test('alignments apply within the call that adds the node, from the top down, even to scaled and anchored nodes', () => {
  const outer = new Node('outer');
  // The underscored fields are filled in while the node is still detached, and no frame is run
  // later, so `addChild` alone has to trigger the alignment.
  Object.assign(outer.addComponent(Alignment), { _left: 20, _right: 40, _top: 0, _bottom: 0 });
  const inner = child(outer, 50, 60);
  inner.setAnchor(0, 1);
  inner.scaleY = -2;
  Object.assign(inner.addComponent(Alignment), { _right: 10, _bottom: -5 });
  canvas.addChild(outer);
  // The width is 720 - 20 - 40 = 660, and the unequal margins move the centre by (20 - 40) / 2 =
  // -10.
  expect([outer.width, outer.height, outer.x, outer.y]).toEqual([660, 1280, -10, 0]);
  // The inner node needs its parent's final width of 660, hence the order from the top down. Its
  // anchor is at its left edge, a full width of 50 from the right one. The negative scale flips it
  // upwards, so the anchor, normally at the top, marks the bottom edge.
  expect([inner.x, inner.y]).toEqual([330 - 10 - 50, -640 - 5]);
});

test('mode `once` keeps changes made by code until the screen changes; mode `always` reverts them', () => {
  const once = child(canvas, 10, 10);
  once.addComponent(Alignment).left = 0;
  const always = child(canvas, 10, 10);
  const alignment = always.addComponent(Alignment);
  alignment.mode = 'always';
  alignment.left = 0;
  time.frames();
  once.x = 0;
  always.x = 0;
  time.frames();
  // At the left edge, a node 10 wide has its centre at -360 + 5 = -355.
  expect([once.x, always.x]).toEqual([0, -355]);
  let atEvent = 0;
  engineEvents.once(EngineEvent.RESIZED, () => {
    atEvent = once.x;
  });
  fitScreen(960, 1280);
  // Listeners already see the new place, -480 + 5, even in mode `once`.
  expect([atEvent, always.x]).toEqual([-475, -475]);
  alignment.enabled = false;
  always.x = 7;
  time.frames();
  expect(always.x).toBe(7);
});

test('a margin changed when the phone is rotated also moves nodes that fill their parent', () => {
  const page = child(canvas);
  const alignment = Object.assign(page.addComponent(Alignment), { _top: 50, _bottom: 0 });
  const content = child(page);
  Object.assign(content.addComponent(Alignment), { _top: 0, _bottom: 0 });
  engineEvents.once(EngineEvent.RESIZED, () => {
    // The height of the canvas stays 1280, so the content can learn only from its parent, which
    // grows from 1230, that it has to grow too.
    alignment.top = 0;
  });
  fitScreen(960, 1280);
  time.frames();
  expect([page.height, content.height]).toEqual([1280, 1280]);
});

test('an alignment can follow a node other than the parent', () => {
  const target = child(canvas, 200, 100);
  target.setPosition(50, 30);
  target.scale = 0.5;
  const node = child(canvas, 20, 20);
  const alignment = node.addComponent(Alignment);
  alignment.target = target;
  alignment.left = 0;
  alignment.bottom = 0;
  alignment.alignNow();
  // At half scale the target covers 100 by 50 around (50, 30), so its left edge is at 0 and its
  // bottom at 5. Half of the node's own 20 is added to each.
  expect([node.x, node.y]).toEqual([10, 15]);
});

/**
 * Builds a box of 250 by 200 with one child per size. Values are assigned once the children are
 * there, and `updateNow` settles them without a frame.
 */
function layout(values: Partial<Layout>, sizes: readonly (readonly [number, number])[]): Node {
  const box = child(canvas, 250, 200);
  const added = box.addComponent(Layout);
  for (const [width, height] of sizes) child(box, width, height);
  Object.assign(added, values);
  added.updateNow();
  return box;
}

const places = (box: Node) => box.children.map(({ x, y }) => [x, y]);

/**
 * The middle one is smaller, which shows how children of unequal size are lined up.
 */
const SIZES = [
  [100, 40],
  [50, 20],
  [100, 40],
] as const;

// Each case gives the values, the expected size of the box and the expected places. In the first,
// the width is 10 + 100 + 5 + 50 + 5 + 100 + 20 = 290, and the first child is centred at -145 + 10
// + 50 = -85. The wrapping grid fits 100 + 10 + 50 into 250 but not another 10 + 100, so the third
// child opens a second line and the height becomes 40 + 10 + 40 = 90.
test.each<[string, Partial<Layout>, number[], number[][]]>([
  [
    'row',
    { type: 'row', resize: 'container', paddingLeft: 10, paddingRight: 20, spacingX: 5 },
    [290, 200],
    [
      [-85, 0],
      [-5, 0],
      [75, 0],
    ],
  ],
  [
    'row from the right, fixed',
    { type: 'row', directionX: 'left', paddingRight: 5 },
    [250, 200],
    [
      [70, 0],
      [-5, 0],
      [-80, 0],
    ],
  ],
  [
    'column',
    { type: 'column', resize: 'container', paddingTop: 10, spacingY: 5 },
    [250, 120],
    [
      [0, 30],
      [0, -5],
      [0, -40],
    ],
  ],
  [
    'column upwards',
    { type: 'column', directionY: 'up', paddingBottom: 10 },
    [250, 200],
    [
      [0, -70],
      [0, -40],
      [0, -10],
    ],
  ],
  [
    'grid that wraps at the width',
    { type: 'grid', resize: 'container', spacingX: 10, spacingY: 10 },
    [250, 90],
    [
      [-75, 25],
      [10, 35],
      [-75, -25],
    ],
  ],
  [
    'grid in columns',
    { type: 'grid', startAxis: 'column', resize: 'container', spacingX: 10 },
    [100, 200],
    [
      [0, 80],
      [-25, 50],
      [0, 20],
    ],
  ],
])('layout: %s', (_, values, size, expected) => {
  const box = layout(values, SIZES);
  expect([box.width, box.height]).toEqual(size);
  expect(places(box)).toEqual(expected);
});

test('a layout follows its children within the frame: hidden, resized by a text, moved, removed', () => {
  const box = layout({ type: 'row', resize: 'container' }, SIZES);
  const [first, second] = box.children as [Node, Node, Node];
  first.active = false;
  time.frames();
  expect(box.width).toBe(150);
  first.active = true;
  second.addComponent(Label).text = '植物';
  time.frames();
  // The text narrows the second child from 50 to 48, and the first counts again: 100 + 48 + 100.
  expect(box.width).toBe(248);
  second.siblingIndex = 0;
  time.frames();
  // Now in front, it starts at the left edge: -124 + 24 = -100.
  expect(second.x).toBe(-100);
  first.destroy();
  time.frames();
  expect(box.width).toBe(148);
});

test('alignments to a container resized by its layout are correct within the call that adds it', () => {
  const box = new Node('box');
  Object.assign(box.addComponent(Layout), { _type: 'row', _resize: 'container' });
  const text = child(box);
  Object.assign(text.addComponent(Label), { _text: '植物大战', _fontSize: 20 });
  const badge = new Node('badge');
  const alignment = badge.addComponent(Alignment);
  Object.assign(alignment, { _right: 0, _target: box });
  const root = new Node('root');
  // The badge comes before the box it is aligned to, so the box must get its size from the text, 4
  // * 20 = 80, before the badge is placed at its right edge, 40.
  root.addChild(badge);
  root.addChild(box);
  canvas.addChild(root);
  expect([box.width, badge.x]).toEqual([80, 40]);
});

test('nothing is laid out again unless it changes', () => {
  const box = layout({ type: 'row' }, SIZES);
  time.frames();
  const added = box.getComponent(Layout) as Layout;
  let times = 0;
  const settle = added.settle.bind(added);
  // Replaces the method on this one instance with a version that counts and then does the same
  // work.
  added.settle = () => {
    times++;
    settle();
  };
  time.frames(10);
  expect(times).toBe(0);
  (box.children[0] as Node).width = 10;
  time.frames(10);
  expect(times).toBe(1);
});
