/*
 * Tests which nodes hear a touch, in which order, and what ends or redirects it. Each test places
 * boxes on the canvas, lets `finger` or `tapNode` touch them, and compares the record in `calls`.
 * A box is centred on its position, so one 100 wide reaches from -50 to 50, and a box added later
 * lies over its earlier siblings. The canvas is emptied before every test, since leftover boxes
 * would catch the touches of the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  Button,
  Component,
  canvas,
  errorHook,
  InputBlocker,
  isValid,
  Mask,
  type Node,
  type TouchEvent,
  type TouchType,
} from '../../engine';
import { useManualTime } from '../../engine/testing/ManualTime';
import { finger, tapNode } from '../../engine/testing/touch';
import { box } from './box';

useManualTime();
let calls: string[] = [];
beforeEach(() => {
  canvas.destroyChildren();
  // Handlers look up `calls` when they run, so replacing the array also works for those attached
  // earlier in a test.
  calls = [];
});

/**
 * A listener does more than record: it makes its node catch touches, which then don't reach the
 * siblings beneath.
 */
function hear(node: Node, ...types: TouchType[]): void {
  for (const type of types) node.onTouch(type, () => calls.push(`${node.name} ${type}`));
}

test('the same handler and target hear a touch once, even through a widget and after removal', () => {
  const node = box('node', [100, 100]);
  const handler = () => calls.push('heard');
  node.onTouch('end', handler, node);
  // The pair of handler and target identifies a listener. The repeated call adds nothing, and a
  // single `offTouch` is enough to silence the node.
  node.onTouch('end', handler, node);
  tapNode(node);
  expect(calls).toEqual(['heard']);
  node.offTouch('end', handler, node);
  tapNode(node);
  expect(calls).toEqual(['heard']);
});

test('a touch goes down, reaches its target and bubbles; stopping it ends everything after that step', () => {
  const outer = box('outer', [200, 200]);
  const inner = box('inner', [100, 100], [0, 0], outer);
  for (const node of [outer, inner]) {
    // With `capture` a listener runs on the way down from the outer node to the inner one, without
    // it on the way back up.
    node.onTouch('end', () => calls.push(`${node.name} down`), null, { capture: true });
    node.onTouch('end', () => calls.push(`${node.name} up`));
  }
  tapNode(inner);
  expect(calls).toEqual(['outer down', 'inner down', 'inner up', 'outer up']);

  calls = [];
  const stop = (event: TouchEvent) => event.stop();
  inner.onTouch('end', stop, null, { capture: true });
  // A step is one node in one direction. This listener belongs to the step in which `stop` is
  // called and still runs; `inner up` and `outer up` come later and don't.
  inner.onTouch('end', () => calls.push('same step'), null, { capture: true });
  tapNode(inner);
  expect(calls).toEqual(['outer down', 'inner down', 'same step']);
});

test('a node that hides in `start` gets no touches, not even before its first frame', () => {
  class Hiding extends Component {
    override start(): void {
      this.node.active = false;
    }
  }
  const node = box('node', [100, 100]);
  node.addComponent(Hiding);
  hear(node, 'start');
  // No frame has passed since the component was added, so its `start` had no chance to run by
  // itself. The listener must stay silent all the same.
  finger.down(node);
  expect(calls).toEqual([]);
});

test('passing on touches from within the start gives the button beneath the whole touch, until all listeners are gone', () => {
  const beneath = box('beneath', [100, 100]);
  hear(beneath, 'start', 'move', 'end');
  const cover = box('cover', [300, 300]);
  const open = () => {
    // The setting is changed while the cover is already handling the start, and must still count
    // for this very touch: the button beneath gets its start, move and end.
    if (cover.touches) cover.touches.swallow = false;
  };
  cover.onTouch('start', open);
  finger.down(beneath);
  finger.move({ x: 10, y: 10 });
  finger.up({ x: 10, y: 10 });
  expect(calls).toEqual(['beneath start', 'beneath move', 'beneath end']);

  // Removing the last listener also discards `swallow = false`, so the listener added next catches
  // touches again.
  cover.offTouch('start', open);
  cover.onTouch('end', () => calls.push('swallowed'));
  tapNode(beneath);
  expect(calls.slice(3)).toEqual(['swallowed']);
});

test('if a touched node is moved and hidden, its touch keeps following the original path', () => {
  const map = box('map', [600, 600]);
  hear(map, 'move', 'end');
  const plant = box('plant', [80, 80], [0, 0], map);
  plant.onTouch('start', () => {
    // The plant leaves the map and hides during its own start. The path was fixed when the finger
    // came down, so the map keeps hearing the rest of the touch.
    canvas.addChild(plant);
    plant.active = false;
  });
  finger.down(plant);
  finger.move({ x: 20, y: 0 });
  finger.up({ x: 20, y: 0 });
  expect(calls).toEqual(['map move', 'map end']);
});

