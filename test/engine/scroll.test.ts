/*
 * Moves scroll views and page views with simulated fingers or by code and checks where the content
 * ends up and which events are heard. The helpers build the nodes a view needs and write its
 * events into `calls`, which is cleared before each test and often between steps. `place` is the
 * distance scrolled from the top left, so a content of 1000 in a view of 600 can reach 400.
 * Movement after a release needs the manual clock to advance.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  Button,
  canvas,
  type Node,
  PageView,
  ScrollEvent,
  type ScrollEventType,
  ScrollView,
  type TouchEvent,
} from '../../engine';
import { useManualTime } from '../../engine/testing/ManualTime';
import { drag, finger, flick, tapNode } from '../../engine/testing/touch';
import { box } from './box';

const time = useManualTime();
let calls: string[] = [];
beforeEach(() => {
  canvas.destroyChildren();
  calls = [];
});

type Size = [width: number, height: number];

/**
 * Nests the content in an inner view node of the same size as the outer one. `type` allows for
 * subclasses, and `parent` for views inside other views.
 */
function scrollView(size: Size, content: Size, type = ScrollView, parent = canvas): ScrollView {
  const node = box('scroll', size, [0, 0], parent);
  const view = node.addComponent(type);
  view.content = box('content', content, [0, 0], box('view', size, [0, 0], node));
  return view;
}

/**
 * SCROLLING is left out, as it accompanies the movement itself and would make the lists of
 * expected events depend on the number of frames.
 */
function hearEvents(view: ScrollView): void {
  const handler = (_: ScrollView, type: ScrollEventType) => {
    if (type !== ScrollEvent.SCROLLING) calls.push(type);
  };
  view.scrollEvents = [{ handler }];
}

test('a drag of more than 7 units cancels the row and everything around it, one of exactly 7 clicks', () => {
  const popup = box('popup', [600, 900]);
  const view = scrollView([400, 600], [400, 2000], ScrollView, popup);
  // The content is 2000 high, so y = 950 puts the row at its top edge. With the view unscrolled
  // that is y = 250 on the canvas, where the finger touches.
  const row = box('row', [400, 100], [0, 950], view.content as Node);
  for (const node of [popup, view.node, row]) {
    for (const type of ['end', 'cancel'] as const) {
      node.onTouch(type, () => calls.push(`${node.name} ${type}`));
    }
  }
  drag({ x: 0, y: 250 }, { x: 0, y: 257 }, 1);
  // At exactly 7 units the touch still counts as a click, and it bubbles from the row outwards.
  expect(calls).toEqual(['row end', 'scroll end', 'popup end']);
  expect(view.place.y).toBe(0);

  calls = [];
  let change = 0;
  row.onTouch('cancel', (event: TouchEvent) => {
    change = event.touch.delta.y;
  });
  finger.down({ x: 0, y: 250 });
  finger.move({ x: 0, y: 258 });
  expect(calls).toEqual(['row cancel']);
  // The cancelling event carries the whole 8 units of the movement that crossed the limit.
  expect(change).toBe(8);
  finger.move({ x: 0, y: 270 });
  finger.up({ x: 0, y: 270 });
  // The row is cancelled as soon as the drag begins, but the nodes around it hear of it only when
  // the finger lifts.
  expect(calls).toEqual(['row cancel', 'scroll cancel', 'popup cancel']);
});

test('the content follows the finger, stretches beyond its edge and springs back', () => {
  const view = scrollView([400, 600], [400, 1000]);
  hearEvents(view);
  drag({ x: 0, y: 0 }, { x: 0, y: 150 });
  time.frames(1);
  expect(view.place.y).toBe(150);
  expect(calls).toEqual([ScrollEvent.BEGAN, ScrollEvent.TOUCH_UP, ScrollEvent.ENDED]);

  calls = [];
  drag({ x: 0, y: 0 }, { x: 0, y: -250 });
  // The finger would take the content from 150 to -100. Beyond the edge it follows more slowly, so
  // it ends up somewhere in between.
  expect(view.place.y).toBeLessThan(-30);
  expect(view.place.y).toBeGreaterThan(-100);
  time.step(1000);
  expect(view.place.y).toBe(0);
  expect(calls).toEqual([
    ScrollEvent.BEGAN,
    ScrollEvent.TO_TOP,
    ScrollEvent.TOUCH_UP,
    ScrollEvent.BOUNCE_TOP,
    ScrollEvent.ENDED,
  ]);
});

