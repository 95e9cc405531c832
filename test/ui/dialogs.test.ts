/*
 * Opens the real prefabs of dialogs and toasts through uiManager, then taps them or sends events
 * and reads the texts from the canvas. uiManager, gameUtil and the assets are shared by the whole
 * program, so beforeEach closes all windows and sets them up again. Time stands still until a test
 * steps it, which makes animations and countdowns exact.
 */
import { beforeEach, expect, test } from 'vitest';
import { languageTable } from '../../assets/data/lang';
import notify from '../../assets/ui/prefabs/common/Notify';
import viewRoot from '../../assets/ui/prefabs/common/ViewRoot1';
import message from '../../assets/ui/prefabs/message/Message';
import { canvas, type EventName, errorHook, Label, log, Node } from '../../engine';
import {
  finger,
  type ManualTime,
  tapNode,
  useFakeAssets,
  useManualTime,
} from '../../engine/testing';
import { EventMgr } from '../../src/core/EventMgr';
import { MessageEvent } from '../../src/core/MessageEvent';
import { CountdownCP } from '../../src/ui/components/CountdownCP';
import type { NotifyArgs } from '../../src/ui/NotifyView';
import { UICF } from '../../src/ui/UICF';
import { UIID } from '../../src/ui/UIID';
import { uiManager } from '../../src/ui/uiManager';
import { gameUtil } from '../../src/util/gameUtil';
import { ServerTime } from '../../src/util/ServerTime';

const { UINotify, UITopNotify, UIMessage } = UIID;
let time: ManualTime;

beforeEach(() => {
  time = useManualTime();
  const assets = useFakeAssets();
  assets.add('prefab', 'ui/prefabs/message/Message', message);
  assets.add('prefab', 'ui/prefabs/common/Notify', notify);
  assets.add('prefab', 'ui/prefabs/common/ViewRoot1', viewRoot);
  // There are no pictures here.
  errorHook.handle = () => {};
  log.warn = () => {};
  // Without a language table, dialogs fall back on their default texts; the test of toasts with
  // keys sets its own.
  gameUtil.i18n = null;
  uiManager.closeAll();
  uiManager.initUIConf(UICF);
});

const find = (path: string) => {
  const node = canvas.find(path);
  if (!node) throw new Error(`no ${path}`);
  return node;
};
const textOf = (path: string) => find(path).getComponentInChildren(Label)?.text;

/**
 * Opens a dialog and returns a list that fills as its callbacks run. The caller can read it after
 * tapping.
 */
function ask(args: NotifyArgs, id: UIID = UINotify): string[] {
  const calls: string[] = [];
  // Only callbacks that a test passes are replaced by noting ones, since adding others could
  // change which buttons the dialog shows.
  const noting = (name: 'callback' | 'confirmCallback' | 'cancelCallback' | 'closeNodeCallback') =>
    name in args ? { [name]: () => calls.push(name) } : {};
  uiManager.open(id, {
    ...args,
    callback: () => calls.push('callback'),
    ...noting('confirmCallback'),
    ...noting('cancelCallback'),
    ...noting('closeNodeCallback'),
  });
  // Lets the dialog finish opening before anything is tapped or measured.
  time.step(300);
  return calls;
}

const nothing = () => {};
/**
 * Name, arguments, the button to tap, the expected callbacks in order, and whether the dialog is
 * still open. With autoClose off, the general callback doesn't come either.
 */
const ways: [string, Partial<NotifyArgs>, string, string[], boolean][] = [
  ['confirm', { confirmCallback: nothing }, 'confirmBtn', ['callback', 'confirmCallback'], false],
  ['cancel', { cancelCallback: nothing }, 'cancelBtn', ['callback', 'cancelCallback'], false],
  [
    'confirm, staying',
    { confirmCallback: nothing, autoClose: false },
    'confirmBtn',
    ['confirmCallback'],
    true,
  ],
  [
    'the close button',
    { closeNodeCallback: nothing },
    'closeNode',
    ['callback', 'closeNodeCallback'],
    false,
  ],
];

test.each(ways)('dialog left by %s', (_name, args, button, expected, open) => {
  const calls = ask({ desc: 'Really?', ...args });
  tapNode(find(button));
  expect([calls, uiManager.isOpen(UINotify)]).toEqual([expected, open]);
});

test.each([
  ['outside the window closes it', 1200, false, false],
  ['within the window does nothing', 640, false, true],
  ['outside a window that requires an answer does nothing', 1200, true, true],
])('a tap %s', (_, y, hideClose, open) => {
  ask({ desc: 'Really?', hideClose });
  // The window lies around the middle of the screen, at 640; a y of 1200 is far above it.
  finger.down({ x: 360, y });
  finger.up({ x: 360, y });
  expect(uiManager.isOpen(UINotify)).toBe(open);
});

