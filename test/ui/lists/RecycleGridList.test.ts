/*
 * Checks how RecycleGridList spreads entries over a limited set of nodes while it scrolls, grows
 * or is initialized again. `grid` builds a list for either direction, whose refresh callback names
 * each node after its entry and records the call. `cells` reads the active nodes in numerical
 * order, because a node keeps its place in `items` when it takes over another entry.
 */
import { expect, test } from 'vitest';
import { canvas, log, type Node, ScrollView } from '../../../engine';
import { useManualTime } from '../../../engine/testing';
import { RecycleGridList, ScrollDirEnum } from '../../../src/ui/lists/RecycleGridList';
import { box } from '../../engine/box';

const time = useManualTime();
let filled: number[] = [];

/** Cells of 100 x 100, with two rows of three in view, or two columns of three. */
function grid(dir: ScrollDirEnum): RecycleGridList {
  canvas.destroyChildren();
  const view = box('scroll', [300, 300]);
  view.active = false;
  const scrollView = view.addComponent(ScrollView);
  const content = box('content', [300, 300], [-150, 150], view);
  content.setAnchor(0, 1);
  scrollView.content = content;
  const list = view.addComponent(RecycleGridList);
  const vertical = dir === ScrollDirEnum.Vertical;
  const counts = { spawncountrow: vertical ? 2 : 3, spawncountcol: vertical ? 3 : 2 };
  const refreshItem = (node: Node, index: number) => {
    node.name = String(index);
    filled.push(index);
  };
  Object.assign(list, { scrollView, dir, refreshItem, item: box('item', [100, 100]), ...counts });
  view.active = true;
  return list;
}

const cells = (list: RecycleGridList) =>
  list.items
    .filter(({ active }) => active)
    .map(({ name }) => Number(name))
    .toSorted((a, b) => a - b);
const from = (first: number, count: number) => Array.from({ length: count }, (_, i) => first + i);

test.each([
  ['down', ScrollDirEnum.Vertical, { y: 150 }, [300, 700], { x: -100, y: -50 }],
  ['sideways', ScrollDirEnum.Horizon, { x: 150 }, [700, 300], { x: 50, y: 100 }],
])(
  'a grid that scrolls %s moves one line of nodes at a time',
  (_name, dir, place, size, inView) => {
    const list = grid(dir);
    list.initialize(from(0, 20));
    // Nine nodes are three lines of three, one line more than the spawn count of 2. Twenty entries
    // need seven lines, hence 700 in the scroll direction.
    expect([cells(list), list.content?.width, list.content?.height]).toEqual([from(0, 9), ...size]);
    filled = [];
    list.scrollView?.scrollTo(place);
    // At 150 the first line has left the view. Its three nodes take over entries 9 to 11, and the
    // other six are not refreshed.
    expect([cells(list), filled]).toEqual([from(3, 9), [9, 10, 11]]);
    // The first node now shows entry 9. When scrolling down, its centre is 350 below the top of
    // the content, so 200 below the top of the view and 50 below its middle.
    const [first] = list.items;
    const { x, y } = list.getPositionInView(first as Node);
    expect({ x, y }).toEqual(inView);
    if (dir === ScrollDirEnum.Vertical) list.scrollToBottom();
    else list.scrollToRight();
    time.step(300);
    // The largest offset is 700 - 300 = 400, so the fifth line, starting with entry 12, comes
    // first. The last line holds only 18 and 19.
    expect(cells(list)).toEqual(from(12, 8));
  },
);

test('shows added entries, even if there were fewer than fit, and never too many', () => {
  const list = grid(ScrollDirEnum.Vertical);
  const data = from(0, 2);
  list.initialize(data);
  // Nodes are made in whole lines, so two entries leave a third node inactive.
  expect([list.items.length, cells(list)]).toEqual([3, [0, 1]]);
  for (let i = 2; i < 7; i++) {
    // The list was initialized with this same array, so the entry has to be in it before addItem
    // is called.
    data.push(i);
    list.addItem();
  }
  expect(cells(list)).toEqual(from(0, 7));
  const errors: unknown[] = [];
  log.error = (text) => errors.push(text);
  list.removeItem();
  expect([cells(list).length, errors]).toEqual([7, ["can't remove item less than 30!"]]);
  list.extraHeight = 50;
  list.initialize(from(0, 4));
  // Two lines of 100 plus the extra 50. The content may be lower than the view.
  expect(list.content?.height).toBe(250);
  list.initialize();
  expect(list.items).toEqual([]);
});