test('a touch ends inside its node and is cancelled outside, and may destroy what it touches', () => {
  const node = box('node', [100, 100]);
  hear(node, 'end', 'cancel');
  finger.down(node);
  // The box ends at 50, so 51 is outside and cancels while 50 still counts. With a scale of 0 the
  // node has no area left, and even its centre is outside.
  finger.up({ x: 51, y: 0 });
  finger.down(node);
  finger.up({ x: 50, y: 0 });
  finger.down(node);
  node.scale = 0;
  finger.up({ x: 0, y: 0 });
  node.scale = 1;
  expect(calls.splice(0)).toEqual(['node cancel', 'node end', 'node cancel']);
  finger.down(node);
  finger.cancel();
  // The cancelled touch is over, so lifting the finger afterwards reports nothing more.
  finger.up(node);
  expect(calls.splice(0)).toEqual(['node cancel']);

  // This listener was added after the one from `hear`, so `node end` is recorded before the node
  // is destroyed. `isValid` is false at once, not from the next frame on.
  node.onTouch('end', () => {
    node.destroy();
    calls.push(`valid ${isValid(node)}`);
  });
  tapNode(node);
  expect(calls).toEqual(['node end', 'valid false']);
});

test('hidden and flattened nodes get no touches, transparent ones do', () => {
  const beneath = box('beneath', [100, 100]);
  hear(beneath, 'end');
  const cover = box('cover', [100, 100]);
  hear(cover, 'end');
  cover.active = false;
  tapNode(beneath);
  cover.active = true;
  // A scale of 0 on one axis is enough to let touches through. An opacity of 0 isn't: the cover,
  // though invisible, takes the third tap.
  cover.scaleX = 0;
  tapNode(beneath);
  cover.scaleX = 1;
  cover.opacity = 0;
  tapNode(beneath);
  expect(calls).toEqual(['beneath end', 'beneath end', 'cover end']);
});

test('anything hidden by a mask gets no touches', () => {
  const window = box('window', [100, 100]);
  window.addComponent(Mask);
  hear(box('row', [100, 300], [0, 0], window), 'end');
  tapNode({ x: 0, y: 50 });
  // The row itself reaches to 150, but the window that masks it ends at 50.
  tapNode({ x: 0, y: 51 });
  expect(calls).toEqual(['row end']);
});

test("a button keeps the tap from the cell around it; when disabled, the tap bubbles but still doesn't reach what is beneath", () => {
  const beneath = box('beneath', [400, 400]);
  const cell = box('cell', [200, 100]);
  const button = box('button', [60, 40], [0, 0], cell).addComponent(Button);
  hear(beneath, 'end');
  hear(cell, 'end');
  hear(button.node, 'end');
  button.clicks = [{ handler: () => calls.push('click') }];
  tapNode(button.node);
  // The click comes before the button's own listener, and the cell around it hears nothing.
  expect(calls).toEqual(['click', 'button end']);

  calls = [];
  button.interactable = false;
  tapNode(button.node);
  // A disabled button no longer clicks and lets the tap bubble to its parents. `beneath` is a
  // sibling of the cell and not a parent, so it stays silent.
  expect(calls).toEqual(['button end', 'cell end']);
});

test('a tap on the very edge of a button counts, even though the button shrinks under the finger', () => {
  const button = box('button', [100, 40]).addComponent(Button);
  button.clicks = [{ handler: () => calls.push('click') }];
  // This is the very corner of the 100 × 40 button. Measured against the shrunken button, the
  // finger would be outside when it lifts.
  tapNode({ x: 50, y: -20 });
  expect(calls).toEqual(['click']);
});

test('a tap on the edge of a card reaches the panel around it, though that shrinks under the finger', () => {
  const panel = box('panel', [400, 400]);
  const card = box('card', [40, 40], [0, 180], panel);
  panel.onTouch('start', () => panel.setScale(0.95));
  hear(panel, 'end');
  hear(card, 'end', 'cancel');
  // The card covers 160 to 200. Scaled by 0.95, panel and card both end at 190, so the finger at
  // 198 is outside them when it lifts. The tap must still end and not be cancelled.
  tapNode({ x: 0, y: 198 });
  expect(calls).toEqual(['card end', 'panel end']);
});

test('a blocker keeps the tap from the card around it, while its own listeners still run', () => {
  const card = box('card', [200, 100]);
  const help = box('help', [40, 40], [0, 0], card);
  hear(card, 'end');
  hear(help, 'end');
  // Without the blocker, the tap would bubble from `help` to the card that contains it.
  help.addComponent(InputBlocker);
  tapNode(help);
  expect(calls).toEqual(['help end']);
});

test('a failing listener has no effect on others, and listeners of a destroyed component block no touches', () => {
  const node = box('node', [100, 100]);
  const errors = vi.spyOn(errorHook, 'handle').mockImplementation(() => {});
  node.onTouch('end', () => {
    throw new Error('faulty');
  });
  hear(node, 'end');
  const cover = box('cover', [100, 100]);
  // The component sits on the canvas and serves just as the target of the listener. Destroying it
  // leaves `cover` in place but without a living listener, so the tap reaches the node beneath.
  const component = canvas.addComponent(Component);
  cover.onTouch('end', () => calls.push('dead'), component);
  component.destroy();
  tapNode(node);
  expect([calls, errors.mock.calls.length]).toEqual([['node end'], 1]);
  // The hook is shared by the tests that follow, so its real handler has to return.
  errors.mockRestore();
});
