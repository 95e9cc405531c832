/*
 * Checks how loosely ordered arguments are matched to names, and how the animation pool turns a
 * table into clips, plays them on nodes and takes the nodes back. Pictures come from fake assets
 * and arrive when the manual clock is stepped, so a test can look at the state before, during and
 * after loading. Each test gets a new clock, new assets and a new pool with the same table. Clips
 * run at ten pictures a second, which is what the steps of 50, 100 and 150 ms are measured
 * against.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  type Clip,
  ClipPlayer,
  Component,
  Frame,
  log,
  Node,
  register,
  Sprite,
  scene,
  Texture,
  WrapMode,
} from '../../engine';
import { type FakeAssets, useFakeAssets, useManualTime } from '../../engine/testing';
import { AnimationPool } from '../../src/util/AnimationPool';
import {
  CLIP_FORMS,
  FRAME_FORMS,
  NODE_FORMS,
  STILL_FORMS,
} from '../../src/util/animationArguments';
import { type Forms, sortArguments } from '../../src/util/argumentForms';

/**
 * Has no behaviour of its own. It is the class under which the pool hands out and takes back
 * nodes.
 */
class Effect extends Component {}
register({ Effect });

/**
 * Two separate nodes, because some forms accept a node and a parent side by side and tell them
 * apart by position.
 */
const [node, other] = [new Node('node'), new Node('other')];
const done = () => {};
const { NORMAL, LOOP } = WrapMode;
const t = node;
const C = Effect;

/** The arguments, and the names under which they are found. */
const cases: [forms: Forms, args: unknown[], names: string][] = [
  [CLIP_FORMS, [t, 'run'], 'target anim'],
  [CLIP_FORMS, [t, 'dir', 'run'], 'target dir anim'],
  [CLIP_FORMS, [t, 'run', LOOP], 'target anim wrapMode'],
  [CLIP_FORMS, [t, 'run', LOOP, done], 'target anim wrapMode callback'],
  [CLIP_FORMS, [t, 'dir', 'run', done], 'target dir anim callback'],
  [CLIP_FORMS, [t, 'dir', 'run', LOOP], 'target dir anim wrapMode'],
  [CLIP_FORMS, [t, 'dir', 'run', 'key'], 'target dir anim clipKey'],
  [CLIP_FORMS, [t, 'dir', 'run', 'key', done], 'target dir anim clipKey callback'],
  [CLIP_FORMS, [t, 'dir', 'run', LOOP, done], 'target dir anim wrapMode callback'],
  [CLIP_FORMS, [t, 'dir', 'run', 'key', LOOP], ''],
  [CLIP_FORMS, [t, 'dir', 'run', 'key', LOOP, done], 'target dir anim clipKey wrapMode callback'],
  [FRAME_FORMS, [t, 'dir', 'run', 'key'], 'target dir anim clipKey'],
  [FRAME_FORMS, [t, 'dir', 'run', 3], 'target dir anim frame'],
  [FRAME_FORMS, [t, 'dir', 'run', done], 'target dir anim callback'],
  [FRAME_FORMS, [t, 'dir', 'run', 'key', 3], 'target dir anim clipKey frame'],
  [FRAME_FORMS, [t, 'dir', 'run', 'key', done], 'target dir anim clipKey callback'],
  [FRAME_FORMS, [t, 'dir', 'run', 3, done], 'target dir anim frame callback'],
  [FRAME_FORMS, [t, 'dir', 'run', 'key', 3, done], 'target dir anim clipKey frame callback'],
  [NODE_FORMS, ['dir', 7, t], 'dir anim node'],
  [NODE_FORMS, ['dir', 7, t, 'key'], 'dir anim node clipKey'],
  [NODE_FORMS, ['dir', 7, t, done], 'dir anim node callback'],
  [NODE_FORMS, ['dir', 7, t, LOOP], 'dir anim node wrapMode'],
  [NODE_FORMS, ['dir', 7, t, other], 'dir anim node parent'],
  [NODE_FORMS, ['dir', 7, t, LOOP, 'key'], 'dir anim node wrapMode clipKey'],
  [NODE_FORMS, ['dir', 7, t, LOOP, done], 'dir anim node wrapMode callback'],
  [NODE_FORMS, ['dir', 7, t, other, LOOP, done], 'dir anim node parent wrapMode callback'],
  [NODE_FORMS, ['dir', 7, 'key', t, LOOP, done], 'dir anim clipKey node wrapMode callback'],
  [
    NODE_FORMS,
    ['d', 7, 'k', t, other, LOOP, done],
    'dir anim clipKey node parent wrapMode callback',
  ],
  [STILL_FORMS, ['dir', 7, C], 'dir anim componentClass'],
  [STILL_FORMS, ['dir', 7, C, 2], 'dir anim componentClass frame'],
  [STILL_FORMS, ['dir', 7, C, other], 'dir anim componentClass parent'],
  [STILL_FORMS, ['dir', 7, C, done], 'dir anim componentClass callback'],
  [STILL_FORMS, ['dir', 7, 'key', C], 'dir anim clipKey componentClass'],
  [STILL_FORMS, ['dir', 7, C, 2, other], 'dir anim componentClass frame parent'],
  [STILL_FORMS, ['dir', 7, 'key', C, other], 'dir anim clipKey componentClass parent'],
  [STILL_FORMS, ['dir', 7, C, 2, done], 'dir anim componentClass frame callback'],
  [STILL_FORMS, ['dir', 7, C, other, done], 'dir anim componentClass parent callback'],
  [STILL_FORMS, ['dir', 7, 'key', C, done], 'dir anim clipKey componentClass callback'],
  [STILL_FORMS, ['dir', 7, 'key', C, 2], 'dir anim clipKey componentClass frame'],
  [STILL_FORMS, ['dir', 7, 'key', C, 2, other], 'dir anim clipKey componentClass frame parent'],
  [STILL_FORMS, ['dir', 7, C, 2, other, done], 'dir anim componentClass frame parent callback'],
  [STILL_FORMS, ['d', 7, 'k', C, other, done], 'dir anim clipKey componentClass parent callback'],
  [STILL_FORMS, ['d', 7, 'k', C, 2, done], 'dir anim clipKey componentClass frame callback'],
];

