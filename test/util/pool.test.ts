/*
 * Checks two pools: one for plain objects sorted by kind, and one for nodes made from prefabs and
 * sorted by component class. Test objects log the hooks called on them, so both what is stored and
 * the order of the hooks can be compared. Prefabs load through fake assets on a manual clock,
 * which lets requests pile up before the prefab arrives.
 */
import { beforeEach, expect, test } from 'vitest';
import { Component, log, Node, register } from '../../engine';
import { useFakeAssets, useManualTime } from '../../engine/testing';
import { Pool, type Pooled } from '../../src/util/Pool';
import { PoolType } from '../../src/util/PoolType';
import { PrefabPool } from '../../src/util/PrefabPool';

const { TYPE_ROLE_MAP, TYPE_VEC2 } = PoolType;

let calls: string[] = [];
let made = 0;

class Thing implements Pooled {
  /**
   * Counts from 1 in each test, so an id tells in which order the objects were made.
   */
  readonly id = ++made;
  constructor(private readonly type: PoolType | null = TYPE_VEC2) {}
  /**
   * The hooks look up the list when they are called, so even objects made before the reset write
   * to the current one.
   */
  reuse = () => void calls.push(`reuse ${this.id}`);
  unuse = () => void calls.push(`unuse ${this.id}`);
  destroy = () => void calls.push(`destroy ${this.id}`);
  getType = () => this.type;
}

beforeEach(() => {
  calls = [];
  made = 0;
});

test('returns the oldest idle object, each stored once', () => {
  const pool = new Pool();
  const [first, second] = [new Thing(), new Thing()];
  for (const thing of [first, second, first]) pool.put(thing, TYPE_VEC2);
  // Putting the first object again calls its unuse hook a second time, but it keeps its one place
  // at the front.
  expect([pool.size(TYPE_VEC2), calls]).toEqual([2, ['unuse 1', 'unuse 2', 'unuse 1']]);
  expect(pool.get(TYPE_VEC2, Thing)).toBe(first);
  expect(pool.get(TYPE_VEC2, Thing)).toBe(second);
  // The pool is empty by now, so a third object is made. A new one gets no reuse call.
  expect(pool.get(TYPE_VEC2, Thing).id).toBe(3);
  expect(calls.slice(3)).toEqual(['reuse 1', 'reuse 2']);
});

test.each([
  ['its own kind', new Thing(), undefined, TYPE_VEC2],
  ['its own kind rather than 0', new Thing(), TYPE_ROLE_MAP, TYPE_VEC2],
  ['kind 0 without one of its own', {}, TYPE_ROLE_MAP, TYPE_ROLE_MAP],
  ['no kind', new Thing(null), undefined, null],
  ['no kind and no hooks', {}, undefined, null],
])('an object is stored under %s', (_what, thing, kind, expected) => {
  const pool = new Pool();
  pool.put(thing, kind);
  // An object's own kind outweighs the one passed in. TYPE_ROLE_MAP is 0, so a check for
  // truthiness would take it for no kind at all.
  const filled = [TYPE_ROLE_MAP, TYPE_VEC2].filter((type) => pool.size(type) > 0);
  expect(filled).toEqual(expected === null ? [] : [expected]);
  if (expected === null) expect(calls).toEqual([]);
});

test('trims to one more than requested, and calls the hooks when clearing', () => {
  const pool = new Pool();
  // With true the object is released but not kept.
  pool.put(new Thing(), TYPE_VEC2, true);
  expect([pool.size(TYPE_VEC2), calls]).toEqual([0, ['unuse 1']]);
  pool.init(TYPE_VEC2, Thing, 15);
  pool.setMaxSize();
  expect(pool.size(TYPE_VEC2)).toBe(11);
  // The fifteen new objects have the ids 2 to 16. Trimming removes the newest four, leaving 2 to
  // 12, so the oldest is still handed out first.
  expect(calls.slice(1)).toEqual(['destroy 16', 'destroy 15', 'destroy 14', 'destroy 13']);
  expect(pool.get(TYPE_VEC2, Thing).id).toBe(2);
  pool.clear();
  // One unuse, four destroys and one reuse make 6 calls, and clearing destroys the ten objects
  // left, giving 16.
  expect([pool.size(TYPE_VEC2), calls.length]).toEqual([0, 16]);
});

class Bullet extends Component {
  reused = 0;
  reuse = () => this.reused++;
}
register({ Bullet });

function prefabs() {
  const time = useManualTime();
  const assets = useFakeAssets();
  assets.add('prefab', 'bullet', { children: { tip: {} } });
  return { time, assets, pool: new PrefabPool() };
}

test('serves everyone waiting for a prefab as soon as it arrives, latest first', () => {
  const { time, assets, pool } = prefabs();
  const order: string[] = [];
  const parent = new Node('parent');
  const gone = new Node('gone');
  pool.get('bullet', Bullet, () => order.push('first'));
  pool.get('bullet', gone, Bullet, (_error, bullet) => order.push(`gone ${bullet}`));
  pool.get(
    'bullet',
    parent,
    Bullet,
    (_error, bullet) => {
      order.push(`${bullet?.node.parent?.name} ${bullet?.node.x}`);
    },
    { x: 3, y: 4 },
  );
  // The parent disappears while its request is waiting. The callback must still run, with null, or
  // its caller would wait forever.
  gone.destroy();
  // Three requests for one prefab share a single load.
  expect([order, assets.asked.length]).toEqual([[], 1]);
  time.step(10);
  expect(order).toEqual(['parent 3', 'gone null', 'first']);
  let node: Node | null = null;
  // With the prefab loaded, the answer comes during the call. Without a class it is the node
  // itself.
  pool.get('bullet', (_error, result) => {
    node = result;
  });
  expect(node).toBeInstanceOf(Node);
});

test('an idle node is provided for its class, whatever the prefab', () => {
  const { time, pool } = prefabs();
  pool.init('bullet', 60, Bullet);
  time.step(10);
  pool.setMaxSize();
  // Of the 60 nodes made in advance, 50 are kept.
  expect(pool.size(Bullet)).toBe(50);
  const found: Bullet[] = [];
  pool.get('bullet', Bullet, (_error, bullet) => bullet && found.push(bullet));
  const [bullet] = found;
  // The class and its name lead to the same store, which now has one fewer.
  expect([bullet?.reused, pool.size('Bullet')]).toEqual([1, 49]);
  const parent = new Node();
  if (bullet) bullet.node.parent = parent;
  pool.put('Other', bullet);
  // The node has no component called 'Other', so it is not taken and stays with its parent.
  expect(bullet?.node.parent).toBe(parent);
  pool.put(Bullet, bullet);
  expect([bullet?.node.parent, pool.size(Bullet)]).toEqual([null, 50]);
});

test('a failed load answers with its error, a cleared pool with nothing', () => {
  const { time, assets, pool } = prefabs();
  log.error = () => {};
  assets.add('prefab', 'broken', {});
  assets.failures.broken = 'status 500';
  const answers: unknown[] = [];
  pool.get('broken', Bullet, (error, bullet) => answers.push(error instanceof Error, bullet));
  time.step(10);
  expect(answers).toEqual([true, null]);
  // This request is still open when the pool is cleared, so its callback is dropped.
  pool.get('broken', Bullet, () => answers.push('late'));
  pool.clear();
  time.step(10);
  // The failed load pushed two values in one go, so a length of 2 means that 'late' was not added.
  expect(answers).toHaveLength(2);
});