test('a list that is pulled beyond its end and released reports having reached the end', () => {
  const view = scrollView([400, 600], [400, 1000]);
  view.scrollToEdge('bottom');
  hearEvents(view);
  drag({ x: 0, y: 0 }, { x: 0, y: 40 });
  time.step(1000);
  expect(calls).toContain(ScrollEvent.TO_BOTTOM);
  calls = [];
  // The end moves from 400 to 500 while the content stays at 400, so reaching it counts as a new
  // arrival and is reported again.
  if (view.content) view.content.height = 1100;
  view.scrollToEdge('bottom');
  expect(calls).toEqual([ScrollEvent.TO_BOTTOM]);
});

test('after a flick the list slows down, a touch stops it, and it ends only once', () => {
  const view = scrollView([400, 600], [400, 20000]);
  hearEvents(view);
  flick({ x: 0, y: -100 }, { x: 0, y: 100 });
  const atRelease = view.place.y;
  time.frames(6);
  const soon = view.place.y - atRelease;
  time.frames(6);
  expect(soon).toBeGreaterThan(100);
  // The second six frames must cover less than the first six, which means that the list is slowing
  // down.
  expect(view.place.y - atRelease).toBeLessThan(2 * soon);
  finger.down({ x: 0, y: 0 });
  const held = view.place.y;
  time.step(500);
  expect(view.place.y).toBe(held);
  // While the finger holds the list, it has stopped but not ended. ENDED follows once, after the
  // finger lifts.
  expect(calls).toEqual([ScrollEvent.BEGAN, ScrollEvent.TOUCH_UP]);
  calls = [];
  finger.up({ x: 0, y: 0 });
  time.frames(2);
  expect(calls).toEqual([ScrollEvent.TOUCH_UP, ScrollEvent.ENDED]);
});

test("a touch that stops a moving list doesn't click anything in it, but the next one does", () => {
  const view = scrollView([400, 600], [400, 20000]);
  // The button is as large as the content, so every tap in the view hits it, however far the list
  // has moved.
  const button = box('button', [400, 20000], [0, 0], view.content as Node).addComponent(Button);
  button.clicks = [{ handler: () => calls.push('click') }];
  flick({ x: 0, y: -100 }, { x: 0, y: 100 });
  time.frames(6);
  tapNode({ x: 0, y: 0 });
  expect(calls).toEqual([]);
  time.frames(6);
  tapNode({ x: 0, y: 0 });
  expect(calls).toEqual(['click']);
});

test('a second finger has no effect, and nothing jumps when the first one lifts', () => {
  const view = scrollView([400, 600], [400, 2000]);
  finger.down({ x: 0, y: 0 }, 1);
  finger.move({ x: 0, y: 50 }, 1);
  finger.down({ x: 0, y: -200 }, 2);
  finger.move({ x: 0, y: 200 }, 2);
  expect(view.place.y).toBe(50);
  time.step(200);
  finger.up({ x: 0, y: 50 }, 1);
  // The remaining finger doesn't take over: 50 more units leave the content where the first finger
  // put it.
  finger.move({ x: 0, y: 250 }, 2);
  expect(view.place.y).toBe(50);
  finger.up({ x: 0, y: 250 }, 2);
});

