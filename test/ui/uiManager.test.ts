/*
 * Checks the view manager step by step: queueing, loading, layers, caching, events and the release
 * of resources. Hooks, callbacks and events all write into TestView.calls, so a single list shows
 * their order across views. Each test gets a fresh table and fake assets from useViews and moves
 * time by hand; an opening makes progress only when time is stepped. The manager and the event hub
 * are shared by all tests, so a test that replaces a function or adds a listener takes it back at
 * the end.
 */
import { beforeEach, expect, test } from 'vitest';
import { canvas, EditBox, Frame, log, Texture } from '../../engine';
import { tapNode } from '../../engine/testing';
import { EventMgr } from '../../src/core/EventMgr';
import { MessageEvent } from '../../src/core/MessageEvent';
import { resLoader } from '../../src/core/resLoader';
import { UIEvent } from '../../src/ui/UIEvent';
import { UILayer } from '../../src/ui/UILayer';
import { uiManager } from '../../src/ui/uiManager';
import { box } from '../engine/box';
import { FRAME, TestView, useViews, type Views } from './views';

let views: Views;
let logged: unknown[][] = [];

const page = new Texture('test/picture', 10, 10);
const note = (text: string) => TestView.calls.push(text);
/** Records when the request ends, and with which view. */
const done = (name: string) => (_error: null, view: unknown) =>
  note(`${name} ${view ? 'done' : 'failed'}`);

// Id 6 is left out on purpose, since one of the faults below adds its entry without a prefab. The
// shield is set again here because a test replaces it with one that blocks view 2.
beforeEach(() => {
  views = useViews({
    1: {},
    2: { cache: true },
    3: { show: 'full', uiLayer: UILayer.TopWindow },
    4: { parent: FRAME },
    5: { quickClose: true },
    7: { preventTouch: true, preloadRes: ['test/data/', 'test/lost', 'test/1'] },
    8: { picture: Frame.of(page) },
    9: { uiLayer: UILayer.Static },
    10: { uiLayer: UILayer.Load },
  });
  logged = [];
  log.error = (...values) => void logged.push(values);
  uiManager.setShield(() => false);
});

// The second request for view 2 replaces the queued one, so "old 2" is never reported and init
// gets the new arguments. Closing view 4 takes it out of the queue before it is made. The number
// after "open" is the view that was on top before, or 0 if there was none.
test('opens one view after another; the next one starts before the previous one is reported', () => {
  uiManager.open(1, { toString: () => 'first' }, done('1'));
  uiManager.open(2, done('old 2'));
  uiManager.open(4, done('4'));
  uiManager.open(2, { toString: () => 'new' }, done('2'));
  uiManager.close(4);
  expect([uiManager.isOpening, uiManager.isOpen(1)]).toEqual([true, false]);
  views.time.step(100);
  expect(TestView.calls).toEqual([
    ...['1 init first', '1 update', '1 open 0 first', '1 grow', '1 done'],
    ...['2 init new', '2 update', '1 update', '2 open 1 new', '2 grow', '2 done'],
  ]);
});

test('opening a view ends text input beneath it', () => {
  const edit = box('edit', [200, 40]).addComponent(EditBox);
  edit.beginEdit();
  uiManager.open(1);
  // The request alone leaves the input running; it ends once the view really opens.
  expect(edit.editing).toBe(true);
  views.time.step(50);
  expect(edit.editing).toBe(false);
  edit.node.destroy();
});

const args = { toString: () => 'args' };
const onProgress = () => note('progress');
/**
 * Each row holds a name, what follows the id, and the calls expected. A single function is the one
 * called at the end; with two, the first reports progress.
 */
const forms: [string, unknown[], string[]][] = [
  ['a function', [done('1')], ['1 init', '1 done']],
  ['arguments', [args], ['1 init args']],
  ['arguments and a function', [args, done('1')], ['1 init args', '1 done']],
  ['two functions', [onProgress, done('1')], ['progress', '1 init', '1 done']],
  ['everything', [args, onProgress, done('1')], ['progress', '1 init args', '1 done']],
];

test.each(forms)('accepts %s after the id', (_name, options, expected) => {
  // The lists differ in length and kind, which a typed call wouldn't accept. The manager is passed
  // along as "this".
  Reflect.apply(uiManager.open, uiManager, [1, ...options]);
  views.time.step(50);
  expect(TestView.calls.filter((call) => /progress|init|done/.test(call))).toEqual(expected);
});