test('a dialog shows what it is given, or else its default texts', () => {
  ask({ desc: undefined });
  // Not the word undefined.
  expect(textOf('desc')).toBe('');
  const frame = find('Notify');
  expect([frame.width, frame.height]).toEqual([canvas.width, canvas.height]);
  ask({ desc: 'Report received.' });
  expect([textOf('title'), textOf('desc'), textOf('confirmBtn')]).toEqual([
    ...['系统信息', 'Report received.', '确定'],
  ]);
  expect([find('cancelBtn').active, find('closeNode').active]).toEqual([false, true]);
  const low = find('win').height;
  const title = () => {
    const { height, anchorY } = find('win');
    // The distance of the title from the window's upper edge. With a height of 400 and an anchor
    // of 0.5, that edge is at 200, so the result doesn't depend on the height.
    return Math.round(find('titleBar').y - (1 - anchorY) * height);
  };
  const onEdge = title();
  // The long text makes the window grow, while cancelText alone is enough to show the cancel
  // button.
  const calls = ask({ desc: 'Long. '.repeat(200), cancelText: 'No', title: 'T', hideClose: true });
  expect([textOf('title'), textOf('cancelBtn'), find('cancelBtn').active]).toEqual([
    'T',
    'No',
    true,
  ]);
  expect([find('closeNode').active, find('win').height > low + 200]).toEqual([false, true]);
  expect(title()).toBe(onEdge);
  ask({ desc: 'Leave the game?' }, UITopNotify);
  // Opening the same dialog again replaces it without running any callback, so only two entries
  // remain: this dialog and the one on top.
  expect([calls, uiManager.getTopUI()?.UIid, uiManager.UIInfos.length]).toEqual([
    [],
    UITopNotify,
    2,
  ]);
});

test('toasts fit their text, rise and fade; a new one replaces the old', () => {
  uiManager.open(UIMessage);
  time.step(50);
  const box = find('msgItem');
  const show = (text: string) => {
    EventMgr.emit(MessageEvent.MESSAGE_TIP, text);
    return [box.width, box.height];
  };
  const [short, high] = show('x'.repeat(10));
  // 500 is the least width; 30 letters need 580. The long text stops at 660 and grows in height
  // instead.
  expect([short, show('x'.repeat(30))[0]]).toEqual([500, 580]);
  const long = show('word '.repeat(40));
  expect([long[0], (long[1] ?? 0) > (high ?? 0)]).toEqual([660, true]);
  time.step(700);
  expect([box.active, Math.round(box.opacity), Math.round(box.y)]).toEqual([true, 255, 21]);
  // The size shrinks back, so nothing is left of the longer toast.
  expect(show('again')).toEqual([500, high]);
  // Neither code 0 nor an unknown key shows a toast or prolongs the current one: it is still there
  // after 1400 ms and gone 150 ms later.
  EventMgr.emit(MessageEvent.MESSAGE_CODE, 0);
  EventMgr.emit(MessageEvent.MESSAGE_KEY, 'no such key');
  time.step(1400);
  expect([box.active, textOf('msg')]).toEqual([true, 'again']);
  time.step(150);
  expect(box.active).toBe(false);
});

test.each([
  ['a result code', MessageEvent.MESSAGE_CODE, 1001, '登录成功'],
  ['a result code with a gap', MessageEvent.MESSAGE_CODE, 1035, '赠送成功，今日还可赠送%s次'],
  ['a quiet result code', MessageEvent.MESSAGE_CODE, 1009, 'before'],
  ['a language key', MessageEvent.MESSAGE_KEY, 'ui_notify_confirm', '确定'],
  ['the key of a data text', MessageEvent.MESSAGE_CONFIG, 'item1001', '木质宝箱'],
])('a toast for %s', (_name, event, key, expected) => {
  gameUtil.i18n = languageTable('ch');
  uiManager.open(UIMessage);
  time.step(50);
  // Shown first, so that a quiet code can be recognised by this text staying.
  EventMgr.emit(MessageEvent.MESSAGE_TIP, 'before');
  EventMgr.emit<EventName>(event, key);
  expect(textOf('msg')).toBe(expected);
});

test("counts down by the server's clock and ends once", () => {
  const node = new Node();
  const label = node.addComponent(Label);
  const countdown = node.addComponent(CountdownCP);
  canvas.addChild(node);
  // The server's time is now 1000 seconds; the timestamps below are in the same unit.
  ServerTime.init(1000, 0);
  const seen: unknown[] = [];
  countdown.setCallback((left) => seen.push(left < 0 ? 'past' : label.text));
  countdown.setTimestamp(1000 + 3725.4, null, () => seen.push('finished'));
  // 3725.4 seconds are 1 hour, 2 minutes and 5 seconds; the fraction is dropped.
  expect(label.text).toBe('01:02:05');
  countdown.setTimestamp(1001.5, '%mm:%ss', () => seen.push('finished'));
  // Forgets what was noted while setting up, so only the steps of time count.
  seen.length = 0;
  time.step(5000);
  expect([seen, label.text]).toEqual([['00:01', 'past', 'finished'], '00:00']);
  countdown.setTimestamp(1007.5);
  // The server's time is 1005 now, which leaves 2.5 seconds. The format stays the one set before.
  expect(label.text).toBe('00:02');
  time.step(5000);
  // The second countdown was set without a callback for its end, and the earlier one must not run
  // again.
  expect(seen.filter((what) => what === 'finished')).toHaveLength(1);
  // Changes the format from within an update, which already affects the label: 1100 - 1010 leaves
  // 90 seconds, shown as 00:01:30. After clear(), three more seconds change nothing.
  countdown.setCallback(() => countdown.setFormat('%hh:%mm:%ss'));
  countdown.setTimestamp(1100);
  countdown.clear();
  time.step(3000);
  expect(label.text).toBe('00:01:30');
});
