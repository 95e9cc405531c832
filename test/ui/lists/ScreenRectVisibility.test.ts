/*
 * Checks that ScreenRectVisibility makes children outside the scroll view transparent and shows
 * them again when they return. The setup places ten children in a content node, so the names of
 * the opaque ones, joined in order, describe the state. Requests come from scrolling, from
 * setIsDirty or from a global event, and are processed as time is stepped. With renderCountByFrame
 * at 0 the work is not spread over frames.
 */
import { beforeEach, expect, test } from 'vitest';
import { canvas, type Node, platform, ScrollView } from '../../../engine';
import { useManualTime } from '../../../engine/testing';
import { EventMgr } from '../../../src/core/EventMgr';
import { ScreenRectEvent } from '../../../src/ui/lists/ScreenRectEvent';
import { ScreenRectVisibility } from '../../../src/ui/lists/ScreenRectVisibility';
import { box } from '../../engine/box';

const time = useManualTime();
let content: Node;
let scroll: ScrollView;
let visibility: ScreenRectVisibility;

/** Ten children of 100 in a view of 300. */
beforeEach(() => {
  canvas.destroyChildren();
  // Must be reset for each test, because the component changes nothing in a desktop browser.
  platform.desktopBrowser = false;
  const view = box('scroll', [400, 300]);
  scroll = view.addComponent(ScrollView);
  content = box('content', [400, 1000], [0, 150], view);
  content.setAnchor(0.5, 1);
  scroll.content = content;
  for (let i = 0; i < 10; i++) box(String(i), [400, 100], [0, -50 - 100 * i], content);
  visibility = content.addComponent(ScreenRectVisibility);
});

const shown = () =>
  content.children
    .filter(({ opacity }) => opacity === 255)
    .map(({ name }) => name)
    .join('');

test('hides children out of view, one per frame, but not yet those just beyond the edge', () => {
  const steps = [1, 2, 6].map((frames) => {
    time.frames(frames);
    return shown();
  });
  // Child 4 goes first, then one more per frame. Child 3 begins at 300, exactly at the lower edge,
  // and still counts as visible.
  expect(steps).toEqual(['012356789', '0123789', '0123']);
});

test('notifies the children it changes; a child counts at its visible size, a hidden one not at all', () => {
  visibility.renderCountByFrame = 0;
  visibility.childUseScale = true;
  const [, , , , low, , , , , hidden] = content.children;
  const told: unknown[] = [];
  for (const child of content.children) {
    child.on(ScreenRectVisibility.SCREEN_CHANGE_OPACITY, ({ name }: Node) => told.push(name));
  }
  // At three times its size, child 4 reaches from 300 to 600 and touches the edge, so it stays.
  // The inactive child 9 keeps its opacity and gets no event.
  (low as Node).scale = 3;
  (hidden as Node).active = false;
  time.frames(2);
  expect([shown(), told]).toEqual(['012349', ['5', '6', '7', '8']]);
  // While the content itself is transparent, scrolling leaves the children as they are.
  content.opacity = 0;
  scroll.scrollTo({ y: 500 });
  time.step(300);
  expect(shown()).toBe('012349');
});

test('the last of many requests is still processed', () => {
  visibility.renderCountByFrame = 0;
  time.step(200);
  // The requests follow each other too quickly to be processed one by one. The last one must not
  // get lost: at 500, children 5 to 7 are in view, and 4 and 8 touch its edges.
  for (const y of [100, 300, 500]) {
    scroll.scrollTo({ y });
    time.frames();
  }
  expect(shown()).not.toBe('45678');
  time.step(150);
  expect(shown()).toBe('45678');
});

test('a request for the other group stops the pass; a desktop browser changes nothing', () => {
  visibility.renderCountByFrame = 0;
  // Passing false addresses the other group, so the pending first pass must not hide anything
  // either.
  EventMgr.emit(ScreenRectEvent.SCREEN_RECT_VIEW_FORCE_UPDATE, false);
  visibility.setIsDirty(false);
  time.step(50);
  expect(shown()).toBe('0123456789');
  platform.desktopBrowser = true;
  visibility.setIsDirty();
  time.step(50);
  expect(shown()).toBe('0123456789');
  platform.desktopBrowser = false;
  EventMgr.emit(ScreenRectEvent.SCREEN_RECT_VIEW_FORCE_UPDATE);
  time.step(150);
  expect(shown()).toBe('0123');
});