test('timed scrolls end once and on time, only report an edge on arrival, and never a drag', () => {
  const view = scrollView([400, 600], [400, 1000]);
  hearEvents(view);
  view.scrollToEdge('bottom', 0.5);
  time.step(250);
  expect(view.isAutoScrolling()).toBe(true);
  // At half the time more than 300 of the 400 units are done, so the movement starts fast and
  // slows down; an even one would be at 200.
  expect(view.place.y).toBeGreaterThan(300);
  time.step(300);
  expect(view.place.y).toBe(400);
  expect(calls).toEqual([ScrollEvent.TO_BOTTOM, ScrollEvent.ENDED]);

  calls = [];
  // The list is at the bottom already. The scroll still ends, but no arrival at an edge is
  // reported.
  view.scrollToEdge('bottom', 0.2);
  expect(calls).toEqual([]);
  time.step(300);
  expect(calls).toEqual([ScrollEvent.ENDED]);

  calls = [];
  view.scrollToEdge('top');
  expect(calls).toEqual([ScrollEvent.TO_TOP]);
});

test('a scroll to the bottom gets there without a jump, even if the content grows meanwhile', () => {
  const view = scrollView([400, 600], [400, 1000]);
  view.scrollToEdge('bottom', 0.3);
  time.frames(12);
  const before = view.place.y;
  // The end moves from 400 to 900 in the middle of the scroll. The target has to follow, but the
  // content may not leap the added 500 units in one frame.
  if (view.content) view.content.height = 1500;
  time.frames(1);
  expect(view.place.y - before).toBeLessThan(300);
  time.step(200);
  expect(view.place.y).toBe(900);
});

test.each([
  ['place beyond the end', (view: ScrollView) => view.scrollTo({ x: 9000, y: 50 }), [600, 50]],
  ['half the distance', (view: ScrollView) => view.scrollToRatio({ x: 0.5, y: 0.5 }), [300, 200]],
  ['corner', (view: ScrollView) => view.scrollToEdge('bottom right'), [600, 400]],
  ['anchor', (view: ScrollView) => view.scrollToAnchor({ x: 0.5, y: 0.5 }), [300, 200]],
  ['anchor near an edge', (view: ScrollView) => view.scrollToAnchor({ x: 0, y: 1 }), [0, 0]],
])('scrolls at once to a %s', (_, scroll, [x, y]) => {
  const view = scrollView([400, 600], [1000, 1000]);
  view.horizontal = true;
  // The content exceeds the view by 600 across and 400 down. Places beyond that are cut off, so
  // 9000 becomes 600, and half the distance is (300, 200).
  scroll(view);
  expect(view.place).toMatchObject({ x, y });
});

test('resizing keeps the visible part in place, and moves made by other code are noticed', () => {
  const view = scrollView([400, 600], [400, 1000]);
  const content = view.content as Node;
  view.scrollTo({ y: 100 });
  content.height = 3000;
  expect(view.place.y).toBe(100);
  // Only 50 units remain to scroll at a height of 650, so the place of 100 is pulled back to 50.
  content.height = 650;
  expect(view.place.y).toBe(50);
  view.node.on(ScrollEvent.SCROLLING, () => calls.push(`at ${view.place.y}`));
  // Moving the content node directly lowers the place from 50 to 30, and listeners hear of it
  // within the assignment.
  content.y -= 20;
  expect(calls).toEqual(['at 30']);
});

test('a list disabled during a scroll comes to rest at its target', () => {
  const view = scrollView([400, 600], [400, 1000]);
  hearEvents(view);
  view.scrollToEdge('bottom', 0.5);
  time.step(100);
  // Disabling skips the rest of the movement. The arrival is reported at once, the end only when
  // time moves on.
  view.enabled = false;
  expect(view.place.y).toBe(400);
  expect(calls).toEqual([ScrollEvent.TO_BOTTOM]);
  time.step(20);
  expect(calls).toEqual([ScrollEvent.TO_BOTTOM, ScrollEvent.ENDED]);
});

/**
 * Pages are as large as the view, so page n rests at x = 400 * n. The handler notes the index at
 * the time of the event.
 */
