/*
 * Exercises the engine's widgets by building small node trees with box, touching them with
 * simulated fingers and comparing what comes back. Handlers push strings into the shared calls
 * array, so one comparison shows which of them ran, in what order and with what state. The canvas
 * and that array are cleared before each test. errorHook, overlays.host and openData.canvas belong
 * to the whole engine, so a test that replaces one of them restores or clears it before it ends.
 * Tests that depend on animation or on a rate move the manual clock by frames or milliseconds.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  Button,
  Component,
  canvas,
  copyNode,
  EditBox,
  errorHook,
  Frame,
  HandlerRecord,
  Label,
  OpenDataView,
  openData,
  overlays,
  ProgressBar,
  register,
  Slider,
  Sprite,
  Texture,
  Toggle,
  ToggleGroup,
  WebView,
  type WidgetHandler,
} from '../../engine';
import { useManualTime } from '../../engine/testing/ManualTime';
import { finger, tapNode } from '../../engine/testing/touch';
import { box } from './box';

const time = useManualTime();
let calls: string[] = [];
beforeEach(() => {
  // A node left over from the previous test could lie under the next test's finger and take its
  // touches.
  canvas.destroyChildren();
  calls = [];
});

function note(text: string): WidgetHandler {
  return { handler: () => calls.push(text) };
}

class ClickedRow extends Component {
  /**
   * The name is read from the component's own node when the handler runs, so the record tells the
   * original row from its copy.
   */
  onClick(_event: unknown, data: string): void {
    calls.push(`${this.node.name} ${data}`);
  }
}
// The handler record below names its class by the string 'ClickedRow', which has to be registered
// to lead to this class.
register({ ClickedRow });

test('the buttons of a copied row act on the copy', () => {
  const row = box('row', [200, 100]);
  row.addComponent(ClickedRow);
  const button = box('button', [60, 40], [0, 0], row).addComponent(Button);
  // The record points at the row, which is the button's parent. Copying the row must therefore
  // redirect the record to the copied row, not just duplicate the reference.
  button.clicks = [new HandlerRecord(row, 'ClickedRow', 'onClick', 'data')];
  const copy = copyNode(row);
  copy.name = 'copy';
  // Both rows have the same name and handler up to here. With the original inactive and the copy
  // renamed, 'copy data' can come only from the copy.
  row.active = false;
  canvas.addChild(copy);
  tapNode(copy);
  expect(calls).toEqual(['copy data']);
});

test("a failing handler doesn't keep others from getting the tap", () => {
  // The spy replaces the hook's own reaction, so the two errors are counted without disturbing the
  // test run.
  const errors = vi.spyOn(errorHook, 'handle').mockImplementation(() => {});
  const group = box('group', [300, 100]).addComponent(ToggleGroup);
  const toggle = box('toggle', [80, 80], [0, 0], group.node).addComponent(Toggle);
  const fail = () => {
    throw new Error('faulty');
  };
  toggle.checks = [{ handler: fail }, note('check')];
  group.checks = [{ handler: fail }, note('group')];
  toggle.clicks = [note('click')];
  // One tap runs three lists: the checks of the toggle, the checks of the group, then the clicks
  // of the toggle. Two of them start with a failing handler, which gives two errors, yet all three
  // notes arrive in order.
  tapNode(toggle.node);
  expect([calls, errors.mock.calls.length]).toEqual([['check', 'group', 'click'], 2]);
  errors.mockRestore();
});

test('a pressed button shrinks at once and springs back to its own scale', () => {
  const button = box('button', [100, 100]).addComponent(Button);
  const { node } = button;
  // A negative scale mirrors the node. Pressing multiplies by 0.95 and keeps the sign: -2 becomes
  // -1.9 and 2 becomes 1.9.
  node.setScale(-2, 2);
  finger.down(node);
  expect([node.scaleX, node.scaleY]).toEqual([-1.9, 1.9]);
  // Disabling a pressed button restores its scale in the same call, with no frame in between.
  button.interactable = false;
  expect([node.scaleX, node.scaleY]).toEqual([-2, 2]);
  button.interactable = true;
  finger.down(node);
  finger.up(node);
  // The second press comes two frames after the release, before the spring has had time to finish.
  // The button must still return to -2 and 2, not to a scale it had on the way.
  time.frames(2);
  finger.down(node);
  node.active = false;
  expect([node.scaleX, node.scaleY]).toEqual([-2, 2]);
  // This finger is lifted while the node is inactive. The tap after reactivation shows that the
  // interrupted press leaves nothing behind.
  finger.up(node);
  node.active = true;
  tapNode(node);
  time.step(300);
  expect([node.scaleX, node.scaleY]).toEqual([-2, 2]);
});

test('in a group, one toggle is checked; taps notify the toggle and the group, code notifies nobody', () => {
  const group = box('group', [300, 100]).addComponent(ToggleGroup);
  group.checks = [note('group')];
  const toggles = [-100, 0, 100].map((x) => {
    const toggle = box(`toggle ${x}`, [80, 80], [x, 0], group.node).addComponent(Toggle);
    toggle.mark = box('mark', [20, 20], [0, 0], toggle.node);
    // The handler receives the toggle itself, and 'is true' in the record proves that the new
    // state is stored before the handlers run.
    toggle.checks = [
      { handler: (own: Toggle) => calls.push(`${own.node.name} is ${own.checked}`) },
    ];
    return toggle;
  });
  const [first, second, third] = toggles as [Toggle, Toggle, Toggle];
  const marks = () => toggles.map((toggle) => [toggle.checked, toggle.mark?.active]);
  first.checked = true;
  tapNode(second.node);
  expect(calls).toEqual(['toggle 0 is true', 'group']);
  // Tapping the toggle that is already checked neither unchecks it nor notifies anybody, so the
  // count of calls stays at two.
  tapNode(second.node);
  third.checked = true;
  // A group keeps its checked toggle: this assignment has no effect, and the marks below still
  // show the third one checked.
  third.checked = false;
  expect(calls.length).toBe(2);
  expect(marks()).toEqual([
    [false, false],
    [false, false],
    [true, true],
  ]);
  // The copy arrives checked, which would make two. The newcomer wins and the third toggle is
  // unchecked.
  group.node.addChild(copyNode(third.node));
  expect(group.toggles.map(({ checked }) => checked)).toEqual([false, false, false, true]);
});

