/*
 * Throws a long series of random openings, closings, load failures and throwing hooks at the view
 * manager and checks its bookkeeping after each round. Operations can also run from within the
 * hooks and callbacks of the views, so the manager is entered again while it is still busy. The
 * seed fixes the rolls of the dice, and time is manual, so a failing run can be repeated.
 */
import { expect, test } from 'vitest';
import { canvas, isValid, log } from '../../engine';
import { UILayer } from '../../src/ui/UILayer';
import { uiManager } from '../../src/ui/uiManager';
import { dice } from '../dice';
import { FRAME, TestView, useViews } from './views';

const { Static, Window, TopWindow, Load, TopNotify } = UILayer;
const table = {
  1: { show: 'full' },
  2: { cache: true },
  3: { show: 'full', cache: true, uiLayer: TopWindow },
  4: { parent: FRAME, cache: true },
  5: { parent: FRAME, uiLayer: TopNotify },
  6: { show: 'single', uiLayer: Load, quickClose: true },
  7: { preloadRes: ['test/1', 'test/nothing', 'test/'], preventTouch: true },
  8: { cache: true, parent: 'test/noFrame' },
  9: { show: 'full', uiLayer: Static },
} as const;
const ids = Object.keys(table).map(Number);

const rootOf = (view: TestView) => view.getNode();

/**
 * Compares the manager's list of open views with the canvas. It must hold between any two
 * operations, even while other views are still loading, so it looks at nothing that is still on
 * its way.
 */
function check(): void {
  const open = uiManager.UIInfos;
  const views = open.map(({ uiView }) => uiView as TestView);
  expect(new Set(open.map(({ uiId }) => uiId)).size).toBe(open.length);
  const layers = open.map(({ uiLayer }) => uiLayer);
  expect(layers).toEqual(layers.toSorted((a, b) => a - b));
  expect(canvas.children.every((node, i) => node === rootOf(views[i] as TestView))).toBe(true);
  // The comparison above covers just the children that exist, so the count is needed to notice an
  // open view whose node isn't on the canvas.
  expect(canvas.childCount).toBe(views.length);
  expect(open.every(({ isClose, uiView }) => !isClose && isValid(uiView))).toBe(true);
  // The topmost view with a showType other than 1 hides what lies below it. With such a view at
  // index 2 of 4, indices 0 and 1 must be inactive, unless they are view 9 or on layer Load or
  // higher. Without one the index is -1, and all are shown.
  const boundary = views.findLastIndex(({ showType }) => showType !== 1);
  const shown = open.map(({ uiId, uiLayer }, i) => i >= boundary || uiId === 9 || uiLayer >= Load);
  expect(views.map((view) => rootOf(view).active)).toEqual(shown);
  for (const view of uiManager.UICache.values()) {
    expect(isValid(view) && isValid(view.getNode())).toBe(true);
    if (!views.includes(view as TestView)) expect(view.getNode().parent).toBeNull();
  }
}

test.each([1, 2, 3])('10,000 random operations leave nothing behind (run %i)', (seed) => {
  const { time, assets, unload } = useViews(table);
  log.error = log.warn = () => {};
  const roll = dice(seed);
  let depth = 0;
  // A roll in front of || lets the call on its right run only when it gives 0, which keeps the
  // sweeping operations rare. The views in TestView.made may have been destroyed long ago; closing
  // them again must do no harm.
  const operations = [
    () => uiManager.open(ids[roll(ids.length)]),
    () => uiManager.open(ids[roll(ids.length)], { preloadRes: ['test/2'] }, () => roll(9) || act()),
    () =>
      uiManager.open(
        ids[roll(ids.length)],
        () => {},
        () => {},
      ),
    () => uiManager.close(ids[roll(ids.length)]),
    () => uiManager.close(TestView.made[roll(TestView.made.length)]),
    () => roll(8) || uiManager.closeLayer([Window, TopNotify]),
    () => roll(8) || uiManager.closeLayer(TopWindow),
    () => roll(20) || uiManager.closeAll(roll(2) === 0),
    () => roll(20) || uiManager.clearCache((id) => Number(id) < 4),
    () => time.step(roll(60)),
  ];
  // Inside a hook the last operation is left out, so time never advances while the manager is in
  // the middle of a call.
  const act = () => operations[roll(depth ? operations.length - 1 : operations.length)]?.();
  TestView.act = (hook) => {
    if (hook === 'init' && !roll(15)) throw new Error('no init');
    if (!roll(40)) throw new Error(hook);
    // Hooks at depth 0 to 3 may start another operation, so the nesting ends after four levels.
    if (depth > 3 || roll(8)) return;
    depth++;
    act();
    depth--;
  };
  for (let i = 0; i < 10_000; i++) {
    const id = ids[roll(ids.length)] ?? 1;
    const path = `test/${id}`;
    unload(id);
    assets.delays[path] = roll(50);
    // A failure stays set until a later round picks the same id and rolls something other than 0.
    if (roll(3)) delete assets.failures[path];
    else assets.failures[path] = new Error('lost');
    act();
    check();
  }
  time.step(10_000);
  check();
  expect([uiManager.isOpening, uiManager.UIOpenQueue]).toEqual([false, []]);
  // A view that was made must be open, cached or destroyed. Whatever is alive but in neither
  // collection has leaked.
  const kept = new Set([
    ...uiManager.UIInfos.map(({ uiView }) => uiView),
    ...uiManager.UICache.values(),
  ]);
  expect(TestView.made.filter((view) => !view.node.destroyed && !kept.has(view))).toEqual([]);
  TestView.act = () => {};
  uiManager.closeAll();
  expect([canvas.childCount, TestView.made.every(({ node }) => node.destroyed)]).toEqual([0, true]);
});