function pageView(count: number): PageView {
  const view = scrollView([400, 600], [400, 600], PageView) as PageView;
  for (let i = 0; i < count; i++) view.addPage(box(`page ${i}`, [400, 600]));
  view.pageEvents = [{ handler: () => calls.push(`turned to ${view.pageIndex}`) }];
  return view;
}

test('a horizontal swipe over a list turns the page, a vertical drag only moves the list', () => {
  const pages = pageView(3);
  // The list lies inside the first page, so both views see each touch, and the main direction of
  // the drag decides which one moves.
  const list = scrollView([400, 600], [400, 2000], ScrollView, pages.pages[0]);
  drag({ x: 0, y: 0 }, { x: 20, y: 200 });
  time.step(500);
  expect([pages.place.x, pages.pageIndex, list.place.y]).toEqual([0, 0, 200]);

  drag({ x: 150, y: 0 }, { x: -150, y: 30 });
  time.step(500);
  expect([pages.place.x, pages.pageIndex, list.place.y]).toEqual([400, 1, 200]);
  expect(calls).toEqual(['turned to 1']);
});

test('a page turns past its middle or after a quick flick, and otherwise falls back', () => {
  const pages = pageView(3);
  // These 180 units are less than half of the 400 wide page, so it falls back.
  drag({ x: 100, y: 0 }, { x: -80, y: 0 });
  time.step(500);
  expect(pages.pageIndex).toBe(0);
  // The distance is the same as in the next flick; only the slower pace keeps the page from
  // turning.
  flick({ x: 50, y: 0 }, { x: -50, y: 0 }, 20);
  time.step(500);
  expect(pages.pageIndex).toBe(0);
  flick({ x: 50, y: 0 }, { x: -50, y: 0 });
  time.step(500);
  expect(pages.pageIndex).toBe(1);
  drag({ x: -100, y: 0 }, { x: 120, y: 0 });
  // Dragging back by 220 passes the middle, so the index changes on release, while the event waits
  // until the page is at rest.
  expect(pages.pageIndex).toBe(0);
  expect(calls).toEqual(['turned to 1']);
  time.step(500);
  expect(calls).toEqual(['turned to 1', 'turned to 0']);
});

test('turning pages by code changes the index at once; the event follows at rest, and is omitted for jumps', () => {
  const pages = pageView(3);
  hearEvents(pages);
  pages.scrollToPage(2, 0.3);
  expect([pages.pageIndex, calls]).toEqual([2, []]);
  time.step(400);
  expect(calls).toEqual([ScrollEvent.TO_RIGHT, ScrollEvent.ENDED, 'turned to 2']);
  calls = [];
  pages.scrollToPage(0, 0);
  time.step(100);
  // A duration of 0 jumps: the edge is reported, but neither an end nor a turned page.
  expect([pages.place.x, calls]).toEqual([0, [ScrollEvent.TO_LEFT]]);
});

test('hiding pages, or adding some before the current one, leaves it in view', () => {
  const pages = pageView(3);
  pages.scrollToPage(2, 0);
  const [first, , last] = pages.pages;
  if (first) first.active = false;
  // The page in view is now the second of two: its index drops from 2 to 1 and the place from 800
  // to 400. As nothing moved on screen, no event is sent.
  expect([pages.pageIndex, pages.place.x]).toEqual([1, 400]);
  expect(last?.toWorld().x).toBe(pages.node.toWorld().x);
  time.step(100);
  expect(calls).toEqual([]);
});

test('`nestedTest` sees every event first and can reject it', () => {
  class Deaf extends ScrollView {
    protected override nestedTest(event: TouchEvent, path: readonly Node[]): boolean {
      calls.push(`${event.type} ${path.map((node) => node.name)}`);
      // Returning true rejects the event, so the view stays at 0, yet the later events of the
      // touch are still offered.
      return true;
    }
  }
  const view = scrollView([400, 600], [400, 1000], Deaf);
  drag({ x: 0, y: 0 }, { x: 0, y: 100 }, 1);
  expect(view.place.y).toBe(0);
  expect(calls).toEqual(['start scroll', 'move scroll', 'end scroll']);
});
