/*
 * Tests what nodes show: sprites and their materials, masks, beams, and clips that change pictures
 * or values over time. Setters take effect within the call, whereas beams and clips advance when
 * `time.frames` runs frames of 1/60 second. The helper `player` builds a sprite with a clip
 * player, collects the reported ends in `ends`, and reads the current picture through `shown`.
 * Most expected values in the clip tests come from dividing the frames that have run by the rate
 * of the clip.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  Beam,
  Clip,
  ClipEvent,
  ClipPlayer,
  Component,
  canvas,
  copyNode,
  Frame,
  instantiate,
  Mask,
  Material,
  Node,
  NodeEvent,
  Prefab,
  Sprite,
  Texture,
  use,
  WrapMode,
} from '../../engine';
import { useManualTime } from '../../engine/testing/ManualTime';

const time = useManualTime();
beforeEach(() => canvas.destroyChildren());

/**
 * The scale of 2 turns the rectangle of 40 × 20 in the frames below into 20 × 10 units.
 */
const page = new Texture('page', 256, 256, 2);
/** 40 × 30 units, 20 × 10 of which are left after trimming. */
const frame = (name: string) =>
  new Frame(name, page, { x: 0, y: 0, w: 40, h: 20, left: 5, top: 5, width: 40, height: 30 });

function nodeWith(x = 0, y = 0): Node {
  const node = new Node('node');
  node.setPosition(x, y);
  canvas.addChild(node);
  return node;
}

test('a new picture resizes the node within the call, unless its size is custom', () => {
  const sprite = nodeWith().addComponent(Sprite);
  const { node } = sprite;
  const told: number[] = [];
  node.on(NodeEvent.SIZE_CHANGED, () => told.push(node.width));
  sprite.frame = frame('ui/a');
  expect([sprite.frame.name, node.width, node.height]).toEqual(['a', 40, 30]);
  sprite.sizeMode = 'trimmed';
  expect([node.width, node.height]).toEqual([20, 10]);
  sprite.sizeMode = 'custom';
  node.setSize(7, 7);
  sprite.frame = frame('ui/b');
  // The last picture has the same measures as the first but causes no report, because a custom
  // size is left alone. The 7 comes from `setSize`.
  expect(told).toEqual([40, 20, 7]);
  // The stored frame doesn't pass through the `frame` setter, so the node gets its size on
  // entering the scene.
  const stored = instantiate(new Prefab('ui/c', { with: use(Sprite, { _frame: frame('ui/c') }) }));
  canvas.addChild(stored);
  expect(stored.width).toBe(40);
});

test('uniforms belong to a single sprite; grey can be switched on and off', () => {
  const sprite = nodeWith().addComponent(Sprite);
  const other = nodeWith().addComponent(Sprite);
  sprite.setMaterial(Material.HSL);
  other.setMaterial(Material.HSL);
  sprite.getMaterial().set('u_dH', 90);
  // A name that the material doesn't know is ignored and not added.
  sprite.getMaterial().set('unknown', 1);
  expect([sprite.material.get('u_dH'), sprite.material.has('unknown')]).toEqual([90, false]);
  // Both sprites started from the same `Material.HSL`, so a value written for one must go into a
  // material of its own.
  expect(other.material.get('u_dH')).toBe(0);
  sprite.grey = true;
  expect(sprite.material.name).toBe('grey');
  sprite.grey = false;
  // Switching grey off leads to the normal material, not back to the HSL one that was set before.
  expect(sprite.material).toBe(Material.NORMAL);
});