// The first file takes 50, so after 40 nothing later has been asked for and no view exists. When
// init runs, the list of requests is already complete. The missing 'test/lost' never shows up in
// it and doesn't stop the opening.
test('loads the resources from the entry and the caller, one after another, before init', () => {
  views.assets.add('json', 'test/data/a', {});
  views.assets.delays['test/data/a'] = 50;
  const asked = () => views.assets.asked.join();
  uiManager.open<number>(7, { preloadRes: ['test/2'] });
  views.time.step(40);
  expect([asked(), TestView.made.length]).toEqual(['test/7,test/data/a', 0]);
  TestView.act = (hook) => hook === 'init' && note(asked());
  views.time.step(100);
  expect(TestView.calls).toContain('test/7,test/data/a,test/1,test/2');
});

// The picture counts as missing until isHere is set. The first opening is still waiting after 150
// and ends soon after the picture arrives. The second never gets it and is open within 600 all the
// same, so the wait has a limit.
test("a view opens with its pictures, but doesn't wait for late ones", () => {
  const { fetch } = Texture;
  let isHere = false;
  Texture.fetch = (asked) => asked !== page || isHere;
  uiManager.open<number>(8);
  views.time.step(150);
  expect(uiManager.isOpen(8)).toBe(false);
  isHere = true;
  views.time.step(50);
  expect(uiManager.isOpen(8)).toBe(true);
  uiManager.close(8);
  isHere = false;
  uiManager.open<number>(8);
  views.time.step(600);
  expect(uiManager.isOpen(8)).toBe(true);
  Texture.fetch = fetch;
});

// All three views share a layer, where the order of the requests decides. View 4 was asked for
// first and so ends up at the bottom, however long its file takes.
test('a view whose files are late opens below those requested after it', () => {
  views.assets.delays['test/4'] = 5000;
  uiManager.open(4);
  views.time.step(1000);
  for (const id of [1, 2]) uiManager.open(id);
  views.time.step(5000);
  expect(uiManager.UIInfos.map(({ uiId }) => uiId)).toEqual([4, 1, 2]);
});

// The callback gets true while a view is being created and false when none is left. After 40, view
// 1 is open but view 2 still needs its 50, so preloading must still rest.
test('preloading pauses until no view is being created', () => {
  let rests = false;
  uiManager.breakPreLoad = (loading) => {
    rests = loading;
  };
  views.assets.delays['test/2'] = 50;
  for (const id of [1, 2]) uiManager.open(id);
  views.time.step(40);
  expect([uiManager.isOpen(1), uiManager.isOpen(2), rests]).toEqual([true, false, true]);
  views.time.step(40);
  expect([uiManager.isOpen(2), rests]).toEqual([true, false]);
  uiManager.breakPreLoad = null;
});

test('reopens a cached view without init, and an open view from scratch', () => {
  // Keeps just the hook name of each call, the second word, so that the runs of different views
  // can be compared.
  const steps = (id: number) => {
    TestView.calls = [];
    uiManager.open(id);
    views.time.step(100);
    return TestView.calls.map((call) => call.split(' ')[1]);
  };
  const first = ['init', 'update', 'open', 'grow'];
  expect([steps(2), steps(2)]).toEqual([first, ['close', ...first.slice(1)]]);
  uiManager.close(2);
  // False keeps the cache, so view 2 comes back without init. The call without an argument, two
  // lines on, empties it.
  uiManager.closeAll(false);
  expect(steps(2)).toEqual(first.slice(1));
  uiManager.closeAll();
  expect([steps(1), steps(1)]).toEqual([first, ['close', ...first]]);
  // View 2 was made once and reused twice, view 1 was made anew for each of its two openings: 1 +
  // 2 = 3.
  expect(TestView.made.length).toBe(3);
});

// The list is sorted by layer, not by request: 9, 1, 3, 10. View 3 covers the screen and hides
// view 1, while view 9 on Static stays visible. isTopUI accepts view 3 although getTopUI returns
// view 10 on the layer above.
test('a view that covers the screen hides those below, except the main and loading views', () => {
  for (const id of [9, 10, 1, 3]) uiManager.open(id);
  views.time.step(100);
  const shown = () => uiManager.UIInfos.map(({ uiId, uiView }) => [uiId, uiView?.node.active]);
  expect(shown()).toEqual([
    [9, true],
    [1, false],
    [3, true],
    [10, true],
  ]);
  expect([uiManager.isTopUI(3), uiManager.getTopUI()?.UIid]).toEqual([true, 10]);
  TestView.calls = [];
  uiManager.close(3);
  expect(shown()[1]).toEqual([1, true]);
  // The remaining views are updated from top to bottom, and only then does the closed one get its
  // hook.
  expect(TestView.calls).toEqual(['10 update', '1 update', '9 update', '3 close']);
});

/**
 * Each row holds a name, the id to open and a step that causes the fault. The step is a function
 * because the assets it changes are created anew before each test.
 */
