/*
 * Checks that a virtual list draws just the rows in view and keeps them in place while heights,
 * count or window change. A helper builds a list of 400 by 600 around the origin, whose render
 * handler notes each row it fills and sets its height. The tests scroll by touch or by call and
 * then compare the visible rows and their distances from the top.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  canvas,
  ListItem,
  type Node,
  Prefab,
  register,
  ScrollEvent,
  ScrollView,
  VirtualList,
} from '../../engine';
import { useManualTime } from '../../engine/testing/ManualTime';
import { drag, flick } from '../../engine/testing/touch';
import { box } from './box';

const time = useManualTime();
/** Heights by row; the others are as in the prefab. */
let heights: Record<number, number> = {};
let filled: number[] = [];
beforeEach(() => {
  canvas.destroyChildren();
  heights = {};
  filled = [];
});

class Row extends ListItem {
  /**
   * Counts components ever made, across all lists, so a test that needs it sets it to 0 first.
   */
  static made = 0;
  override onLoad(): void {
    Row.made++;
  }
}
register({ TestRow: Row });
const prefab = new Prefab('test/Row', { size: [400, 100], with: Row });

function list(count: number): VirtualList {
  const node = box('list', [400, 600]);
  const scroll = node.addComponent(ScrollView);
  scroll.content = box('content', [400, 0], [0, 0], box('view', [400, 600], [0, 0], node));
  const made = node.addComponent(VirtualList);
  made.prefab = prefab;
  made.renderHandler = {
    handler: (row: Node, index: number) => {
      filled.push(index);
      // The default is set as well, because a reused row still has the height of the row it showed
      // before.
      row.height = heights[index] ?? 100;
    },
  };
  // Comes last, since setting the count fills the visible rows at once, using the prefab and the
  // handler.
  made.numItems = count;
  return made;
}

/** The visible rows, each with the distance of its top from the top of the view. */
function seen(from: VirtualList): [row: number, top: number][] {
  const content = from.scrollView?.content;
  const rows = content?.children.filter((row) => row.active) ?? [];
  return rows
    .map((row): [number, number] => [
      row.getComponent(Row)?.index ?? -1,
      Math.round(300 - row.worldBox().top),
    ])
    .sort((a, b) => a[0] - b[0]);
}

test('only creates the visible rows, and reuses them', () => {
  Row.made = 0;
  const rows = list(1000);
  expect(filled).toEqual([0, 1, 2, 3, 4, 5]);
  expect(rows.scrollView?.content?.height).toBe(100_000);
  flick({ x: 0, y: -250 }, { x: 0, y: 250 });
  time.step(5000);
  expect(filled.length).toBeGreaterThan(20);
  // No row was filled twice on the way, although fewer than 12 components served all of them.
  expect(new Set(filled).size).toBe(filled.length);
  expect(Row.made).toBeLessThan(12);
});

test('positions rows by their own heights, and keeps the visible part in place when rows above turn out differently', () => {
  heights = { 1: 250, 40: 300, 41: 20, 42: 170 };
  const rows = list(60);
  expect(seen(rows)).toEqual([
    [0, 0],
    [1, 100],
    [2, 350],
    [3, 450],
    [4, 550],
  ]);
  // Jumps over rows 40 to 42, whose unusual heights the list can't know yet.
  rows.scrollTo(45, 0);
  expect(seen(rows)[0]).toEqual([45, 0]);
  for (const way of [60, 90, 250]) {
    const [[first, top]] = seen(rows) as [[number, number]];
    drag({ x: 0, y: 0 }, { x: 0, y: -way }, 3);
    time.frames(1);
    // The row that was on top must move by exactly the length of the drag, whatever heights the
    // rows appearing above it turn out to have.
    expect(seen(rows)).toContainEqual([first, top + way]);
  }
  // The drags add up to 400, while rows 41 to 44 take 390, so all the unusual rows have come into
  // play.
  expect(seen(rows)[0]?.[0]).toBeLessThan(43);
});

test.each([0, 0.01, 0.5])(
  'reaches any row within %s s, even one never drawn, and the very end',
  (seconds) => {
    heights = Object.fromEntries(Array.from({ length: 100 }, (_, i) => [i, 60 + ((i * 37) % 200)]));
    const rows = list(100);
    rows.scrollTo(70, seconds);
    time.step(600);
    expect(seen(rows)[0]).toEqual([70, 0]);
    let ends = 0;
    rows.scrollView?.node.on(ScrollEvent.ENDED, () => ends++);
    // Beyond the last row, the list stops at its end. Row 99 is 123 high, so its top is at 477.
    rows.scrollTo(500, seconds);
    time.step(600);
    const last = seen(rows).at(-1);
    expect(last).toEqual([99, 600 - (heights[99] ?? 0)]);
    expect(ends).toBe(seconds ? 1 : 0);
  },
);

test('setting the count refills the visible rows and keeps the position; a lower count removes the rest', () => {
  const rows = list(50);
  rows.scrollTo(10, 0);
  filled = [];
  rows.numItems = 50;
  expect(filled).toEqual([10, 11, 12, 13, 14, 15]);
  expect(seen(rows)[0]).toEqual([10, 0]);
  // The old position lies beyond three rows, so the list returns to the top.
  rows.numItems = 3;
  expect(seen(rows)).toEqual([
    [0, 0],
    [1, 100],
    [2, 200],
  ]);
  rows.numItems = 0;
  expect(seen(rows)).toEqual([]);
});

test('when the window grows, more rows appear before the frame is drawn', () => {
  const rows = list(20);
  if (rows.scrollView?.view) rows.scrollView.view.height = 800;
  time.frames(1);
  expect(seen(rows)).toHaveLength(8);
});

test('when a row grows later, those below it move before the frame is drawn', () => {
  const rows = list(20);
  const row = rows.scrollView?.content?.children.find(
    (each) => each.getComponent(Row)?.index === 1,
  );
  // Changed directly, not by the handler, so the list has to notice it by itself. Row 2 then
  // begins at 100 + 180.
  if (row) row.height = 180;
  time.frames(1);
  expect(seen(rows).slice(0, 3)).toEqual([
    [0, 0],
    [1, 100],
    [2, 280],
  ]);
});