test('masks limit touches to their shape while they are enabled and not inverted', () => {
  const node = nodeWith();
  node.setSize(100, 100);
  const mask = node.addComponent(Mask);
  // The three points lie to the right of the centre, to its left, and beyond the node, which ends
  // at 50.
  const hits = () => [node.clip?.(40, 0), node.clip?.(-20, 0), node.clip?.(60, 0)];
  expect(hits()).toEqual([true, true, false]);
  mask.type = 'path';
  // A path without any drawing covers nothing, so every point is refused.
  expect(hits()).toEqual([false, false, false]);
  mask.drawing.rect(0, -10, 70, 20);
  mask.drawing.fill();
  // The drawing replaces the node's rectangle and may be larger: it runs from 0 to 70, so 60 is
  // inside although the node ends at 50, and -20 is outside.
  expect(hits()).toEqual([true, false, true]);
  mask.drawing.clear();
  mask.drawing.moveTo(-50, -50);
  mask.drawing.lineTo(50, 0);
  mask.drawing.lineTo(-50, 50);
  mask.drawing.fill();
  // The triangle narrows towards (50, 0). At x = 40 it reaches just 5 up and down, so y = 0 is
  // inside and y = 20 is not.
  expect([...hits(), node.clip?.(40, 20)]).toEqual([true, true, false, false]);
  mask.inverted = true;
  // Without a clip function, touches aren't limited at all. An inverted mask and a disabled one
  // both end up here.
  expect(node.clip).toBeNull();
  mask.inverted = false;
  mask.enabled = false;
  expect(node.clip).toBeNull();
});

test('a beam connects two moving nodes, and stays where it was when one is gone', () => {
  const [from, to] = [nodeWith(10, 10), nodeWith(10, 40)];
  const node = nodeWith();
  node.setSize(60, 8);
  node.addComponent(Beam).connect(from, to);
  // The beam sits halfway between the ends and is stretched to their distance: 30 / 60 = 0.5. This
  // happens in `connect` itself, before any frame has run.
  expect([node.x, node.y, node.angle, node.scaleX]).toEqual([10, 25, 90, 0.5]);
  to.setPosition(130, 10);
  time.frames();
  // The ends are now 120 apart on one level, so the scale is 120 / 60 = 2 and the middle 70. The
  // beam follows on the next frame, not when a node moves.
  expect([node.x, node.y, node.angle, node.scaleX]).toEqual([70, 10, 0, 2]);
  to.destroy();
  from.x = 0;
  time.frames();
  expect(node.x).toBe(70);
});

const frames = ['0', '1', '2'].map(frame);

function player(...clips: Clip[]) {
  const sprite = nodeWith().addComponent(Sprite);
  const added = sprite.addComponent(ClipPlayer);
  for (const clip of clips) added.add(clip);
  const ends: string[] = [];
  added.node.on(ClipEvent.FINISHED, (_: ClipPlayer, state) => ends.push(state.clip.name));
  // `-` stands for a sprite without a picture, as when a clip has `null` among its frames.
  return { player: added, ends, shown: () => sprite.frame?.name ?? '-' };
}

test('frames follow at the given rate, a missing one is empty, and the end is reported once', () => {
  const [first, , last] = frames as [Frame, Frame, Frame];
  const clip = new Clip({ name: 'walk', rate: 30, frames: [first, null, last] });
  const { player: walker, ends, shown } = player(clip);
  expect(walker.play('none')).toBeNull();
  const state = walker.play('walk');
  // `play` shows the first picture at once, so the record starts before any time has passed.
  const seen = [shown()];
  for (let i = 0; i < 6; i++) {
    time.frames();
    seen.push(shown());
  }
  // At 30 pictures a second each one lasts two frames. The last remains when the clip is over.
  expect(seen).toEqual(['0', '0', '-', '-', '2', '2', '2']);
  time.frames(10);
  expect([ends, state?.playing]).toEqual([['walk'], false]);
});

test('looping, stopping, starting another clip and setting the time report no end', () => {
  const once = new Clip({ name: 'once', rate: 60, frames });
  const loop = new Clip({ name: 'loop', rate: 60, frames, wrapMode: WrapMode.LOOP });
  const { player: added, ends, shown } = player(once, loop);
  added.play('loop');
  // The loop repeats after 3 frames, and 31 = 10 × 3 + 1, so the second picture is showing.
  time.frames(31);
  expect(shown()).toBe('1');
  added.play('once');
  added.play('once');
  added.stop();
  added.play('once');
  // The clip lasts 3 / 60 = 0.05 seconds, so this jumps beyond its end. The last picture appears,
  // but the clip didn't get there by playing and no end is reported.
  added.setTime(1);
  time.frames(10);
  expect([shown(), ends]).toEqual(['2', []]);
  const state = added.play('once');
  // The mode is changed on the state of this run and not on the clip, and it takes effect while
  // playing.
  if (state) state.wrapMode = WrapMode.LOOP;
  time.frames(10);
  expect([state?.playing, ends]).toEqual([true, []]);
  added.remove('once');
  expect([state?.playing, added.state('once')]).toEqual([false, null]);
});

