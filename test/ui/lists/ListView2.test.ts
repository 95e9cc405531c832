/*
 * Checks ListView2: where it places items, how many nodes it keeps, how rows move when keys change
 * and how it follows a scroll target. `list` builds a view whose handler names each item after its
 * entry, hides slots past the count and can give items their own heights. `items` then reads names
 * and positions back from the content. The content is anchored at its top left, so x grows to the
 * right and y falls below zero on the way down. Animations advance only as far as a test steps the
 * time.
 */
import { expect, test } from 'vitest';
import { canvas, type Node, Prefab, ScrollView } from '../../../engine';
import { drag, tapNode, useManualTime } from '../../../engine/testing';
import { ListPrefabType, ListView2 } from '../../../src/ui/lists/ListView2';
import { box } from '../../engine/box';

const time = useManualTime();
let filled: number[] = [];

/**
 * Items of 100 x 100 in a view of 500 x 300. The handler hides slots without an entry, like the
 * real owners.
 */
function list(settings: Partial<ListView2>, heights?: (entry: number) => number): ListView2 {
  canvas.destroyChildren();
  const node = box('scroll', [500, 300]);
  node.active = false;
  const scrollView = node.addComponent(ScrollView);
  const content = box('content', [500, 300], [-250, 150], node);
  content.setAnchor(0, 1);
  scrollView.content = content;
  const view = node.addComponent(ListView2);
  const slots = settings.vertical === false ? (settings.row ?? 1) : (settings.column ?? 1);
  const handler = (item: Node, index: number) => {
    // The index passed to the handler starts one full line late: with three columns, entry 0
    // arrives as index 3. Whole lines are filled, so five entries in three columns produce indexes
    // 3 to 8, and the last slot, entry 5, is hidden.
    const entry = index - slots;
    filled.push(index);
    item.name = String(entry);
    item.active = entry < view.count;
    if (heights) item.height = heights(entry);
  };
  const prefab = new Prefab('item', { size: [100, 100] });
  Object.assign(view, { scrollView, renderHandler: { handler }, prefab, ...settings });
  node.active = true;
  // Drops what was filled on activation, so that a test sees only the fills caused by its own
  // count.
  filled = [];
  return view;
}

const items = (view: ListView2) =>
  view.content?.children
    .filter(({ active }) => active)
    .map(({ name, x, y }) => `${name} ${x},${y}`);

const margin = { x: 10, y: 20, z: 30, w: 40 };
const grid = { column: 3, spacingX: 10, margin };
/**
 * Five entries in two rows make three columns: 3 x 100 plus two gaps of 200 plus the margins x and
 * y, 10 and 20, give the expected width of 730.
 */
const sideways = { vertical: false, row: 2, spacingX: 200, margin };
/**
 * Positions are centres: x is 10 + 50 = 60 and y is -(30 + 50) = -80, so margin.x lies on the left
 * and margin.z at the top. The next column is 100 + 10 further.
 */
const gridItems = ['0 60,-80', '1 170,-80', '2 280,-80', '3 60,-180', '4 170,-180'];

test.each([
  ['one column', { margin, spacingY: 5 }, 2, [1, 2], ['0 60,-80', '1 60,-185'], [500, 300]],
  ['a grid', grid, 5, [3, 4, 5, 6, 7, 8], gridItems, [500, 300]],
  [
    'a horizontal list',
    sideways,
    5,
    [2, 3, 4, 5, 6, 7],
    ['0 60,-80', '1 60,-180', '2 360,-80'],
    [730, 300],
  ],
])('fills %s', (_name, settings, count, indexes, expected, size) => {
  const view = list(settings);
  view.count = count;
  expect(filled).toEqual(indexes);
  expect(items(view)?.slice(0, 5)).toEqual(expect.arrayContaining(expected));
  expect([view.content?.width, view.content?.height]).toEqual(size);
  expect(view.scrollView?.horizontal).toBe(!view.vertical);
});

test('keeps nodes only for the rows around the view, and reuses them', () => {
  let spawned = 0;
  const view = list({ spacingY: 5, spawnHandler: { handler: () => spawned++ } });
  view.count = 1000;
  expect(view.content?.height).toBe(1000 * 105 - 5);
  // 10500 is 100 rows of 105, so entry 100 is at the top of the view with its centre at 10550.
  view.scrollView?.scrollTo({ y: 10500 });
  time.frames();
  const most = view.content?.childCount ?? 0;
  expect(most).toBeLessThan(8);
  expect(items(view)).toContain('100 50,-10550');
  // Fewer entries only hide nodes. Going to 3, to 0 and back to 1000 must neither remove nodes nor
  // spawn new ones.
  const counts = [3, 0, 1000].map((count) => {
    view.count = count;
    return items(view)?.length;
  });
  expect(counts.slice(0, 2)).toEqual([3, 0]);
  expect([view.content?.childCount, spawned]).toEqual([most, most]);
});

