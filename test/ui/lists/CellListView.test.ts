/*
 * Checks CellListView through what its cells show, which entries it reports as selected and where
 * it scrolls. The render handler stores each entry's index in the opacity of its cell, and `shown`
 * reads it back in screen order. Fills and selections are recorded in module-level arrays that
 * `list` empties for each new view. Time is driven by hand, so a test runs frames after a change
 * before it reads the new arrangement.
 */
import { expect, test } from 'vitest';
import { canvas, type Node, Prefab } from '../../../engine';
import { drag, tapNode, useManualTime } from '../../../engine/testing';
import { CellListView } from '../../../src/ui/lists/CellListView';
import { ListMoveType } from '../../../src/ui/lists/ListMotion';
import { box } from '../../engine/box';

const time = useManualTime();
let filled: number[] = [];
let selected: number[] = [];

/** Cells of 100 x 100, in a view that shows four columns and two rows, or one row of three. */
function list(count: number, settings: Partial<CellListView> = {}): CellListView {
  canvas.destroyChildren();
  const node = box('list', settings.horizontal ? [300, 100] : [100 * (settings.col ?? 4), 200]);
  // The node stays inactive until the settings are assigned, so the component first becomes active
  // with all of them in place.
  node.active = false;
  const made = node.addComponent(CellListView);
  const render = (cell: Node, index: number) => {
    filled.push(index);
    // Entry 5 gives opacity 105, which `shown` turns back into 5. The offset keeps the cell of
    // entry 0 from being fully transparent.
    cell.opacity = 100 + index;
  };
  const item = new Prefab('cell', { size: [100, 100] });
  const select = { handler: (index: number) => selected.push(index) };
  const common = { item, renderHandler: { handler: render }, cellSelectHandlers: [select] };
  Object.assign(made, { horizontal: false, col: 4, ...common, ...settings });
  node.active = true;
  made.setData(Array.from({ length: count }, (_, i) => `entry ${i}`));
  [filled, selected] = [[], []];
  time.frames();
  return made;
}

/** What the cells show, from left to right and top to bottom. */
const shown = ({ scrollView }: CellListView) =>
  [...(scrollView?.content?.children ?? [])]
    .sort((a, b) => b.y - a.y || a.x - b.x)
    .map(({ opacity }) => opacity - 100);
const upTo = (end: number, from = 0) => Array.from({ length: end - from }, (_, i) => from + i);

test('only visible cells exist, each with its entry', () => {
  const made = list(10);
  expect(shown(made)).toEqual(upTo(8));
  // One row down, the view has room for entries 4 to 11, but the data ends at 9.
  made.scrollView?.scrollTo({ y: 100 });
  time.frames();
  expect(shown(made)).toEqual(upTo(10, 4));
  // The position and the selection stay.
  made.setSelect(5);
  made.setData(upTo(9), false);
  time.frames();
  expect([shown(made), made.getSelectIndex()]).toEqual([upTo(9, 4), 5]);
  made.setData([]);
  time.frames();
  expect([shown(made), made.getSelectIndex()]).toEqual([[], -1]);
});

test('changing a setting rearranges the cells', () => {
  const made = list(10);
  // Ten entries in four columns need three rows: 3 x 100 plus two gaps of 100 give 500. The second
  // row now starts at 200, exactly at the lower edge, so only the first four cells remain.
  made.spaceY = 100;
  time.frames();
  expect([shown(made), made.scrollView?.content?.height]).toEqual([upTo(4), 500]);
  // Nothing has changed except what the cells show.
  filled = [];
  made.refreshItem();
  time.frames();
  expect([shown(made), filled]).toEqual([upTo(4), upTo(4)]);
  const place = { x: 0, y: 0 };
  // The result is written into `place`. Row 0, column 2 is entry 2, whose cell must be at that
  // position.
  made.calcRowColOffset(0, 2, place);
  expect(made.getRenderChild(2)).toMatchObject(place);
});

test('a loop repeats its entries, even if there are none; a full grid keeps empty cells', () => {
  const loop = { horizontal: true, autoMoveType: ListMoveType.Loop, moveInterval: 9999 };
  // Three cells fit in the view, so after entries 0 and 1 the loop starts again with 0.
  expect(shown(list(2, loop))).toEqual([0, 1, 0]);
  expect(shown(list(0, loop))).toEqual([]);
  // Two rows of three give six cells for four entries, so the handler is also called with the
  // indexes 4 and 5.
  expect(shown(list(4, { renderAllItems: true, row: 2, col: 3 }))).toEqual(upTo(6));
});

test('a tap selects once; an entry out of view is reported when it comes into view', () => {
  const made = list(20);
  const cell = made.getRenderChild(5);
  if (cell) for (let i = 0; i < 2; i++) tapNode(cell);
  expect([selected, made.getSelectItem()]).toEqual([[5], 'entry 5']);
  made.scrollView?.scrollTo({ y: 100 });
  time.frames();
  expect(made.getSelectTarget()?.opacity).toBe(105);
  // Entry 18 is in the last of five rows, outside the view at 100. The selection changes at once,
  // but there is no target cell yet and the select handler has not been called.
  made.setSelect(18);
  expect([selected, made.getSelectTarget()]).toEqual([[5], null]);
  made.scrollView?.scrollToEdge('bottom');
  time.frames(2);
  expect(selected).toEqual([5, 18]);
  // Leaving the view and coming back must not report the same selection again.
  for (const edge of ['top', 'bottom'] as const) {
    made.scrollView?.scrollToEdge(edge);
    time.frames(2);
  }
  expect([selected, made.getSelectTarget()]).toEqual([[5, 18], made.getRenderChild(18)]);
  made.setSelect(19);
  // Entry 19 is the last one, so there is no next cell and the selection stays.
  made.selectNextCell();
  expect(made.getSelectIndex()).toBe(19);
});

test('a list that scrolls by itself turns at its ends, and pauses under a finger', () => {
  // Four columns of 100 in a view of 300 leave a scroll range of 0 to 100. The list must reach
  // both ends within six frames and not go past 100.
  const moving = { horizontal: true, autoMoveType: ListMoveType.PingPang, autoMoveSpeed: 60 };
  const made = list(4, { ...moving, col: 4 });
  const places: number[] = [];
  for (let i = 0; i < 6; i++) {
    time.frames();
    places.push(made.scrollView?.place.x ?? -1);
  }
  expect(Math.max(...places)).toBe(100);
  expect(places).toContain(0);

  const still = list(9, { ...moving, autoMoveSpeed: 1, moveInterval: 1_000_000 });
  drag({ x: 100, y: 0 }, { x: 40, y: 0 });
  // The finger moved 60 to the left, and more than half of that must be left in the scroll
  // position.
  expect(still.scrollView?.place.x).toBeGreaterThan(30);
});
