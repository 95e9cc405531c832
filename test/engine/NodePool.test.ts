/*
 * Checks what a pool does to nodes on their way in and out, with a component that records its
 * `unuse` and `reuse` calls. Time is stepped by hand, so a tween can be caught halfway.
 */
import { expect, test } from 'vitest';
import { Component, canvas, isValid, Node, NodePool, register, tween } from '../../engine';
import { useManualTime } from '../../engine/testing';

const time = useManualTime();

class Bullet extends Component {
  calls: string[] = [];
  unuse(): void {
    // The scale is recorded to prove that it was reset before this call.
    this.calls.push(`unuse at ${this.node.scale}`);
  }
  reuse(speed: number): void {
    this.calls.push(`reuse ${speed}`);
  }
}
register({ Bullet });

function bullet(parent?: Node): Bullet {
  const node = new Node('bullet');
  parent?.addChild(node);
  return node.addComponent(Bullet);
}

test('a node pooled during its opening animation comes back at full scale, with no pending calls', () => {
  const pool = new NodePool('Bullet');
  const { node, calls } = bullet(canvas);
  let late = 0;
  node.setScale(0);
  tween(node)
    .to(1, { scale: 1 })
    .call(() => late++)
    .start();
  node.once('finished', () => late++);
  node.on('finished', () => calls.push('finished'));
  time.step(500);
  expect(node.scale).toBeGreaterThan(0.4);
  expect(node.scale).toBeLessThan(0.6);
  pool.put(node);
  // The second put changes nothing: the size stays 1 and `unuse` is recorded once.
  pool.put(node);
  expect([pool.size, node.parent, calls]).toEqual([1, null, ['unuse at 1']]);
  expect(pool.get(7)).toBe(node);
  canvas.addChild(node);
  // The `once` listener and the tween were dropped by the pool, so `late` stays 0, while the `on`
  // listener still answers.
  node.emit('finished');
  time.step(1000);
  expect([node.scale, late, pool.get()]).toEqual([1, 0, null]);
  expect(calls).toEqual(['unuse at 1', 'reuse 7', 'finished']);
});

test('returns the newest first, and clearing destroys the contents', () => {
  const pool = new NodePool(Bullet);
  const [a, b, gone] = [bullet().node, bullet().node, bullet().node];
  gone.destroy();
  // The destroyed node goes in last but isn't kept, or the next `get` would return it instead of
  // `b`.
  for (const node of [a, b, gone]) pool.put(node);
  expect(pool.get()).toBe(b);
  pool.clear();
  expect([pool.size, isValid(a), isValid(b)]).toEqual([0, false, true]);
});
