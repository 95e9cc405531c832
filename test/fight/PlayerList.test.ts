/*
 * Checks the order in which a unit's list runs its players, and when it drops them. Each test
 * fills a list with recording players and compares the notes of single frames, so both the order
 * and the moment of a player's return are visible.
 */
import { expect, test } from 'vitest';
import { Node } from '../../engine';
import { PlayStatus } from '../../src/fight/enums';
import { PlayerList } from '../../src/fight/player/PlayerList';
import type { Player } from '../../src/fight/types';

const { PLAYABLE, UNPLAYABLE } = PlayStatus;

/** A unit with players that record when they run and when they are returned. */
function setUp() {
  const node = new Node();
  const list = new PlayerList(node);
  const notes: string[] = [];
  // Unless a test passes its own act, a player stays playable and runs in each frame.
  const player = (name: string, act = () => PLAYABLE, priority = 0): Player => ({
    next: null,
    priority,
    getType: () => 6,
    setPlayRole() {},
    update() {
      notes.push(name);
      return act();
    },
    unuse() {
      notes.push(`${name} ends`);
    },
  });
  const frame = () => {
    list.run(0.016, () => {});
    // Taking the notes out empties the list, so a frame reports just its own events.
    return notes.splice(0).join(', ');
  };
  return { node, list, player, frame };
}

test('players with a priority run first, and finished ones are removed', () => {
  const { list, player, frame } = setUp();
  const once = () => UNPLAYABLE;
  for (const each of [player('a'), player('b', once), player('c'), player('d', once, 1)]) {
    list.add(each);
  }
  expect(frame()).toBe('d, d ends, a, b, b ends, c');
  expect(frame()).toBe('a, c');
});

test('a player appended by another runs in the same frame, one added in front in the next', () => {
  const { list, player, frame } = setUp();
  const add = () => {
    list.add(player('last'));
    // This one lands before the running player, where the current pass has already been, while the
    // appended one still lies ahead.
    list.add(player('first', undefined, 1));
    return UNPLAYABLE;
  };
  list.add(player('a', add));
  expect(frame()).toBe('a, a ends, last');
  expect(frame()).toBe('first, last');
});

test('after the end of a path, the remaining players wait for the next frame', () => {
  const { list, player, frame } = setUp();
  list.add(player('a', () => PlayStatus.RUN_END));
  list.add(player('b'));
  expect(frame()).toBe('a, a ends');
  expect(frame()).toBe('b');
});

test('nothing runs after the unit has left', () => {
  const { node, list, player, frame } = setUp();
  // The list is cleared from within a running player. That player must still be returned just
  // once.
  const leave = () => {
    list.clear();
    node.life++;
    return UNPLAYABLE;
  };
  list.add(player('a', leave));
  list.add(player('b'));
  expect(frame()).toBe('a, a ends, b ends');
  expect(frame()).toBe('');
});
