/*
 * Runs Turns on a made-up clock, without a game, to check which of several waiting places may call
 * for attention. Each place writes its name into a shared list while it calls, and after() moves
 * the clock, updates Turns and returns that list. All three are set afresh before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { Turns } from '../../../src/features/common/attention/Turns';

const PAUSE = 700;

let turns: Turns;
let now: number;
let calling: string[];
beforeEach(() => {
  [turns, now, calling] = [new Turns(), 0, []];
});

/** Something waiting, which records when it starts and stops calling. */
function place(name: string, turn: number, count: number) {
  const it = {
    ...{ turn, waits: count },
    count: () => it.waits,
    call(on: boolean) {
      calling = on ? [...calling, name] : calling.filter((other) => other !== name);
    },
  };
  turns.add(it);
  return it;
}

function after(ms: number): string[] {
  now += ms;
  turns.update(now);
  return calling;
}

test('only the most urgent of all waiting things calls', () => {
  const battle = place('battle', Number.POSITIVE_INFINITY, 1);
  const login = place('login', 50, 1);
  const chest = place('chest', 10, 0);
  place('other chest', 10, 0);
  expect(after(16)).toEqual(['login']);
  chest.waits = 1;
  expect(after(16)).toEqual(['chest']);
  turns.remove(chest);
  turns.remove(login);
  calling = [];
  expect(after(16)).toEqual(['battle']);
  battle.waits = 0;
  expect(after(16)).toEqual([]);
});

// A claim is noticed by the next update, and the pause runs from there. The claims are noticed at
// 616 and 1216, so the second falls within the first one's 700. Nothing calls at 1915, and the
// login follows at 1916.
test('after a claim nothing calls for a moment, and successive claims take no turn in between', () => {
  const chests = [place('first', 10, 1), place('second', 10, 1)];
  place('login', 50, 1);
  expect(after(16)).toEqual(['first']);
  for (const chest of chests) {
    chest.waits = 0;
    expect(after(PAUSE - 100)).toEqual([]);
  }
  expect(after(PAUSE - 1)).toEqual([]);
  expect(after(1)).toEqual(['login']);
});

test('something seen and left passes its turn until more is waiting there', () => {
  const tasks = place('tasks', 40, 3);
  place('login', 50, 1);
  const look = (taken = 0) => {
    turns.open(tasks);
    after(1000);
    tasks.waits -= taken;
    after(1000);
    turns.close(tasks);
    return after(PAUSE)[0];
  };
  after(16);
  // A player who takes one of them may not have seen the others.
  expect([look(1), look(), look(1)]).toEqual(['tasks', 'login', 'login']);
  // One task was left when the turn passed, so 2 is more than was seen and tasks calls again.
  tasks.waits = 2;
  expect(after(16)).toEqual(['tasks']);
  look();
  turns.forget();
  expect(after(16)).toEqual(['tasks']);
});