// The length is the progress, limited to the range from 0 to 1, times 200: 0.25 gives 50, while
// -0.07 and 1.5 end at 0 and 200.
test.each([
  [-0.07, 0],
  [0.25, 50],
  [1.5, 200],
])('a bar at %s is %s long and keeps its left end', (progress, length) => {
  // The bar is centred at 10 and 200 long, so its left end lies at 10 - 100 = -90. That is the
  // value expected for every length.
  const bar = box('bar', [200, 20], [10, 0], box('frame', [220, 30])).addComponent(Sprite);
  const view = bar.node.parent?.addComponent(ProgressBar) as ProgressBar;
  view.bar = bar;
  view.progress = progress;
  // The limits apply to the drawn length; the property returns what was assigned, even -0.07 or
  // 1.5.
  expect(view.progress).toBe(progress);
  expect([bar.node.width, bar.node.worldBox().x]).toEqual([length, -90]);
  view.total = 400;
  // A frame of another size must not resize the bar. Its width follows the total alone: 0.25 of
  // 400 is 100, twice the former 50.
  bar.frame = Frame.of(new Texture('other', 30, 30));
  expect(bar.node.width).toBe(length * 2);
});

test('a slider follows the finger between its ends', () => {
  const slider = box('slider', [200, 20]).addComponent(Slider);
  slider.handle = box('handle', [20, 20], [0, 0], slider.node);
  slider.bar = slider.node.addComponent(ProgressBar);
  slider.slides = [{ handler: (own: Slider) => calls.push(`${own.progress}`) }];
  // The slider reaches from -100 to 100, so a finger at -50 means (-50 + 100) / 200 = 0.25. At 500
  // the finger is past the end, which counts as 1, and lifting it there reports nothing more.
  finger.down({ x: -50, y: 0 });
  finger.move({ x: 500, y: 0 });
  finger.up({ x: 500, y: 0 });
  expect(calls).toEqual(['0.25', '1']);
  expect([slider.handle.x, slider.bar.progress]).toEqual([100, 1]);
});

test('tapping an edit box opens an input over it, which stores as much as fits', () => {
  const label = box('text', [200, 40]).addComponent(Label);
  const row = box('row', [300, 60]);
  // The row would note a touch that reaches it. The final list holds just 'closed', so the edit
  // box keeps the tap to itself.
  row.onTouch('end', () => calls.push('row'));
  const edit = box('edit', [200, 40], [0, 0], row).addComponent(EditBox);
  edit.label = label;
  // The limit counts whole characters: the cactus takes two UTF-16 units but counts as one, so
  // '🌵ab cd' is cut to '🌵ab'.
  edit.maxLength = 3;
  expect(label.node.active).toBe(false);
  overlays.host = {
    openInput: (own) => {
      own.text = '🌵ab cd';
    },
    closeInput: () => calls.push('closed'),
    showPage: () => {},
    hidePage: () => {},
  };
  tapNode(edit.node);
  expect([edit.text, label.text, label.node.active]).toEqual(['🌵ab', '🌵ab', true]);
  // Hiding the node closes the open input. The host must still be set at this point to hear of it.
  edit.node.active = false;
  overlays.host = null;
  expect(calls).toEqual(['closed']);
});

test('a web page covers its node while that is visible, and follows its address', () => {
  overlays.host = {
    openInput: () => {},
    closeInput: () => {},
    showPage: ({ url }) => calls.push(url),
    hidePage: () => calls.push('hidden'),
  };
  const web = box('web', [200, 200]).addComponent(WebView);
  web.url = 'https://a.example';
  web.node.active = false;
  // An address assigned while the node is hidden shows nothing yet; it is used when the node
  // becomes active again.
  web.url = 'https://b.example';
  web.node.active = true;
  // Without a host, the next address is not shown anywhere.
  overlays.host = null;
  web.url = 'https://c.example';
  expect(calls).toEqual(['https://a.example', 'hidden', 'https://b.example']);
});

test('what a mini-game platform draws is shown on its node, updated 45 times a second', () => {
  const shown = () => view.getComponent(Sprite)?.frame?.width;
  const view = box('ranks', [300, 400]).addComponent(OpenDataView);
  expect(shown()).toBeUndefined();
  const nowhere = openData.canvas;
  openData.canvas = () => ({ width: 640, height: 960 });
  let renewed = 0;
  openData.refresh = () => renewed++;
  // The canvas is picked up when the component is enabled, so it has to be switched off and on
  // after the replacement.
  view.enabled = false;
  view.enabled = true;
  openData.canvas = nowhere;
  // The 61 frames bring 45 refreshes, fewer than one a frame. The node keeps its width of 300
  // although the picture is 640 wide.
  time.frames(61);
  expect([shown(), view.node.width, renewed]).toEqual([640, 300, 45]);
  // Disabling takes the picture off the node and stops the refreshes, so the count stays at 45.
  view.enabled = false;
  time.frames(60);
  expect([shown(), renewed]).toEqual([undefined, 45]);
});
