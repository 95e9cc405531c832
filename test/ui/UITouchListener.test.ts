/*
 * Taps a button with a UITouchListener and checks the effects and their order. Callbacks, click
 * events and the sound all write to the shared list calls, which is emptied before each test, so a
 * single comparison covers both what happened and when.
 */
import { beforeEach, expect, test } from 'vitest';
import { canvas, type Node, type TouchType } from '../../engine';
import { finger, tapNode, useManualTime } from '../../engine/testing';
import { UITouchListener } from '../../src/ui/UITouchListener';
import { box } from '../engine/box';

useManualTime();
let node: Node;
let listener: UITouchListener;
let calls: string[] = [];

class Owner {
  readonly name = 'owner';
  /**
   * Reads this, so it notes the name only if the listener calls it on the owner passed to on().
   */
  note(): void {
    calls.push(this.name);
  }
}

beforeEach(() => {
  canvas.destroyChildren();
  node = box('button', [100, 100]);
  // A size other than 1 reveals a release that would reset the scale to 1.
  node.scale = 2;
  calls = [];
  listener = UITouchListener.get(node);
  UITouchListener.SOUND_URL = 'click';
  UITouchListener.PLAY_SOUND = (url) => calls.push(url);
});

test('shrinks, makes a sound, clicks and calls back, in this order', () => {
  listener.clickEvents = [{ handler: () => calls.push('clicked') }];
  // Never noted: a listener holds one callback per event type, and the next line replaces this
  // one.
  listener.on('end', () => calls.push('replaced'));
  listener.on('end', Owner.prototype.note, new Owner());
  listener.on('start', () => calls.push(`scale ${node.scale}`));
  expect(UITouchListener.get(node)).toBe(listener);
  tapNode(node);
  expect([calls, node.scale]).toEqual([['scale 1.9', 'click', 'clicked', 'owner'], 2]);
});

test('a cancelled touch only releases', () => {
  finger.down(node);
  finger.cancel();
  // Neither sound nor click nor callback, but the size is back at 2.
  expect([calls, node.scale]).toEqual([[], 2]);
});

test('without scaling, the size stays as set by others', () => {
  listener.enableScale = false;
  listener.on('start', () => calls.push(`scale ${node.scale}`));
  node.scale = 3;
  tapNode(node);
  // Disabling must not bring back the 2 from before the change either.
  listener.enabled = false;
  expect([calls, node.scale]).toEqual([['scale 3', 'click'], 3]);
});

test.each([
  ['without a callback', () => listener.off('end'), ['click']],
  ['without a sound', () => Object.assign(listener, { playSound: false }), ['end']],
  ['with its own sound', () => Object.assign(listener, { soundUrl: 'own' }), ['own', 'end']],
  ['that is disabled', () => Object.assign(listener, { enabled: false }), []],
  [
    'with an unknown event type',
    () => listener.on('tap' as TouchType, () => calls.push('tap')),
    ['click', 'end'],
  ],
])('a tap on a listener %s', (_name, change, expected) => {
  listener.on('end', () => calls.push('end'));
  // Runs after the callback for the end is set, so a case can remove it again.
  change();
  tapNode(node);
  expect(calls).toEqual(expected);
});

test('a callback can get the touch before the nodes inside', () => {
  const inner = box('inner', [50, 50], [0, 0], node);
  inner.onTouch('end', () => calls.push('inner'));
  // Each call replaces the callback of the previous one. The third result shows that capturing
  // ends with it.
  const heard = (capture: boolean) => {
    calls = [];
    listener.on('end', () => calls.push('outer'), null, capture);
    tapNode(inner);
    return calls.filter((call) => call !== 'click');
  };
  expect([heard(false), heard(true), heard(false)]).toEqual([
    ['inner', 'outer'],
    ['outer', 'inner'],
    ['inner', 'outer'],
  ]);
});
