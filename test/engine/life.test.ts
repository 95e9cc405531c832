/*
 * Checks when the engine calls components, timers, tweens and listeners, and in which order. Most
 * tests build nodes below the shared canvas, let hooks write to a shared list of calls, advance a
 * manual clock by frames or milliseconds, and compare the list. Whatever a test attaches to the
 * canvas itself, or replaces in the clock or the hooks, it has to put back, because clearing the
 * canvas between tests is only about its children.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  Component,
  canvas,
  clock,
  Emitter,
  EngineEvent,
  engineEvents,
  errorHook,
  FramePacer,
  frameHooks,
  isValid,
  Node,
  runFrame,
  tween,
} from '../../engine';
import { useManualTime } from '../../engine/testing/ManualTime';

let time = useManualTime();
let calls: string[] = [];
beforeEach(() => {
  time = useManualTime();
  // The first frame covers the time since the last one.
  time.frames();
  canvas.destroyChildren();
  // Emptied last, since destroying the children of the previous test can still run hooks that
  // write to the list.
  calls = [];
});

class Witness extends Component {
  /**
   * A copy of the name as it was when the component was made. A test can change it later to see
   * which hooks run after that.
   */
  label = this.node.name;
  override onLoad(): void {
    calls.push(`${this.label} load`);
  }
  override onEnable(): void {
    calls.push(`${this.label} enable`);
  }
  override start(): void {
    calls.push(`${this.label} start`);
  }
  override onDisable(): void {
    calls.push(`${this.label} disable`);
  }
  override onDestroy(): void {
    calls.push(`${this.label} destroy`);
  }
}

/**
 * Without a parent the node is outside the scene and no hook runs yet. With a parent in the scene,
 * the node is already there when the component is added, so its hooks run before this returns.
 */
function witness(name: string, parent?: Node): Witness {
  const node = new Node(name);
  parent?.addChild(node);
  return node.addComponent(Witness);
}

test('onLoad and onEnable run within the adding call, parents first; start runs in the next frame', () => {
  const parent = witness('parent');
  witness('child', parent.node);
  canvas.addChild(parent.node);
  expect(calls).toEqual(['parent load', 'child load', 'parent enable', 'child enable']);
  // The new label shows up in the start call but not in the load and enable calls, so start really
  // was put off until the frame.
  parent.label = 'set after adding';
  time.frames();
  expect(calls.slice(4)).toEqual(['set after adding start', 'child start']);
});

test("a component added by a hook has loaded when the call returns, and removing one doesn't stop others from loading", () => {
  class Filler extends Component {
    override onLoad(): void {
      // The component destroys itself while it is being loaded, and its destroy hook adds a child.
      // That changes both the components and the children in the middle of the activation.
      this.destroy();
    }
    override onDestroy(): void {
      const child = witness('child', this.node);
      calls.push(`loaded ${child.loaded} running ${child.running}`);
    }
  }
  const node = new Node('list');
  node.addComponent(Filler);
  node.addComponent(Witness);
  canvas.addChild(node);
  // The child is complete before the call that added it returns, and so before the second
  // component of its parent has loaded. That one must not be skipped although the list of
  // components became shorter.
  expect(calls).toEqual([
    ...['child load', 'child enable', 'loaded true running true'],
    ...['list load', 'list enable'],
  ]);
});

test('below a hidden node, no hook runs until it is first shown', () => {
  const parent = witness('parent');
  parent.node.active = false;
  canvas.addChild(parent.node);
  // Added after the parent was hidden and put into the scene, so it must follow the state of its
  // parent and not its own.
  witness('child', parent.node);
  time.frames(2);
  expect(calls).toEqual([]);
  parent.node.active = true;
  time.frames();
  // Hiding and showing take effect at once, without a frame between them. Only disable and enable
  // run again; load and start happen once in the life of a component.
  parent.node.active = false;
  parent.node.active = true;
  expect(calls).toEqual([
    ...['parent load', 'child load', 'parent enable', 'child enable'],
    ...['parent start', 'child start'],
    ...['parent disable', 'child disable', 'parent enable', 'child enable'],
  ]);
});

