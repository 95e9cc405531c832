/*
 * Turns prefab specs into nodes and copies live ones, then checks where the stored values,
 * bindings, references and handlers of the results point. Most tests share the `row` spec, in
 * which a counter nested two levels deep refers back to the title and to the root. Errors that are
 * reported rather than thrown are collected in `raised`, which is emptied before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  asset,
  below,
  Component,
  call,
  canvas,
  copyNode,
  errorHook,
  type HandlerRecord,
  instantiate,
  late,
  type Node,
  type NodeSpec,
  Prefab,
  ref,
  register,
  use,
} from '../../engine';

let raised: string[] = [];
errorHook.handle = (error) => raised.push((error as Error).message);
beforeEach(() => {
  canvas.destroyChildren();
  raised = [];
});

/**
 * `_amount` is stored under its field name and `amount` is an accessor over it that counts writes.
 * A value written by way of the setter would therefore show up in `writes`.
 */
class Counter extends Component {
  static override readonly stored = ['_amount', 'partner', 'picture', 'clicks', 'rows'];
  _amount = 1;
  writes = 0;
  partner: Node | null = null;
  picture: unknown = 'none yet';
  clicks: HandlerRecord[] = [];
  rows: { node: Node | null }[] = [];
  taps = 0;

  get amount(): number {
    return this._amount;
  }

  set amount(value: number) {
    this.writes++;
    this._amount = value;
  }

  /**
   * A numeric `data` is added as it is and anything else counts as 1, so a handler that passes 3
   * can be told from a plain call.
   */
  onTap(data?: unknown): void {
    this.taps += typeof data === 'number' ? data : 1;
  }
}
register({ Counter });

/**
 * Both bindings are paths from the node that holds the Row; the second one also demands a Counter
 * on the node it finds.
 */
class Row extends Component {
  readonly title = this.bind('title');
  readonly counter = this.bind('inner/counter', Counter);
}
register({ Row });

/**
 * References are resolved from the root of the prefab, not from the node that holds them: 'title'
 * is the root's child, although the counter sits in 'inner', and an empty path means the root
 * itself.
 */
const row: NodeSpec = {
  with: Row,
  children: {
    title: { size: [100, 20] },
    inner: {
      children: {
        counter: {
          with: use(Counter, {
            _amount: 5,
            partner: ref('title'),
            clicks: [call('onTap', { data: 3, component: 'Counter', on: 'inner/counter' })],
            rows: [{ node: ref('') }],
          }),
        },
      },
    },
  },
};

test('prefab values are written without running setters, and no hook runs', () => {
  const root = instantiate(new Prefab('ui/row', row));
  const { counter, title } = root.getComponent(Row) as Row;
  expect(root.name).toBe('row');
  expect([counter.amount, counter.writes, counter.loaded]).toEqual([5, 0, false]);
  expect(counter.partner).toBe(title);
  expect(counter.rows[0]?.node).toBe(root);
});

test('a copy of a live row refers to its own nodes: bound nodes, references and click handlers', () => {
  const original = instantiate(new Prefab('ui/row', row));
  canvas.addChild(original);
  const before = original.getComponent(Row) as Row;
  // This goes through the setter, so the original has counted one write. The copy must take over
  // the 8 but start with 0 writes.
  before.counter.amount = 8;
  const look = { x: 7, y: 9, scaleX: -2, angle: 30, opacity: 100, active: false, z: 3 };
  Object.assign(before.title, look);
  const copy = copyNode(original);
  const after = copy.getComponent(Row) as Row;
  expect([after.counter.amount, after.counter.writes, after.loaded]).toEqual([8, 0, false]);
  expect(after.title).toMatchObject(look);
  expect(after.title).toBe(copy.child('title'));
  expect(after.counter.partner).toBe(after.title);
  expect(after.counter.rows[0]?.node).toBe(copy);
  // The handler's target has to be the copy's own counter: 3 arrives there, and the original stays
  // at 0.
  after.counter.clicks[0]?.call();
  expect([before.counter.taps, after.counter.taps]).toEqual([0, 3]);
});

test('a bound node that was moved within the original is bound in the copy, too', () => {
  const original = instantiate(new Prefab('ui/row', row));
  const title = original.child('title') as Node;
  // After the move and the new name, the path 'title' leads nowhere. The copy can only be bound by
  // finding the counterpart of the node that the original holds.
  original.child('inner')?.addChild(title);
  title.name = 'renamed';
  const copy = copyNode(original);
  expect(copy.getComponent(Row)?.title).toBe(copy.child('inner/renamed'));
});

test.each<[string, NodeSpec, RegExp]>([
  ['an unknown component', { with: 'Nowhere' }, /unknown component 'Nowhere'/],
  ['a binding without a node', { with: Row }, /Row .*needs a node 'title'/],
  [
    'a bound node without its component',
    { with: Row, children: { title: {}, inner: { children: { counter: {} } } } },
    /Row .*needs a Counter on 'inner\/counter'/,
  ],
  [
    "a value that the component doesn't store",
    { with: use('Counter', { amuont: 1 }) },
    /has no stored field 'amuont'/,
  ],
  ['a reference to nothing', { with: use(Counter, { partner: ref('x/y') }) }, /no node 'x\/y'/],
])('%s: the error names the prefab and the cause', (_, spec, cause) => {
  // Each spec is instantiated twice, so a failed attempt must not change how the next one fails.
  const make = () => instantiate(new Prefab('ui/broken', spec));
  expect(make).toThrow(cause);
  expect(make).toThrow(/^Prefab 'ui\/broken': /);
});

test('a missing picture leaves its field empty and is reported with its path', () => {
  const spec: NodeSpec = { with: use(Counter, { picture: asset('frame', 'ui/lost') }) };
  const node = instantiate(new Prefab('ui/holder', spec));
  // A missing asset doesn't stop the instantiation. The field becomes null and doesn't keep its
  // default 'none yet'.
  expect(node.getComponent(Counter)?.picture).toBeNull();
  expect(raised).toEqual(["Prefab 'ui/holder': no frame 'ui/lost'"]);
});

test('a part of a prefab refers to its own nodes wherever it is used; late values are computed each time', () => {
  // The same object serves as both children. `below` starts at the node that holds the component,
  // so each counter finds the mark under itself.
  const part: NodeSpec = {
    with: use(Counter, { partner: below('mark'), picture: late(() => ++asked) }),
    children: { mark: {} },
  };
  // Declared after the closure that uses it, which works because the late value isn't computed
  // until a prefab is instantiated.
  let asked = 0;
  const prefab = new Prefab('ui/twice', { children: { one: part, two: part } });
  instantiate(prefab);
  // The first instance has used up 1 and 2, so the second one gets 3 and 4.
  const counters = instantiate(prefab).getComponentsInChildren(Counter);
  expect(counters.map(({ partner }) => partner?.parent?.name)).toEqual(['one', 'two']);
  expect(counters.map(({ picture }) => picture)).toEqual([3, 4]);
});