const faults: [string, number, () => unknown][] = [
  ['has no entry', 77, () => {}],
  ['has a prefab that is still to be made', 6, () => {}],
  ['does not load', 4, () => Object.assign(views.assets.failures, { 'test/4': 'lost' })],
  ['has no view on its prefab', 4, () => views.assets.add('prefab', 'test/4', {})],
  ['has a broken prefab', 4, () => views.assets.add('prefab', 'test/4', { with: 'Nobody' })],
  [
    'fails in its init',
    4,
    () => {
      TestView.act = (hook) => {
        if (hook === 'init') throw new Error('init');
      };
    },
  ],
];

test.each(faults)(
  'a view that %s ends its request, and the next one opens',
  (_name, id, prepare) => {
    uiManager.UIConf[6] = { prefab: 'test/6', parent: FRAME };
    prepare();
    const tips: string[] = [];
    const onTip = (key: string) => tips.push(key);
    EventMgr.on(MessageEvent.MESSAGE_KEY, onTip);
    uiManager.open(id, done('broken'));
    views.time.step(50);
    // Without this, view 2 would fail in its init as well.
    TestView.act = () => {};
    uiManager.open(2, done('next'));
    views.time.step(50);
    EventMgr.off(MessageEvent.MESSAGE_KEY, onTip);
    expect(TestView.calls.filter((call) => /done|failed/.test(call))).toEqual([
      'broken failed',
      'next done',
    ]);
    // Of these faults, only an entry whose prefab doesn't exist tells the player; the others are
    // merely logged.
    expect(tips).toEqual(id === 6 ? ['ui_notify_tip1'] : []);
    expect([logged.length > 0, canvas.children.map(({ name }) => name)]).toEqual([true, ['2']]);
    // A view whose init throws has been made by then, so its node must be destroyed. Only view 2
    // may be left alive.
    expect(TestView.made.filter(({ node }) => !node.destroyed).length).toBe(1);
  },
);

// View 2 is blocked twice: first while it waits in the queue, then when requested with nothing
// else going on. Of the four requests only those for 1 and 3 are reported, and the blocked ones
// don't even count as failed.
test('a blocked request ends silently; if it was queued, the next one proceeds', () => {
  for (const id of [1, 2, 3]) uiManager.open(id, done('opening'));
  uiManager.setShield((id) => id === 2);
  views.time.step(100);
  uiManager.open(2, done('opening'));
  views.time.step(100);
  expect(TestView.calls.filter((call) => /done|failed/.test(call))).toHaveLength(2);
  expect(uiManager.UIInfos.map(({ uiId }) => uiId)).toEqual([1, 3]);
});

test('reports openings and closings, but not the opening of a view that closed itself at once', () => {
  for (const name of [UIEvent.ON_OPEN, UIEvent.ON_OPEN_(1), UIEvent.ON_CLOSE_(1)]) {
    EventMgr.on(name, (id) => note(`${name} ${id}`), views);
  }
  uiManager.open(1);
  views.time.step(50);
  expect(TestView.calls.slice(-2)).toEqual(['UI_ON_OPEN 1', 'UI_ON_OPEN_1 1']);
  TestView.calls = [];
  // View 1 is still open at this point. The new request first closes that one, then the new view
  // closes itself in its open hook, which makes two closing events and no opening event.
  TestView.act = (hook, view) => hook === 'open' && view.close();
  uiManager.open(1);
  views.time.step(50);
  EventMgr.offTarget(views);
  expect(TestView.calls.filter((call) => /^UI/.test(call))).toEqual([
    'UI_ON_CLOSE_1 1',
    'UI_ON_CLOSE_1 1',
  ]);
});

// Views 4 and 2 are still waiting on Window when that layer is closed, so they vanish without a
// report, while view 10 on Load still opens. closeLayer goes from top to bottom and sends an event
// after each close hook. closeAll goes from bottom to top and sends none, although the listener is
// still there.
test('closes the views on certain layers and drops requests for them', () => {
  const closings = () => TestView.calls.filter((call) => / close|done|failed|CLOSE/.test(call));
  const open = () => uiManager.UIInfos.map(({ uiId }) => uiId);
  EventMgr.on(UIEvent.ON_CLOSE, (id) => note(`CLOSE ${id}`), views);
  for (const id of [9, 1, 3]) uiManager.open(id);
  views.time.step(100);
  for (const id of [4, 2, 10]) uiManager.open(id, done(String(id)));
  uiManager.closeLayer([UILayer.Window, UILayer.TopWindow]);
  expect(closings()).toEqual(['3 close', 'CLOSE 3', '1 close', 'CLOSE 1']);
  views.time.step(100);
  expect([closings().slice(4), open()]).toEqual([['10 done'], [9, 10]]);
  TestView.calls = [];
  uiManager.closeAll();
  EventMgr.offTarget(views);
  expect([closings(), open()]).toEqual([['9 close', '10 close'], []]);
});