test('a node moved within the scene keeps running, and one brought back by a hook is intact', () => {
  const parent = witness('parent');
  const child = witness('child', parent.node);
  canvas.addChild(parent.node);
  calls = [];
  // Both moves go straight from one parent in the scene to another, with no detaching first, so
  // there is nothing to disable.
  canvas.addChild(child.node);
  parent.node.addChild(child.node);
  expect(calls).toEqual([]);
  // Assigned to the instance, this hides the method of the class. It shows the node again while it
  // is still being hidden, and the child must not be left disabled halfway.
  parent.onDisable = () => {
    parent.node.active = true;
  };
  parent.node.active = false;
  expect([parent.running, child.running, child.node.live]).toEqual([true, true, true]);
  parent.onDisable = () => canvas.addChild(parent.node);
  parent.node.detach();
  expect([canvas.childCount, child.running]).toEqual([1, true]);
});

test('destroy ends everything at once, even from within a hook', () => {
  class Suicide extends Component {
    override start(): void {
      this.node.destroy();
      // This line still runs after the destroy call, which has already called the disable and
      // destroy hooks of the other component. The node is no longer valid, but its name can still
      // be read.
      calls.push(String(isValid(this.node)), this.node.name);
    }
  }
  const node = new Node('short');
  node.addComponent(Witness);
  node.addComponent(Suicide);
  canvas.addChild(node);
  time.frames();
  expect(calls.slice(-4)).toEqual(['short disable', 'short destroy', 'false', 'short']);
});

test('a frame runs in a fixed order, and nothing is drawn before its start', () => {
  // Besides noting its step, each callback adds a new component, whose own start then shows when
  // components made in that step are started.
  const begin = (step: string) => () => {
    calls.push(step);
    witness(`its ${step}`, canvas);
  };
  class Worker extends Component {
    override update = begin('update');
    override lateUpdate = begin('late update');
  }
  const worker = canvas.addComponent(Worker);
  worker.schedule(begin('schedule'));
  tween(canvas).call(begin('tween')).start();
  engineEvents.on(EngineEvent.AFTER_UPDATE, begin('after update'), worker);
  const { draw } = frameHooks;
  frameHooks.draw = () => calls.push('draw');
  time.frames();
  // The hook is global and the worker sits on the canvas itself, so both would otherwise reach
  // into the tests that follow.
  frameHooks.draw = draw;
  worker.destroy();
  // Components made in update, schedule or tween start together before the late update. Those made
  // later start right after their step, and in any case before drawing.
  expect(calls.filter((call) => !/load|enable/.test(call))).toEqual([
    ...['update', 'schedule', 'tween'],
    ...['its update start', 'its schedule start', 'its tween start'],
    ...['late update', 'its late update start', 'after update', 'its after update start', 'draw'],
  ]);
});

test('updates run by order number, then by activation, whenever the components were added', () => {
  class Early extends Witness {
    /**
     * The type is written out because a readonly -1 would otherwise get the literal type -1, and
     * the subclass could not change it to 0.
     */
    static override readonly updateOrder: number = -1;
    static override readonly lateUpdateOrder: number = 1;
    override update(): void {
      calls.push(this.label);
    }
    override lateUpdate(): void {
      calls.push(`late ${this.label}`);
    }
  }
  class Plain extends Early {
    static override readonly updateOrder = 0;
    static override readonly lateUpdateOrder = 0;
  }
  const add = (name: string, type: typeof Early) => {
    const node = new Node(name);
    canvas.addChild(node);
    node.addComponent(type);
  };
  add('plain', Plain);
  add('early', Early);
  time.frames();
  add('new', Plain);
  time.frames();
  // Drops the load, enable and first update calls, so that one settled frame is compared.
  calls = [];
  time.frames();
  // For updates -1 comes before the two zeros, and for late updates 1 comes after them. Equal
  // numbers keep the order of activation, so "plain" stays before "new".
  expect(calls).toEqual(['early', 'plain', 'new', 'late plain', 'late new', 'late early']);
});

