/*
 * Drives a page view, the list inside it and lists nested in one another with a simulated finger,
 * and checks which of them reacts. Before each test the canvas is emptied and gets a page view
 * with three pages, the first of which holds a list. Time is manual, so what follows a touch
 * happens when a test steps the clock.
 */
import { beforeEach, expect, test } from 'vitest';
import { canvas, type Node, ScrollView } from '../../../engine';
import { drag, finger, useManualTime } from '../../../engine/testing';
import { NestedPageView, PageViewExtScrollDir } from '../../../src/ui/lists/NestedPageView';
import { NestedScrollView } from '../../../src/ui/lists/NestedScrollView';
import { box } from '../../engine/box';

const { NONE, LEFT, RIGHT } = PageViewExtScrollDir;
const time = useManualTime();
let pages: NestedPageView;
let list: ScrollView;

/**
 * Takes the component class, so that page view, plain list and nested list share one way of being
 * built. A list with a content of 2000 in its frame of 600 has 1400 left to scroll.
 */
function scroller(type: typeof ScrollView, parent: Node, height: number): ScrollView {
  const node = box('scroll', [400, 600], [0, 0], parent);
  const view = node.addComponent(type);
  view.content = box('content', [400, height], [0, 0], node);
  return view;
}

beforeEach(() => {
  canvas.destroyChildren();
  pages = scroller(NestedPageView, canvas, 600) as NestedPageView;
  for (let i = 0; i < 3; i++) pages.addPage(box(`page${i}`, [400, 600]));
  list = scroller(ScrollView, pages.pages[0] as Node, 2000);
  time.frames(2);
});

test.each([
  ['sideways', { x: -150, y: 0 }, 1, 0],
  ['sideways, then up', { x: -220, y: 40 }, 1, 0],
  ['up', { x: 0, y: 200 }, 0, 200],
  ['up, a little sideways', { x: -60, y: 200 }, 0, 200],
])('a drag %s moves either the page view or the list', (_name, way, page, place) => {
  drag({ x: 100, y: -50 }, { x: 100 + way.x * 1.5, y: -50 + way.y });
  time.step(1000);
  expect([pages.pageIndex, Math.round(list.place.y)]).toEqual([page, place]);
});

test.each([
  ['clearly', 1.1, [true, 0]],
  ['not clearly', 1.2, [false, 100]],
])('a first move that is %s horizontal decides the whole drag', (_name, up, expected) => {
  finger.down({ x: 0, y: 0 });
  finger.move({ x: -3, y: up });
  for (const y of [50, 100]) finger.move({ x: -3, y });
  finger.move({ x: -100, y: 100 });
  expect([pages.isScrolling(), Math.round(list.place.y)]).toEqual(expected);
  // Ends the touch, so that it doesn't reach into the next test.
  finger.cancel();
});

test('a finger that slips while lifting still taps what is inside', () => {
  const outer = scroller(NestedScrollView, canvas, 3000);
  const inside = box('button', [100, 100], [0, 0], outer.content as Node);
  inside.parent?.setPosition(0, 0);
  let taps = 0;
  inside.onTouch('end', () => taps++);
  time.frames();
  finger.down(inside);
  const { x, y } = inside.toWorld();
  finger.up({ x, y: y + 1 });
  expect(taps).toBe(1);
});

test('reports the direction of a drag and the page from which a turn started', () => {
  expect([pages.lastPageIdx2, pages.scrollDir]).toEqual([0, NONE]);
  finger.down({ x: 0, y: 0 });
  // The direction follows the whole offset from where the finger went down, not the last step:
  // moving from -20 back to 0 is a step to the right, yet it gives NONE.
  const directions = [30, -20, 0].map((x) => {
    finger.move({ x, y: 0 });
    return pages.scrollDir;
  });
  finger.up({ x: 0, y: 0 });
  expect([...directions, pages.scrollDir]).toEqual([LEFT, RIGHT, NONE, NONE]);
  pages.scrollToPage(2, 0.3);
  expect([pages.lastPageIdx2, pages.pageIndex]).toEqual([0, 2]);
  // With a duration, lastPageIdx2 still names the page being left (0) right after the call. With a
  // duration of 0 the turn is over at once, and it already names the page reached.
  pages.scrollToPage(1, 0);
  expect(pages.lastPageIdx2).toBe(1);
});

test('of two lists that scroll the same way, the inner one moves', () => {
  const outer = scroller(NestedScrollView, canvas, 3000);
  const inner = scroller(NestedScrollView, outer.content as Node, 2000);
  inner.node.setPosition(0, 1200);
  time.frames();
  drag({ x: 0, y: 0 }, { x: 0, y: 100 });
  expect([outer.place.y, Math.round(inner.place.y)]).toEqual([0, 100]);
});