// The first pass closes view 4 soon after its request, the second after the queue has stopped
// waiting for it. In both, the manager must be idle again at once and preloading may go on.
test.each<[string, () => void]>([
  ['it', () => uiManager.close(4)],
  ['its layer', () => uiManager.closeLayer(UILayer.Window)],
  ['everything', () => uiManager.closeAll()],
])('a view that is still being created never opens once %s is closed', (_name, close) => {
  let rests = true;
  uiManager.breakPreLoad = (loading) => {
    rests = loading;
  };
  // Loads slowly, so that the next one doesn't wait for it.
  for (const [delay, wait] of [
    [500, 100],
    [5000, 4000],
  ] as const) {
    views.assets.delays['test/4'] = delay;
    uiManager.open(4, done('4'));
    views.time.step(wait);
    expect(uiManager.isComing(4)).toBe(true);
    close();
    expect([uiManager.isComing(4), uiManager.isOpening, rests]).toEqual([false, false, false]);
    uiManager.open(2, done('2'));
    // Longer than the 5000 the file may take, so the late prefab arrives within this step and must
    // be ignored.
    views.time.step(6000);
    expect(uiManager.UIInfos.map(({ uiId }) => uiId)).toEqual([2]);
    expect(canvas.children.map(({ name }) => name)).toEqual(['2']);
    uiManager.closeAll();
    // The prefab has been loaded by now. Without this, the second pass wouldn't have to wait for
    // it.
    views.unload(4);
  }
  expect(TestView.calls.filter((call) => call.startsWith('4'))).toEqual([]);
  uiManager.breakPreLoad = null;
});

test.each([
  [1, ['below']],
  [7, []],
])('view %i passes touches on as defined in its entry', (id, expected) => {
  const below = box('below', [100, 100]);
  below.onTouch('end', () => note('below'));
  uiManager.open(id);
  views.time.step(200);
  TestView.calls = [];
  tapNode(below);
  below.destroy();
  expect(TestView.calls).toEqual(expected);
});

test('a view on top of others grows in, one that covers the screen appears at once', () => {
  const scales = [1, 3].map((id) => {
    uiManager.open(id);
    views.time.frames(2);
    const node = uiManager.getUI(id)?.getNode();
    // A missing node counts as scale 0 and so as early, which makes the row of view 3 fail instead
    // of passing unnoticed.
    const early = (node?.scale ?? 0) < 1;
    views.time.step(150);
    return [early, node?.scale];
  });
  expect(scales).toEqual([
    [true, 1],
    [false, 1],
  ]);
});

// View 2 is cached, but closeAll also empties the cache. If the request from the hook got the
// cached view back, it would be destroyed with the rest, so the manager has to create another.
test('a view opened by a hook while all views close is a new one', () => {
  for (const id of [1, 2]) uiManager.open(id);
  views.time.step(100);
  const former = uiManager.getUI(2);
  TestView.act = (hook, view) => hook === 'close' && view.UIid === 1 && uiManager.open(2);
  uiManager.closeAll();
  views.time.step(100);
  expect(former?.node.destroyed).toBe(true);
  expect(uiManager.getUI(2)?.node.destroyed).toBe(false);
});

// Releases are recorded instead of carried out. The prefab is held under a key of the manager, the
// view's own file under the key of the view. The file that failed to load was never held, so it
// must not be released.
test('a closed view releases its prefab and everything it has loaded', () => {
  const released: unknown[][] = [];
  const { releaseRes } = resLoader;
  resLoader.releaseRes = (...resource) => void released.push(resource);
  views.assets.add('json', 'test/own', {});
  views.assets.add('json', 'test/broken', {});
  views.assets.failures['test/broken'] = 'lost';
  uiManager.open(1);
  views.time.step(50);
  const [view] = TestView.made;
  for (const url of ['test/own', 'test/broken']) {
    view?.loadRes(url, 'json', (error) => note(`${url} ${error ? 'failed' : 'loaded'}`));
  }
  views.time.step(50);
  uiManager.close(1);
  resLoader.releaseRes = releaseRes;
  expect(TestView.calls).toEqual(expect.arrayContaining(['test/own loaded', 'test/broken failed']));
  expect(released).toEqual([
    ['test/1', 'prefab', expect.stringMatching(/^UIMgr_\d+$/)],
    ['test/own', 'json', view?.getUseKey()],
  ]);
});

test('a touch outside the contents closes a view that wants this', () => {
  uiManager.open<number>(5);
  views.time.step(200);
  tapNode({ x: 20, y: 20 });
  expect(uiManager.isOpen(5)).toBe(false);
});