test('rows move with their entries; one that leaves shields the next from a second tap', () => {
  const view = list({});
  const y = (key: string) => Math.round(view.rowOf(key)?.y ?? 0);
  view.showKeys(['a', 'b', 'c', 'd']);
  const next = view.rowOf('c');
  let taps = 0;
  next?.onTouch('end', () => taps++);
  expect([y('b'), y('c')]).toEqual([-150, -250]);
  // Taken while `b` still exists, because its row is gone after the next call. `c` will later come
  // to rest at this point.
  const place = view.rowOf('b')?.toWorld() ?? { x: 0, y: 0 };
  view.showKeys(['a', 'c', 'd', 'e']);
  // Right after the change `c` keeps its node and its old place, and the new `e` starts one row
  // below its final place of -350.
  expect([view.rowOf('c'), y('c'), y('e')]).toEqual([next, -250, -450]);
  time.step(120);
  tapNode(place);
  // `c` is still on its way up to -150. The tap where `b` was must not reach it, although the same
  // tap counts once the movement is over.
  expect([taps, y('c') < -150]).toEqual([0, true]);
  time.step(500);
  tapNode(place);
  expect([taps, y('a'), y('c'), y('e')]).toEqual([1, -50, -150, -350]);
});

test('a higher view shows more rows', () => {
  const view = list({});
  view.count = 50;
  const before = items(view)?.length ?? 0;
  view.scrollView?.node.setSize(500, 900);
  time.frames();
  // The view is 600 higher, which is six more rows of 100.
  expect(items(view)?.length).toBe(before + 6);
});

test('scrolls to an entry or a point, further while the list grows, until a finger takes over', () => {
  const view = list({});
  view.count = 50;
  // The distance from the top of the content to the middle of the view, which is 300 high.
  const middle = () => Math.round((view.scrollView?.place.y ?? 0) + 150);
  const grow = () => {
    (view.content as Node).height += 500;
    time.step(400);
    return middle();
  };
  // The target for the middle is 5000, but content of that height lets it get no further than 5000
  // - 150 = 4850. Once the content has grown by 500, the list moves on to 5000.
  view.scrollToIndex(50, 0.2);
  time.step(400);
  expect([middle(), grow()]).toEqual([4850, 5000]);
  // The finger moves the list 100 further and ends the pursuit of the target, so later growth
  // leaves it at 5100.
  drag({ x: 0, y: 0 }, { x: 0, y: 100 });
  time.step(1000);
  expect(grow()).toBe(5100);
  // This point leads to the end of the content, which has grown three times by then: 6500 - 150 =
  // 6350.
  view.scrollTo({ x: 0, y: 0 }, 0.2);
  expect(grow()).toBe(6350);
  // After a direct scroll to the top, a larger count must not pull the list back to the earlier
  // target.
  view.scrollView?.scrollTo({ y: 0 });
  view.count = 80;
  time.step(400);
  expect(middle()).toBe(150);
});

test('the prefab can be set after the count, and replaced later', () => {
  const view = list({ prefab: null });
  view.count = 50;
  expect(items(view)).toEqual([]);
  // The number of nodes follows from the item height: 300 / 100 + 1 = 4, then 300 / 50 + 1 = 7.
  // Every height must be the new one, so no node of the former prefab may remain.
  const seen = [100, 50].map((height) => {
    view.prefab = new Prefab('item', { size: [100, height] });
    view.refreshView();
    const heights = view.content?.children.map((item) => item.height);
    return [view.content?.height, heights];
  });
  expect(seen).toEqual([
    [5000, Array(4).fill(100)],
    [2500, Array(7).fill(50)],
  ]);
});

test('rows of different heights are placed in sequence; the visible part stays in place while others are measured', () => {
  // Heights repeat as 60, 110 and 160, so a wrong assumption about any row shows up as a wrong
  // gap.
  const heights = (entry: number) => 60 + (entry % 3) * 50;
  const view = list({ itemType: ListPrefabType.Variable, spacingY: 10 }, heights);
  view.count = 30;
  time.frames(5);
  // Sorted by entry, because reused nodes need not be in the order of their entries among the
  // children.
  const edges = () =>
    (view.content?.children ?? [])
      .filter(({ active }) => active)
      .map(({ name, y, height }) => ({
        entry: Number(name),
        top: y + height / 2,
        end: y - height / 2,
      }))
      .toSorted((a, b) => a.entry - b.entry);
  const gaps = () =>
    edges()
      .slice(1)
      .map(({ top }, i) => (edges()[i]?.end ?? 0) - top);
  expect([edges()[0]?.top, new Set(gaps())]).toEqual([0, new Set([10])]);
  view.scrollToIndex(30, 0);
  time.step(500);
  expect(edges().at(-1)).toMatchObject({ entry: 29, end: -(view.content?.height ?? 0) });
  // Maps each entry to its top edge relative to the top of the view: 0 is the view's edge, and
  // lower places are negative.
  const seen = () => {
    const top = view.scrollView?.place.y ?? 0;
    return new Map(edges().map((row) => [row.entry, Math.round(row.top + top)]));
  };
  for (let i = 0; i < 30; i++) {
    // Follows a row more than 100 below the top edge. Each drag of 20 towards the start must move
    // it by exactly 20, even when rows above it turn out to have another height than assumed.
    const [entry = 0, top = 0] = [...seen()].find(([, place]) => place < -100) ?? [];
    drag({ x: 0, y: 0 }, { x: 0, y: -20 });
    expect(seen().get(entry)).toBe(top - 20);
  }
});