test('values of children are animated, and pause while the node is hidden', () => {
  const keys = [
    [0, 0],
    [1, 60],
  ] as const;
  const clip = new Clip({ name: 'move', tracks: [{ path: 'arm', property: 'x', keys }] });
  const { player: added, ends } = player(clip);
  const arm = new Node('arm');
  added.node.addChild(arm);
  added.play('move');
  time.frames(30);
  expect(arm.x).toBeCloseTo(30);
  added.node.active = false;
  // A whole second goes by while the node is hidden. The arm stays at 30 and later continues from
  // there, reaching 60 after 30 more frames.
  time.frames(60);
  added.node.active = true;
  expect(arm.x).toBeCloseTo(30);
  time.frames(30);
  expect([arm.x, ends]).toEqual([60, ['move']]);
});

test('calls are made once per round when their frame is reached, and may stop the clip', () => {
  class Stopper extends Component {
    stopAt = -1;
    calls: number[] = [];
    reached(index: number): void {
      this.calls.push(index);
      if (index === this.stopAt) this.getComponent(ClipPlayer)?.stop();
    }
  }
  const calls = [0, 1, 2].map((index) => ({ frame: index, method: 'reached', args: [index] }));
  const clip = new Clip({ name: 'loop', rate: 20, frames, calls, wrapMode: WrapMode.LOOP });
  const { player: added, shown } = player(clip);
  const stopper = added.node.addComponent(Stopper);
  added.play('loop');
  time.frames(18);
  // Each picture lasts 3 frames and a round 9, so frame 18 is the exact start of the third round
  // and makes the call for picture 0 once more.
  expect(stopper.calls).toEqual([0, 1, 2, 0, 1, 2, 0]);
  stopper.calls = [];
  stopper.stopAt = 1;
  // Starting at the time of picture 1 makes the call that belongs to it but not the one before.
  // That call stops the clip, and its picture stays.
  added.play('loop', 1 / clip.rate);
  time.frames(10);
  expect([stopper.calls, shown()]).toEqual([[1], '1']);
});

test("a call that restarts its own clip at the last moment doesn't end it", () => {
  const calls = [{ frame: 2, method: 'again' }];
  // At 180 pictures a second, the whole clip fits into one frame of time, so the call and the end
  // fall into the same step.
  const { player: added, ends } = player(new Clip({ name: 'walk', rate: 180, frames, calls }));
  class Repeater extends Component {
    left = 1;
    again(): void {
      if (this.left-- > 0) added.play('walk');
    }
  }
  added.node.addComponent(Repeater);
  const state = added.play('walk');
  time.frames();
  // The restart within the call must win over the end that was due in this step. The next frame
  // plays the clip through again, now without a restart, and reports the end once.
  expect([state?.playing, ends]).toEqual([true, []]);
  time.frames();
  expect([state?.playing, ends]).toEqual([false, ['walk']]);
});

test('a prefab plays its default clip from the start', () => {
  const _defaultClip = new Clip({ name: 'idle', rate: 30, frames });
  const parts = [Sprite, use(ClipPlayer, { _defaultClip, _playOnLoad: true })];
  const node = instantiate(new Prefab('ui/idler', { with: parts }));
  canvas.addChild(node);
  time.frames(3);
  // Playing starts when the node enters the scene. Three frames at half a picture each give 1.5,
  // so the second picture is showing.
  expect(node.getComponent(Sprite)?.frame?.name).toBe('1');
});

test('a copy plays independently', () => {
  const { player: added } = player(new Clip({ name: 'walk', rate: 30, frames }));
  const copy = copyNode(added.node);
  canvas.addChild(copy);
  // The copy knows the clip without a call of `add`. Playing it leaves the original sprite without
  // a picture, so the two share no running state.
  expect(copy.getComponent(ClipPlayer)?.play('walk')?.playing).toBe(true);
  time.frames(3);
  expect([copy, added.node].map((node) => node.getComponent(Sprite)?.frame?.name)).toEqual([
    ...['1', undefined],
  ]);
});
