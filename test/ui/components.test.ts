/*
 * Checks small components for nodes, and the guards against accidental second taps, on a canvas of
 * 720 by 1280 whose time moves only when a test says so. Each test starts with a node of 100 by 50
 * at (30, 40), from which many expected numbers follow. Components added to the canvas itself
 * outlive the cleaning of its children, so those tests must destroy their guard at the end.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  canvas,
  errorHook,
  fitScreen,
  Label,
  Material,
  type Node,
  Sprite,
  screen,
} from '../../engine';
import { drag, tapNode, useManualTime } from '../../engine/testing';
import { ActionQueue } from '../../src/ui/components/ActionQueue';
import { ArenaBgAnim } from '../../src/ui/components/ArenaBgAnim';
import { BounceHint } from '../../src/ui/components/BounceHint';
import { FollowNode } from '../../src/ui/components/FollowNode';
import { FossilMainCP } from '../../src/ui/components/FossilMainCP';
import { HslSprite } from '../../src/ui/components/HslSprite';
import { LightSweep } from '../../src/ui/components/LightSweep';
import { MaterialSprite } from '../../src/ui/components/MaterialSprite';
import { RollNumber } from '../../src/ui/components/RollNumber';
import { ScreenCover } from '../../src/ui/components/ScreenCover';
import { SpriteFit } from '../../src/ui/components/SpriteFit';
import { SecondTaps } from '../../src/ui/taps/SecondTaps';
import { Weighty } from '../../src/ui/taps/Weighty';
import { NodeUtil } from '../../src/util/NodeUtil';
import { TweenUtil } from '../../src/util/TweenUtil';
import { box } from '../engine/box';

const time = useManualTime();
let node: Node;

beforeEach(() => {
  fitScreen(720, 1280);
  canvas.setSize(720, 1280);
  canvas.setPosition(0, 0);
  canvas.destroyChildren();
  node = box('node', [100, 50], [30, 40]);
});

test('an action queue runs one action per frame, and continues after a failing one or a clock set back', () => {
  const done: number[] = [];
  const queue = ActionQueue.get(node);
  // The second action throws on purpose; the error ends here.
  errorHook.handle = () => {};
  const add = (value: number) =>
    queue.addAction(() => {
      done.push(value);
      if (value === 2) throw new Error('broken');
    });
  add(0);
  // Drops the 0, which therefore never appears in done.
  queue.clear();
  for (const value of [1, 2, 3, 4]) add(value);
  const seen = [1, 2, 3, 4].map(() => {
    time.frames();
    return done.length;
  });
  // The first frame runs nothing yet, then each frame runs one action. The failing one counts, as
  // it notes its value before it throws.
  expect([ActionQueue.get(queue), seen]).toEqual([queue, [0, 1, 2, 3]]);
  // An hour back. An action that waited for the wall clock to pass its last run would not come in
  // the next frame.
  time.setWall(time.wall() - 3_600_000);
  time.frames();
  expect(done).toEqual([1, 2, 3, 4]);
});

const { leftIn, leftOut, rightIn, rightOut, topIn, topOut, bottomIn, bottomOut } = TweenUtil;
// Half the canvas is 360 by 640 and half the node 50 by 25. Inside the left edge is -360 + 50 =
// -310, just outside it -360 - 50 = -410; at the top that makes 640 - 25 = 615 and 640 + 25 = 665.
// The other coordinate stays.
test.each([
  [leftIn, -310, 40],
  [leftOut, -410, 40],
  [rightIn, 310, 40],
  [rightOut, 410, 40],
  [topIn, 30, 615],
  [topOut, 30, 665],
  [bottomIn, 30, -615],
  [bottomOut, 30, -665],
])('moves a node to an edge of the canvas (%#)', (move, x, y) => {
  move(node, 0.5).start();
  time.step(600);
  expect([Math.round(node.x), Math.round(node.y)]).toEqual([x, y]);
});

test('pulses and shakes, then returns to its original state', () => {
  TweenUtil.stretch(node, 0.8, 1, 1.05).start();
  TweenUtil.shake(node, 0.8, { x: 10, y: 0 }).start();
  time.frames(25);
  // Halfway through the 0.8 seconds, the scale is near 1.05 and x near 30 + 10.
  expect([node.scale, node.x]).toEqual([expect.closeTo(1.045, 2), expect.closeTo(40, 0)]);
  time.step(500);
  expect([node.scale, node.x]).toEqual([1, expect.closeTo(30)]);
});

test('follows a node on the chosen axes, within limits', () => {
  const target = box('target', [10, 10], [500, 60], box('parent', [10, 10], [100, 0]));
  const follower = FollowNode.get(node);
  follower.setLimit(1, { x: -100, y: 300 });
  follower.bind(target, { x: 5, y: 5 });
  // The target is at 100 + 500 = 600 on the canvas, plus 5 makes 605, which the limit cuts to 300.
  // Vertically it is 60 + 5. bind() moves the node at once, without a frame.
  expect([node.x, node.y]).toEqual([300, 65]);
  follower.setMask(1);
  target.setPosition(0, 200);
  time.frames();
  // With mask 1 only x follows: 100 + 0 + 5. Without it, y would become 205.
  expect([node.x, node.y]).toEqual([105, 65]);
});

test.each([
  // from, to, frames of the roll, final text
  [0, 9, 15, '9'],
  [0, 1000, 30, '1,000'],
  [1000, 0, 30, '0'],
  [89_123_456, 20_000_000, 30, '20,000K'],
  [0, 2.5, 4, '2'],
])('a number counts from %d to %d', (from, to, frames, end) => {
  const label = node.addComponent(Label);
  const roll = node.addComponent(RollNumber);
  const seen: number[] = [];
  let ended = 0;
  time.frames();
  roll.setProgressCallback((value) => seen.push(value));
  roll.setValue(from, to, () => ended++);
  time.frames(frames - 1);
  // One frame before the expected end, the roll must not be finished; the two frames after that
  // leave one to spare.
  expect([ended, label.text]).not.toEqual([1, end]);
  time.frames(2);
  expect([ended, label.text]).toEqual([1, end]);
  // Sorting in the direction of the roll changes nothing, so the number never steps back on its
  // way.
  expect(seen).toEqual([...seen].sort((a, b) => (from < to ? a - b : b - a)));
});

test('a number that stays the same ends at once, even if not all of it is shown', () => {
  node.addComponent(Label);
  const done = vi.fn();
  node.addComponent(RollNumber).setValue(12_345_678, 12_345_678, done);
  // No frame has passed: the callback comes from within setValue().
  expect(done).toHaveBeenCalledOnce();
});

test('fits a sprite to a size', () => {
  const sprite = node.addComponent(Sprite);
  node.setSize(200, 200);
  const fit = node.addComponent(SpriteFit);
  fit.size = { width: 100, height: 50 };
  fit.sprite = sprite;
  // The width would need a scale of 0.5 and the height 0.25; the result is the mean of the two.
  expect(node.scale).toBe(0.375);
});

test('a hint bobs, hides, and repeats that when shown again', () => {
  node.addComponent(BounceHint).hideTime = 2;
  // Hidden first, so that both rounds begin in the same way, by being shown.
  node.active = false;
  for (let i = 0; i < 2; i++) {
    node.active = true;
    time.step(750);
    expect(Math.round(node.y)).toBeGreaterThan(90);
    // 750 + 1300 ms is just beyond the 2 seconds of hideTime. The second round passes only if
    // bobbing and waiting start anew.
    time.step(1300);
    expect(node.active).toBe(false);
  }
});

test('a light sweeps across the area from corner to corner', () => {
  const light = box('light', [20, 20], [0, 0], node);
  const sweep = node.addComponent(LightSweep);
  sweep.moveNode = light;
  canvas.setSize(300, 400);
  time.frames();
  // One step of (10, -20) away from (-150, 200), the corner given by half the canvas. Ten frames
  // later the light is back there.
  expect([light.x, light.y]).toEqual([-140, 180]);
  time.frames(10);
  expect([light.x, light.y]).toEqual([-150, 200]);
  sweep.enabled = false;
  expect(light.active).toBe(false);
});

test('gears rotate at their own speed, however often they are started', () => {
  const anim = node.addComponent(ArenaBgAnim);
  anim.gearArr = [box('gear1', [9, 9]), box('gear2', [9, 9])];
  anim.light = box('light', [9, 9]);
  // Started here and again by enabling below. If the rotations added up, the angles would be about
  // twice as large.
  anim.gearAnim();
  anim.enabled = false;
  anim.enabled = true;
  time.step(500);
  const angles = [...anim.gearArr, anim.light].map(({ angle }) => angle);
  // Degrees per second. After half a second the angles should be near 180, -135 and -180.
  for (const [i, rate] of [360, -270, -360].entries()) {
    expect(Math.abs((angles[i] ?? 0) - rate / 2)).toBeLessThan(15);
  }
});

test('a panel extends to the end of its library', () => {
  const panel = node.addComponent(FossilMainCP);
  panel.librayNode = box('library', [100, 1000], [0, -200], node);
  panel.mask = box('mask', [100, 100], [0, 0], node);
  time.frames();
  // The library begins 200 below the top of the panel, so the panel needs 200 + 1000. The mask
  // gets the library's height plus that of the screen.
  expect([node.height, panel.mask.height]).toEqual([1200, 1000 + screen.visibleSize.height]);
  panel.librayNode.height = 500;
  // 200 + 500, without a frame in between: the panel reacts to the change of size itself.
  expect(node.height).toBe(700);
});

test('a sprite uses a material while enabled, and shifts its colours on request', () => {
  const sprite = node.addComponent(Sprite);
  const own = node.addComponent(MaterialSprite);
  own.setProperty('playTime', 5);
  own.material = Material.FLASH;
  time.step(1000);
  expect(sprite.getMaterial().get('playTime')).toBeGreaterThan(0.9);
  own.enabled = false;
  expect(sprite.getMaterial().name).toBe('normal');

  const hsl = node.addComponent(HslSprite);
  time.frames();
  // As long as no colour is shifted, the sprite keeps its normal material.
  expect(sprite.getMaterial().name).toBe('normal');
  hsl.dL = -0.25;
  time.frames();
  hsl.callbackH({ progress: 0.5 });
  const shown = ['u_dH', 'u_dS', 'u_dL'].map((name) => sprite.getMaterial().get(name));
  // Progress 0.5 is half the colour circle, 180 degrees. It affects only what is shown: dH itself
  // stays 0, and the lightness set before is kept.
  expect([...shown, hsl.dH]).toEqual([180, 0, -0.25, 0]);
});

test('finds the position of a node on the screen, in pixels from the top left', () => {
  const parent = box('parent', [10, 10], [0, 0]);
  parent.scale = 0.5;
  const inner = box('inner', [100, 40], [200, 600], parent);
  inner.scale = 2;
  // The parent halves everything: the middle is at (100, 300) and the box measures 100 by 40, so
  // its left edge is at 50 and its top at 320, counted from below. The returned width and height
  // include only the node's own scale, 100 * 2 and 40 * 2.
  expect(NodeUtil.nodeToFrameCanvas(inner)).toEqual({
    x: 50,
    y: 1280 - 320,
    width: 200,
    height: 80,
  });
  expect(NodeUtil.toFrameCanvas(100, 1200, 200, 80)).toMatchObject({ x: 100, y: 80 });
});

test('a picture of the design size covers a screen of any shape', () => {
  node.addComponent(ScreenCover);
  time.frames();
  const shapes = [
    [720, 1440],
    [900, 1280],
    [720, 1280],
  ] as const;
  const scales = shapes.map(([width, height]) => {
    fitScreen(width, height);
    return node.scale;
  });
  // The larger ratio to 720 by 1280 wins: 1440 / 1280 = 1.125 and 900 / 720 = 1.25. The last shape
  // shows that the picture also shrinks again.
  expect(scales).toEqual([1.125, 1.25, 1]);
});

test.each([
  ['window', undefined],
  ['panel in the same view', 'page'],
])("the second tap doesn't reach a %s opened by the first", (_what, page) => {
  const guard = canvas.addComponent(SecondTaps);
  const view = page ? box(page, [300, 300]) : undefined;
  const button = box('button', [100, 100], [0, 0], view);
  const confirm = vi.fn();
  // The cover is added after the button and lies above it, so later taps at this spot meet the
  // cover.
  button.onTouch('end', () => box('cover', [300, 300], [0, 0], view).onTouch('end', confirm));
  tapNode(button);
  time.step(100);
  tapNode(button);
  expect(confirm).not.toHaveBeenCalled();
  time.step(300);
  tapNode(button);
  expect(confirm).toHaveBeenCalledOnce();
  // beforeEach removes only the children of the canvas, so the guard would go on to filter the
  // taps of later tests.
  guard.destroy();
});

test('a weighty node that appears where something else was tapped ignores taps for a second', () => {
  const guard = canvas.addComponent(SecondTaps);
  const taps: string[] = [];
  const fight = box('fight', [300, 100]);
  fight.addComponent(Weighty);
  fight.onTouch('end', () => taps.push('fight'));
  // What was there before doesn't matter.
  tapNode(fight);
  time.step(100);
  tapNode(fight);
  // Two quick taps on a node that was already there both count. splice(0) also empties the list
  // for the next check.
  expect(taps.splice(0)).toHaveLength(2);
  time.step(500);

  const result = box('result', [300, 300]);
  result.onTouch('end', () => taps.push('result'));
  tapNode(result);
  // The server's answer takes its time.
  time.step(1500);
  result.destroy();
  // Taps at about 50, 450 and 850 ms after the result has gone, all ignored. The one at 1050 ms
  // counts, so the ignored taps don't extend the second.
  for (const pause of [50, 400, 400]) {
    time.step(pause);
    tapNode(fight);
  }
  expect(taps.splice(0)).toEqual(['result']);
  time.step(200);
  tapNode(fight);
  expect(taps.splice(0)).toEqual(['fight']);

  // A hint has long pointed at it, and closes as it lets the tap through.
  time.step(1000);
  const window = box('window', [300, 300]);
  window.onTouch('end', () => window.destroy());
  tapNode(window);
  const hint = box('hint', [300, 300]);
  hint.onTouch('start', () => {
    // Lets the touch go on to the node beneath, although the hint is destroyed in the same moment.
    if (hint.touches) hint.touches.swallow = false;
    hint.destroy();
  });
  time.step(1500);
  tapNode(fight);
  expect(taps.splice(0)).toEqual(['fight']);

  // A list that was dragged there is meant to be tapped.
  const list = box('list', [300, 300]);
  list.onTouch('end', () => {});
  tapNode(list);
  // After the tap, so that the drag is the last thing that happened at this place.
  drag(list, { x: 0, y: 300 });
  list.destroy();
  tapNode(fight);
  expect(taps).toEqual(['fight']);
  guard.destroy();
});

test('the second tap on a window closed by the first reaches nothing beneath it', () => {
  const guard = canvas.addComponent(SecondTaps);
  const taps: string[] = [];
  const beneath = box('beneath', [300, 300]);
  const aside = box('aside', [20, 20], [120, 0], beneath);
  beneath.onTouch('end', () => taps.push('beneath'));
  // Closes a window with one tap, taps again after the given time and returns what got through.
  // The first tap meets the window although it aims at beneath, because the window lies on top.
  const tapAfter = (ms: number, spot = beneath) => {
    const window = box('window', [300, 300]);
    window.onTouch('end', () => window.destroy());
    tapNode(beneath);
    time.step(ms);
    tapNode(spot);
    // Long enough for the guard to forget these taps before the next round.
    time.step(1000);
    return taps.splice(0);
  };
  expect(tapAfter(100)).toEqual([]);
  expect(tapAfter(400)).toEqual(['beneath']);
  // 120 pixels away is no second tap on the same spot, so it passes even after 100 ms. The small
  // node has no listener of its own, and beneath hears the tap.
  expect(tapAfter(100, aside)).toEqual(['beneath']);
  // A slow device handles the second tap late.
  const { period } = time;
  time.period = 300;
  time.frames();
  // The same 400 ms let the tap through above, but with frames of 300 ms it still counts as the
  // second one.
  expect(tapAfter(400)).toEqual([]);
  time.period = period;

  // The target of a drag may disappear and something else take its place, which can be tapped at
  // once.
  const plant = box('plant', [300, 300]);
  plant.onTouch('end', () => plant.destroy());
  drag(aside, plant);
  time.step(100);
  tapNode(beneath);
  expect(taps).toEqual(['beneath']);
  guard.destroy();
});
