import { beforeEach, expect, test } from 'vitest';
import {
  Component,
  canvas,
  clock,
  errorHook,
  FramePacer,
  isValid,
  Node,
  runFrame,
  tween,
} from '../../engine';
import { useManualTime } from '../../engine/testing/ManualTime';

const time = useManualTime();
let calls: string[] = [];
beforeEach(() => {
  canvas.destroyChildren();
  calls = [];
});

class Witness extends Component {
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

function witness(name: string, parent?: Node): Witness {
  const node = new Node(name);
  parent?.addChild(node);
  return node.addComponent(Witness);
}

test('loads and enables inside the adding call, parents first, and starts in the next frame', () => {
  const parent = witness('parent');
  witness('child', parent.node);
  canvas.addChild(parent.node);
  expect(calls).toEqual(['parent load', 'child load', 'parent enable', 'child enable']);
  parent.label = 'set after adding';
  time.frames();
  expect(calls.slice(4)).toEqual(['set after adding start', 'child start']);
});

test('a node below a hidden one gets no hook until it is first shown', () => {
  const parent = witness('parent');
  parent.node.active = false;
  canvas.addChild(parent.node);
  witness('child', parent.node);
  time.frames(2);
  expect(calls).toEqual([]);
  parent.node.active = true;
  time.frames();
  parent.node.active = false;
  parent.node.active = true;
  expect(calls).toEqual([
    ...['parent load', 'child load', 'parent enable', 'child enable'],
    ...['parent start', 'child start'],
    ...['parent disable', 'child disable', 'parent enable', 'child enable'],
  ]);
});

test('destroy ends everything at once, from inside a hook too', () => {
  class Suicide extends Component {
    override start(): void {
      this.node.destroy();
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

test('an update that throws is reported, the others run, and it is called again', () => {
  const errors: unknown[] = [];
  const old = errorHook.handle;
  errorHook.handle = (error) => errors.push(error);
  let updates = 0;
  class Faulty extends Component {
    override update(): void {
      throw new Error('faulty');
    }
  }
  class Sound extends Component {
    override update(): void {
      updates++;
    }
  }
  canvas.addComponent(Faulty);
  canvas.addComponent(Sound);
  time.frames(3);
  errorHook.handle = old;
  expect([errors.length, updates]).toEqual([3, 3]);
  for (const component of [...canvas.components]) component.destroy();
});

test('time stands still inside a frame, though real time passes', () => {
  const reads: number[] = [];
  class Reader extends Component {
    override update(): void {
      reads.push(clock.now, clock.now);
    }
  }
  const reader = canvas.addComponent(Reader);
  let real = clock.precise();
  clock.use({ now: () => ++real, wall: () => real, after: time.after.bind(time) });
  runFrame();
  runFrame();
  clock.use(time);
  reader.destroy();
  expect(reads[0]).toBe(reads[1]);
  expect(reads[2]).toBeGreaterThan(reads[1] as number);
});

test.each([60, 90, 120, 144])('a %i Hz screen gives 600 frames in 10 s', (rate) => {
  const pacer = new FramePacer();
  let frames = 0;
  for (let i = 0; i < rate * 10; i++) if (pacer.isDue((i * 1000) / rate)) frames++;
  expect(Math.abs(frames - 600)).toBeLessThanOrEqual(1);
});

test('schedules: one call a frame, none while hidden, one timer a function', () => {
  const node = new Node('clock');
  canvas.addChild(node);
  const owner = node.addComponent(Component);
  let ticks = 0;
  const tick = () => {
    ticks++;
  };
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
  owner.schedule(tick, 1);
  time.step(3100);
  expect(ticks).toBe(9);
});

test('tween steps hand on what is left of a frame, and wait for a detached node', () => {
  const node = new Node('ball');
  let end = 0;
  tween(node)
    .to(0.4, { x: 40 })
    .to(0.3, { x: 0 })
    .by(0.3, { x: 7 })
    .call(() => {
      end = clock.now;
    })
    .start();
  time.step(500);
  expect(node.x).toBe(0);
  canvas.addChild(node);
  const begin = clock.now;
  time.step(1100);
  expect(node.x).toBeCloseTo(7);
  expect(end - begin).toBeLessThanOrEqual(1000 + 17);
});

test('a tween of a destroyed node never calls', () => {
  const node = new Node('gone');
  canvas.addChild(node);
  let called = false;
  tween(node)
    .wait(0.1)
    .call(() => {
      called = true;
    })
    .start();
  node.destroy();
  time.step(500);
  expect(called).toBe(false);
});