test('errors in a frame are reported, the component is called again, and all others run', () => {
  const errors: unknown[] = [];
  const old = errorHook.handle;
  errorHook.handle = (error) => errors.push(error);
  class Faulty extends Component {
    override update(): void {
      throw new Error('faulty');
    }
  }
  class Sound extends Component {
    override update(): void {
      calls.push('update');
    }
  }
  const node = new Node('both');
  canvas.addChild(node);
  const faulty = node.addComponent(Faulty);
  const sound = node.addComponent(Sound);
  // The same throwing function also serves as a listener, so two frames give two errors each, four
  // in all.
  engineEvents.on(EngineEvent.AFTER_UPDATE, faulty.update, faulty);
  engineEvents.on(EngineEvent.AFTER_UPDATE, () => calls.push('after'), sound);
  time.frames(2);
  errorHook.handle = old;
  expect([errors.length, calls]).toEqual([4, ['update', 'after', 'update', 'after']]);
});

test('listeners run once, in order, and can be added or removed at any time; those of destroyed targets are gone', () => {
  const events = new Emitter();
  const target = witness('target');
  const hear = (value: string) => void calls.push(value);
  const add = () => events.on('event', hear, 'late');
  // The listener added during the first event isn't called for that event, only from the second
  // one on.
  events.once('event', add);
  events.on('event', hear, target);
  events.on('event', hear, target);
  events.on('event', hear);
  events.emit('event', 'first');
  // One call is for the target, which was registered twice but counts once, and one for the
  // listener without a target.
  expect(calls).toEqual(['first', 'first']);
  target.destroy();
  // Registering for a target that is already destroyed has no effect. The two calls that follow
  // come from the listener without a target and the late one.
  events.on('event', hear, target);
  events.emit('event', 'second');
  expect(calls.slice(2)).toEqual(['second', 'second']);
  events.off('event', hear, 'late');
  events.emit('event', 'third');
  expect(calls.slice(4)).toEqual(['third']);
  events.clear('event');
  expect(events.has('event')).toBe(false);
});

test('the clock is frozen during a frame, even as real time passes', () => {
  const reads: number[] = [];
  class Reader extends Component {
    override update(): void {
      reads.push(clock.now, clock.now);
    }
  }
  const reader = canvas.addComponent(Reader);
  let real = clock.precise();
  // This clock moves on by 1 ms at every reading, so two equal readings within a frame prove that
  // the frame uses a stored time. It begins at the current time so as not to run backwards.
  clock.use({ now: () => ++real, wall: () => real, after: time.after.bind(time) });
  runFrame();
  runFrame();
  clock.use(time);
  reader.destroy();
  expect(reads[0]).toBe(reads[1]);
  expect(reads[2]).toBeGreaterThan(reads[1] as number);
});

test('a repeating timer keeps its rhythm and drops missed ticks', () => {
  let now = 0;
  let next = { ms: 0, run: () => {} };
  const after = (ms: number, run: () => void) => {
    // Nothing runs by itself here. The test keeps the latest request and calls it at times of its
    // own choosing.
    next = { ms, run };
    return () => {};
  };
  clock.use({ now: () => now, wall: () => now, after });
  let ticks = 0;
  clock.every(1000, () => ticks++);
  // A tick at 1010 is 10 ms late, so the next wait is 990 and aims at 2000 again. At 5500 the
  // ticks for 3000, 4000 and 5000 are due, but one is made, and a full second follows from there.
  const waits = [1010, 2000, 5500].map((late) => {
    now = late;
    next.run();
    return Math.round(next.ms);
  });
  clock.use(time);
  expect([waits, ticks]).toEqual([[990, 1000, 1000], 3]);
});

