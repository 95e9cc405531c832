/*
 * Checks VirtualListLayout: where it places items, when it fills or reuses nodes, and what its
 * render types do with items out of view. `list` builds the layout without a count, so work begins
 * when a test calls setNum and then runs frames. The handler names each item after its index and
 * adds a line to `calls`, which is shared by the tests and emptied by `list`. `items` and
 * `numbers` leave out transparent nodes, whereas childCount includes them.
 */
import { beforeEach, expect, test } from 'vitest';
import { canvas, type Node, Prefab, ScrollView } from '../../../engine';
import { useManualTime } from '../../../engine/testing';
import { ListLayout } from '../../../src/ui/lists/ListLayout';
import { VirtualListLayout } from '../../../src/ui/lists/VirtualListLayout';
import { box } from '../../engine/box';

const { VIRTURL, ALL, RECT } = ListLayout.RenderType;
const time = useManualTime();
let calls: string[] = [];

type Settings = Partial<VirtualListLayout>;

/** Items of 100 x 100 in a view of 400 x 300, from the top left of the content. */
function list(settings: Settings, width = 400, height = 300): VirtualListLayout {
  canvas.destroyChildren();
  const node = box('scroll', [400, 300]);
  const scrollView = node.addComponent(ScrollView);
  const content = box('content', [width, height], [-200, 150], node);
  // With the anchor at the top left, positions count from that corner, and y is negative
  // downwards.
  content.setAnchor(0, 1);
  scrollView.content = content;
  // Lets rows scroll as well as columns, since the same helper serves both.
  scrollView.horizontal = true;
  const layout = node.addComponent(VirtualListLayout);
  const handler = (item: Node, index: number) => {
    item.name = String(index);
    calls.push(`fill ${index}`);
  };
  const itemPrefab = new Prefab('item', { size: [100, 100] });
  Object.assign(layout, {
    scrollView,
    content,
    itemPrefab,
    renderHandler: { handler },
    ...settings,
  });
  // Drops fills caused by assigning the settings, so that a test counts from its own first step.
  calls = [];
  return layout;
}

/** The visible items, as "index x,y" of their centres. */
const items = (layout: VirtualListLayout) =>
  layout.content?.children
    .filter(({ opacity }) => opacity > 0)
    .map(({ name, x, y }) => `${name} ${x},${y}`);
const numbers = (layout: VirtualListLayout) =>
  items(layout)
    ?.map((item) => Number.parseInt(item, 10))
    .toSorted((a, b) => a - b);
const upTo = (count: number, from = 0) => Array.from({ length: count }, (_, i) => from + i);

beforeEach(() => {
  calls = [];
});

/**
 * Five items come to 10 + 5 x 100 + 4 x 5 + 20 = 550. The first centre is at 10 + 50 = 60, and
 * each further one is 105 lower.
 */
const column = { type: 'column', paddingTop: 10, paddingBottom: 20, spacingY: 5 } as const;
const small = new Prefab('small', { size: [100, 100], scale: 0.5 });
/**
 * Each case gives a name, settings, a count, the content size and the items in view. In the grid
 * by rows, two columns take 260 of the 400, while three would need 420. Five items thus make three
 * rows: 3 x 100 + 2 x 250 = 800. The second row starts at 350, below the view of 300, so only two
 * items are listed. The grid by columns works the same way with the height of 300. In the scaled
 * case each item counts as 50 high.
 */
const shapes: [string, Settings, number, [number, number], string[]][] = [
  ['a column', column, 5, [400, 550], ['0 0,-60', '1 0,-165', '2 0,-270']],
  ['a row', { type: 'row', spacingX: 150 }, 3, [600, 300], ['0 50,0', '1 300,0']],
  [
    'a grid by rows',
    { type: 'grid', spacingX: 60, spacingY: 250 },
    5,
    [400, 800],
    ['0 50,-50', '1 210,-50'],
  ],
  [
    'a grid by columns',
    { type: 'grid', startAxis: 'column', spacingX: 350, spacingY: 60 },
    3,
    [550, 300],
    ['0 50,-50', '1 50,-210'],
  ],
  [
    'a column from below',
    { type: 'column', verticalDirection: 'up' },
    2,
    [400, 200],
    ['0 0,-150', '1 0,-50'],
  ],
  [
    'a row from the right',
    { type: 'row', horizontalDirection: 'left' },
    2,
    [200, 300],
    ['0 150,0', '1 50,0'],
  ],
  [
    'scaled items',
    { type: 'column', affectByScale: true, itemPrefab: small },
    2,
    [400, 100],
    ['0 0,-25', '1 0,-75'],
  ],
  ['nothing without a type', {}, 5, [400, 300], []],
];

