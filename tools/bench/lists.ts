/*
 * Compares how long a list of 10,000 rows takes to open with how long one of 50 takes, for three
 * list components. Each component has a function that attaches it to a prepared node, and
 * `openList` times this together with three frames stepped by hand. The result is a ratio per
 * component, so the machine's speed largely cancels out.
 */
import { canvas, Node, Prefab, ScrollView, VirtualList } from '../../engine';
import { useManualTime } from '../../engine/testing';
import { ListView2 } from '../../src/ui/lists/ListView2';
import { VirtualListLayout } from '../../src/ui/lists/VirtualListLayout';
import type { Figure } from '../bench';

const WARM_UP = 100;
const ROUNDS = 400;
const FEW = 50;
const MANY = 10_000;

const row = new Prefab('row', {
  size: [588, 124],
  with: 'Sprite',
  children: { icon: { with: 'Sprite' }, name: { with: 'Label' }, time: { with: 'Label' } },
});
const renderHandler = {
  handler: (node: Node, index: number) => {
    node.name = String(index);
  },
};

const lists: Record<string, (node: Node, count: number) => void> = {
  VirtualList(node, count) {
    const list = node.addComponent(VirtualList);
    // `Object.assign` sets the properties in the order written, so the count arrives after the
    // prefab and the handler.
    Object.assign(list, { prefab: row, renderHandler, numItems: count });
  },
  VirtualListLayout(node, count) {
    const list = node.addComponent(VirtualListLayout);
    const scrollView = node.getComponent(ScrollView);
    const settings = { scrollView, content: scrollView?.content, itemPrefab: row, renderHandler };
    Object.assign(list, { type: 'column', renderCountByFrame: 0, ...settings });
    list.setNum(count);
  },
  ListView2(node, count) {
    const list = node.addComponent(ListView2);
    const scrollView = node.getComponent(ScrollView);
    Object.assign(list, { scrollView, prefab: row, renderHandler, count });
  },
};

/** Milliseconds until the rows are on the screen. */
function openList(fill: (node: Node, count: number) => void, count: number, step: () => void) {
  const start = performance.now();
  const node = new Node('list');
  node.setSize(588, 900);
  const content = new Node('content');
  content.setAnchor(0.5, 1);
  content.setSize(588, 900);
  node.addChild(content);
  // Two of the fill functions fetch the scroll view from the node, so it must be there, with its
  // content, before `fill` runs.
  node.addComponent(ScrollView).content = content;
  fill(node, count);
  canvas.addChild(node);
  step();
  const time = performance.now() - start;
  // A list that shows nothing would seem fast. Rows 124 high fit 7 times into a height of 900 (900
  // / 124 is about 7.3).
  if (content.childCount < 7) throw new Error(`The list shows only ${content.childCount} rows.`);
  node.destroy();
  return time;
}

/** The time when nothing else disturbs. */
const typical = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 2] ?? 0;

/** A long list must open as fast as a short one. */
export async function run(): Promise<Figure[]> {
  const time = useManualTime();
  return Object.entries(lists).map(([name, fill]) => {
    const times: Record<number, number[]> = { [FEW]: [], [MANY]: [] };
    for (let i = 0; i < WARM_UP; i++) openList(fill, FEW, () => time.frames(3));
    for (let i = 0; i < ROUNDS; i++) {
      // The order alternates, so that neither length gains from always coming second.
      for (const count of i % 2 ? [FEW, MANY] : [MANY, FEW])
        times[count]?.push(openList(fill, count, () => time.frames(3)));
    }
    // Of 400 sorted times, the one at index 100 counts. If 50 rows take 2 ms, 10,000 may take 2.4
    // ms.
    const value = typical(times[MANY] ?? []) / typical(times[FEW] ?? []);
    return { name: `${name}: ${MANY} rows against ${FEW}`, value, limit: 1.2 };
  });
}