test.each([60, 90, 120, 144])('a %i Hz screen gives 600 frames in 10 s', (rate) => {
  const pacer = new FramePacer();
  let frames = 0;
  // At 90 Hz, for example, 900 refreshes must give 600 frames, so two of three are due. At 60 Hz
  // all are, give or take one.
  for (let i = 0; i < rate * 10; i++) if (pacer.isDue((i * 1000) / rate)) frames++;
  expect(Math.abs(frames - 600)).toBeLessThanOrEqual(1);
});

test('schedules: one call per frame, none while hidden, one timer per function', () => {
  const node = new Node('clock');
  canvas.addChild(node);
  const owner = node.addComponent(Component);
  let ticks = 0;
  const tick = () => {
    ticks++;
  };
  // The interval is shorter than a frame at 60 Hz, so counting by time alone would sometimes give
  // two calls in one frame.
  owner.schedule(tick, 0.01);
  owner.schedule(tick, 0.01);
  time.frames(5);
  expect(ticks).toBe(5);
  node.active = false;
  time.frames(5);
  expect(ticks).toBe(5);
  node.active = true;
  time.frames();
  expect(ticks).toBe(6);
  // Scheduling the same function again changes its interval. In 3.1 s it runs three times, from 6
  // to 9; a surviving fast timer would add many more.
  owner.schedule(tick, 1);
  time.step(3100);
  expect(ticks).toBe(9);
});

test('tween steps pass on the time left in a frame, and pause while a node is detached', () => {
  const node = new Node('ball');
  let ended = false;
  tween(node)
    .to(0.4, { x: 40 })
    .to(0.3, { x: 0 })
    .by(0.3, { x: 7 })
    .call(() => {
      ended = true;
    })
    .start();
  time.step(500);
  // Half a second has passed, but the node isn't in the scene yet, so the tween hasn't begun to
  // use up its time.
  expect(node.x).toBe(0);
  canvas.addChild(node);
  // None of the steps ends exactly with a frame, but all three together do.
  time.hidden = true;
  // The steps take 1000 ms, and 13 frames of 77 ms make 1001. If each step began only with a new
  // frame, they would need 6, 4 and 4 frames, which is one too many.
  for (let i = 1; i <= 13; i++) {
    expect(ended).toBe(false);
    time.step(77);
    runFrame();
  }
  time.hidden = false;
  expect([node.x, ended]).toEqual([7, true]);
});

test('parallel steps end with the longest one, and start over when repeated', () => {
  const node = new Node('ball');
  canvas.addChild(node);
  const steps = tween(node).parallel(
    tween(node).by(0.1, { x: 10 }),
    tween(node).by(0.3, { y: 10 }),
  );
  tween(node).repeat(steps, 2).start();
  time.step(250);
  // The short step has been over since 100 ms and waits for the long one, which ends at 300. Both
  // passes are done at 600 ms, each adding 10 from where the last one ended.
  expect(node.x).toBe(10);
  time.step(400);
  expect([node.x, node.y]).toEqual([20, 20]);
});

test('a tween that destroys its node or is stopped makes no more calls, and only starts once', () => {
  const node = new Node('gone');
  canvas.addChild(node);
  const call = (name: string) => () => void calls.push(name);
  // Stopped by the next tween in its first call, well before the 0.1 s are over.
  const stopped = tween(node).wait(0.1).call(call('stopped')).start();
  tween(node)
    .call(() => stopped.stop())
    .call(call('last'))
    .call(() => node.destroy())
    .call(call('too late'))
    .start();
  tween(node).wait(0.1).call(call('destroyed')).start();
  const twice = tween(canvas).by(0.1, { angle: 10 }).start().start();
  time.step(50);
  // One run turns the canvas by about 5 in 50 ms. If the second start counted, it would be about
  // 10.
  expect(canvas.angle).toBeLessThan(6);
  twice.stop();
  // The canvas is shared with other tests, so its angle is set back. It also has to stay at 0 from
  // here on, which shows that the tween has stopped.
  canvas.angle = 0;
  time.step(500);
  expect([calls, canvas.angle]).toEqual([['last'], 0]);
});