// The names are joined in the order in which they were found, so the order of the keys is checked
// too, but not the values. The number of strings decides what a string means: [t, 'run'] has just
// an anim, while [t, 'dir', 'run'] has a dir first. Effect and done are both functions, so a class
// has to be told apart from a callback.
test.each(cases)('sorts arguments, case %#: %3$s', (forms, args, names) => {
  expect(Object.keys(sortArguments(forms, args)).join(' ')).toBe(names);
});

/**
 * The size of 40 by 30 reappears below as the width and height that a node takes from its picture.
 */
const frame = (path: string) => Frame.of(new Texture(path, 40, 30));
const clip = (name: string, ...frames: string[]) => ({ name, sample: 10, frames });
/**
 * The keys of 'hit' are deliberately not in the order of use. JavaScript lists integer-like keys
 * first and ascending, so they come out as 2, 10, zero, and '2' is the clip that starts by
 * default.
 */
const TABLE = {
  fx: {
    relativePath: 'pic/',
    anims: {
      hit: { zero: clip('zero', 'a'), 10: clip('10', 'a', 'b'), 2: clip('2', 'b', 'a', 'b') },
      1: { play: clip('play', 'a', 'b') },
    },
  },
};

let time = useManualTime();
let assets: FakeAssets;
let pool: AnimationPool;
let warnings = 0;

beforeEach(() => {
  time = useManualTime();
  assets = useFakeAssets();
  for (const name of ['a', 'b']) assets.add('frame', `pic/${name}`, frame(`pic/${name}`));
  warnings = 0;
  // Warnings are counted instead of printed, so a test can check that each failure gave one.
  log.warn = () => warnings++;
  pool = new AnimationPool();
  pool.initConfig(TABLE);
});

/**
 * Undefined when the node has no sprite or its sprite has no picture, which is how a cleaned node
 * is recognised.
 */
const shown = (target: Node) => target.getComponent(Sprite)?.frame?.name;
const clips = (target: Node) => target.getComponent(ClipPlayer)?.clips.map(({ name }) => name);

test('builds the clips of an animation and starts the first, integer names first', () => {
  const target = new Node();
  const answers: unknown[] = [];
  scene.addChild(target);
  pool.getAnimationClips(target, 'fx', 'hit', LOOP, (_player, isError, state) =>
    answers.push(isError, state?.clip.name, state?.wrapMode),
  );
  // The pictures are still loading, so nothing has been answered yet.
  expect(answers).toEqual([]);
  time.step(50);
  expect([answers, clips(target)]).toEqual([
    [false, '2', LOOP],
    ['2', '10', 'zero'],
  ]);
  // Clip '2' begins with b. A picture lasts 100 ms, so after 50 ms it is still the first one.
  expect([shown(target), target.width]).toEqual(['b', 40]);
  // The second time nothing has to load, and only the new clips remain.
  const asked = assets.asked.length;
  // The pictures are already there, so the answer comes during the call, without a step of the
  // clock.
  pool.getAnimationClips(target, 'fx', 'hit', 'zero', (_player, isError, state) =>
    answers.push(isError, state),
  );
  // The first call pushed three values, which the slice skips. With a clip key and no wrap mode
  // the answer has no state, and the count of requests is unchanged.
  expect([answers.slice(3), clips(target), assets.asked.length]).toEqual([
    [false, null],
    ['zero'],
    asked,
  ]);
  target.destroy();
});