test.each(shapes)('arranges %s', (_name, settings, count, size, expected) => {
  // 0 lifts the limit on items added per frame, so a few frames are enough for the complete
  // arrangement.
  const layout = list({ ...settings, renderCountByFrame: 0 });
  layout.setNum(count);
  time.frames(3);
  expect(items(layout)).toEqual(expected);
  expect([layout.content?.width, layout.content?.height]).toEqual(size);
});

test('adds a few new items per frame, starting in the frame after the layout', () => {
  const layout = list({ type: 'column', renderFirstInterval: true });
  const seen = () => layout.content?.childCount;
  layout.setNum(50);
  const counts = upTo(5).map(() => {
    time.frames();
    return seen();
  });
  // The first frame only lays out, then one item follows per frame until the three that fit in the
  // view exist.
  expect(counts).toEqual([0, 1, 2, 3, 3]);
  // The three nodes are there already, so after a jump they are all refilled without the gradual
  // start.
  layout.scrollView?.scrollTo({ y: 2000 });
  time.frames(2);
  expect(numbers(layout)).toEqual([20, 21, 22]);
});

test('scrolling only fills what comes into view, reusing the nodes that left it', () => {
  const layout = list({ type: 'column', renderCountByFrame: 0 });
  layout.setNum(50);
  time.frames(2);
  const nodes = new Set(layout.content?.children);
  calls = [];
  for (const node of nodes) {
    // The name still holds the old index when the event arrives, so `calls` shows which entry gave
    // up its node.
    node.on(ListLayout.EventType.REMOVE_FROM_PARENT, () => calls.push(`out ${node.name}`));
  }
  layout.scrollView?.scrollTo({ y: 100 });
  time.frames(2);
  // One node leaves at the top and is filled again for the bottom. Entries 1 and 2 stay in view
  // and must not be refilled.
  expect(calls).toEqual(['out 0', 'fill 3']);
  expect(layout.content?.children.every((node) => nodes.has(node))).toBe(true);
  // Without the scroll event the layout no longer notices the new position and keeps entries 1 to
  // 3.
  layout.changeScrollEvent(false);
  layout.scrollView?.scrollTo({ y: 300 });
  time.frames(2);
  expect(numbers(layout)).toEqual([1, 2, 3]);
  // One entry needs one node. The others are spare, and they too must be destroyed together with
  // the list.
  layout.setNum(1);
  time.frames(2);
  layout.node.destroy();
  expect([...nodes].every(({ destroyed }) => destroyed)).toBe(true);
});

test.each([
  ['items in view', VIRTURL, [0, 1, 2]],
  ['all items', ALL, upTo(10)],
  ['all items, transparent when out of view', RECT, [0, 1, 2]],
])('a list of %s follows its count down to nothing', (_name, renderType, expected) => {
  const layout = list({ type: 'column', renderCountByFrame: 0, renderType });
  // Covers shrinking, emptying and growing again from nothing, so leftovers of an earlier count
  // would show up.
  const shown = [10, 2, 0, 10].map((count) => {
    layout.setNum(count);
    time.frames(4);
    return numbers(layout);
  });
  expect(shown).toEqual([expected, [0, 1], [], expected]);
  // Only with this render type do items out of view stay in the content at opacity 0. Scrolling by
  // one row then changes just two of them, and each is told its new opacity.
  if (renderType !== RECT) return;
  const told: unknown[] = [];
  for (const node of layout.content?.children ?? []) {
    node.on(ListLayout.EventType.CHANGE_OPACITY, (value) => told.push([node.name, value]));
  }
  layout.scrollView?.scrollTo({ y: 100 });
  time.frames(2);
  expect(told).toEqual([
    ['0', 0],
    ['3', 255],
  ]);
});

test('a different prefab brings items of its own size, from the start of the list', () => {
  const layout = list({ type: 'column', renderCountByFrame: 0 });
  layout.setNum(50);
  time.frames(2);
  const former = layout.content?.children ?? [];
  layout.scrollView?.scrollTo({ y: 1000 });
  layout.itemPrefab = new Prefab('low', { size: [100, 50] });
  // The count is the same as before, but the new prefab still causes a new layout: 50 x 50 = 2500
  // high, with six items in the view of 300, starting at 0 despite the earlier scroll position.
  layout.setNum(50);
  time.frames(2);
  expect([layout.content?.height, numbers(layout)]).toEqual([2500, upTo(6)]);
  expect(former.every(({ destroyed }) => destroyed)).toBe(true);
});