test('anything missing from the table gives an error at once', () => {
  const answers: boolean[] = [];
  const answer = (_target: unknown, isError: boolean) => answers.push(isError);
  pool.getAnimationClips(new Node(), 'none', 'hit', answer);
  pool.getAnimationClips(new Node(), 'fx', 'hit', 'none', answer);
  // Clip '2' has three pictures with the indices 0 to 2, so 3 is just past the end.
  pool.setSpriteFrame(new Node(), 'fx', 'hit', '2', 3, answer);
  expect([answers, warnings]).toEqual([[true, true, true], 3]);
  const target = new Node();
  // Index 1 of b, a, b is a.
  pool.setSpriteFrame(target, 'fx', 'hit', '2', 1, answer);
  time.step(50);
  expect([answers[3], shown(target), target.height]).toEqual([false, 'a', 30]);
});

test('a node played once is returned at the end of its clip, as good as new', () => {
  const parent = new Node();
  scene.addChild(parent);
  const effect = pool.getAndPlayOnce('fx', 1, Effect, parent);
  expect(effect).toBeInstanceOf(Effect);
  // These changes must be gone when the node is handed out again.
  effect.node.setScale(3);
  effect.node.opacity = 9;
  // The clip has two pictures and lasts 200 ms. At 150 ms it shows the second, and by 300 ms it
  // has ended and the node has left its parent.
  time.step(150);
  expect([effect.node.parent, shown(effect.node)]).toEqual([parent, 'b']);
  time.step(150);
  expect(effect.node.parent).toBe(null);
  const next = pool.getAnimationNode(Effect);
  expect(next).toBe(effect);
  expect([next.node.scale, next.node.opacity, shown(next.node)]).toEqual([1, 255, undefined]);
  pool.put(next, Effect);
  // A missing animation still answers with a usable component, but the node goes straight back to
  // the pool. That is why the next request gets the same one.
  expect(pool.getAndPlayOnce('fx', 'none', Effect)).toBe(next);
  expect(pool.getAnimationNode(Effect)).toBe(next);
  parent.destroy();
});

test('a given node moves to its parent and plays once or in a loop', () => {
  const [target, parent] = [new Node(), new Node()];
  const modes: unknown[] = [];
  scene.addChild(parent);
  // The methods are taken off the pool and called on their own, so they must work without a
  // receiver. Turning them into ordinary methods that use this would break such calls.
  for (const play of [pool.getAndPlayOnceByNode, pool.getAndPlayLoopByNode]) {
    play('fx', 'hit', target, '10', parent);
    time.step(50);
    modes.push(target.getComponent(ClipPlayer)?.state('10')?.wrapMode);
  }
  // The second play replaces the clip instead of adding another, so a single '10' remains.
  expect([modes, clips(target), target.parent]).toEqual([[NORMAL, LOOP], ['10'], parent]);
  parent.destroy();
});

test('anything still loading for a returned node never affects its next use', () => {
  const path = 'clips/burst';
  const late: string[] = [];
  assets.add('clip', path, { name: 'burst', rate: 10, duration: 1 } as Clip);
  // Two loads are now under way for one node: the pictures of the table and, below, a separate
  // clip.
  const effect = pool.getAndPlay('fx', 'hit', null, Effect, null, LOOP, () => late.push('table'));
  const { node } = effect;
  pool.playAnimByNode(node, 'burst', path, LOOP, null, null, () => late.push('clip'));
  // The node is returned before either load has arrived and is handed out again at once. It is the
  // same object, so checking that the node still exists would not be enough to discard the old
  // loads.
  pool.put(effect, Effect);
  expect(pool.getAnimationNode(Effect)).toBe(effect);
  time.step(50);
  // Neither callback has run, and the new user finds no clip and no picture from the earlier use.
  expect([late, clips(node), shown(node)]).toEqual([[], [], undefined]);
});

test('a clip stops after a frame', () => {
  const target = new Node();
  scene.addChild(target);
  const player = target.addComponent(ClipPlayer);
  pool.getAnimationClips(target, 'fx', 'hit');
  time.step(50);
  // Clip '2' shows b, a, b. At 150 ms picture 1 is on display and the clip still plays. At 250 ms
  // it would have moved on to the third, but it has stopped and still shows a.
  pool.gotoAndStopFrameByNode('2', '', target, 1);
  time.step(150);
  expect(player.state('2')?.playing).toBe(true);
  time.step(100);
  expect([player.state('2')?.playing, shown(target)]).toEqual([false, 'a']);
  target.destroy();
});

test('a cleared pool plays nothing until it has a table again', () => {
  const answers: unknown[] = [];
  pool.getAnimationClips(new Node(), 'fx', 'hit', () => answers.push('loading'));
  // Clearing drops the answer that is still waiting for its pictures.
  pool.clear();
  // Callers still get a component without a table, so they need no check for null, but the
  // callback does not run.
  expect(
    pool.getAndPlay('fx', 'hit', null, Effect, null, LOOP, () => answers.push('clear')),
  ).toBeInstanceOf(Effect);
  time.step(50);
  expect(answers).toEqual([]);
});