test('a list can switch from showing all items to only those in view, and back', () => {
  const layout = list({ type: 'column', renderCountByFrame: 0, renderType: RECT });
  layout.performance = true;
  layout.setNum(10);
  const counts = [true, false, true].map((performance) => {
    layout.performance = performance;
    time.frames(4);
    return [layout.content?.childCount, calls.length];
  });
  // The second number is the running total of fills. Showing all items adds the seven that were
  // missing, and going back to three nodes fills nothing again.
  expect(counts).toEqual([
    [3, 3],
    [10, 10],
    [3, 10],
  ]);
});

test('refills when forced, and does nothing for the same number', () => {
  const layout = list({ type: 'column', renderCountByFrame: 0 });
  // Returns how many fills one call of setNum causes. A repeated count causes none unless it is
  // forced.
  const fills = (force?: boolean) => {
    calls = [];
    layout.setNum(2, force);
    time.frames(2);
    return calls.length;
  };
  expect([fills(), fills(), fills(true)]).toEqual([2, 0, 2]);
});

test.each([
  ['in view', VIRTURL],
  ['all', ALL],
  ['transparent when out of view', RECT],
])('after a forced refill no item shows old contents, even when scrolling: %s', (_, renderType) => {
  let data = 'old';
  // Names the item after the data at the time of the fill, so a node that was not refilled is
  // recognized by "old".
  const handler = (item: Node) => {
    item.name = data;
  };
  const layout = list({
    type: 'column',
    renderCountByFrame: 0,
    renderType,
    renderHandler: { handler },
  });
  layout.setNum(10);
  time.frames(4);
  data = 'new';
  layout.setNum(10, true);
  time.frames(4);
  // Brings other entries into view, whose nodes may have been filled before the data changed.
  layout.scrollView?.scrollTo({ y: 500 });
  time.frames(4);
  const shown = layout.content?.children.filter(({ opacity }) => opacity > 0) ?? [];
  expect(new Set(shown.map(({ name }) => name))).toEqual(new Set(['new']));
});

test('a forced refill reaches every item, even while the first ones are being added', () => {
  // The refill comes after zero to five frames, so it meets the gradual adding of the three items
  // at different stages.
  const names = upTo(6).map((frames) => {
    let data = 'old';
    const handler = (item: Node) => {
      item.name = data;
    };
    const layout = list({ type: 'column', renderHandler: { handler } });
    layout.setNum(3);
    time.frames(frames);
    data = 'new';
    layout.setNum(3, true);
    time.frames(8);
    return layout.content?.children.map(({ name }) => name).join();
  });
  expect(new Set(names)).toEqual(new Set(['new,new,new']));
});

test('a wider view gives a grid more columns', () => {
  const layout = list({ type: 'grid', renderCountByFrame: 0 });
  layout.setNum(10);
  time.frames(2);
  layout.content?.setSize(500, 300);
  layout.node.setSize(500, 300);
  time.frames(2);
  // At a width of 500, entry 4 moves up into a fifth column with its centre at 450. Ten entries
  // then need two rows instead of three.
  expect(items(layout)?.[4]).toBe('4 450,-50');
  expect(layout.content?.height).toBe(200);
});

test('inside a larger content, only the visible part has items, and that content grows', () => {
  const layout = list({ type: 'column', renderCountByFrame: 0 });
  const outer = layout.content as Node;
  const inner = box('inner', [400, 0], [0, -500], outer);
  inner.setAnchor(0, 1);
  layout.content = inner;
  layout.setNum(20);
  time.frames(2);
  // The inner content begins 500 below the top and needs 20 x 100, so the outer one grows to 2500.
  // The view ends at 300, above the first item.
  expect([outer.height, inner.childCount]).toEqual([2500, 0]);
  const { scrollView } = layout;
  // Taking the scroll view away and setting it again must leave the layout reacting to scrolling.
  layout.scrollView = null;
  layout.scrollView = scrollView;
  // The view now covers 450 to 750 of the outer content. Entries 0 to 2 occupy 500 to 800 there.
  layout.scrollView?.scrollTo({ y: 450 });
  time.frames(2);
  expect(inner.children.map(({ name }) => name)).toEqual(['0', '1', '2']);
});
