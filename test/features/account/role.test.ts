/*
 * Checks what RoleModel stores and announces when assets, levels, dungeons and scores change.
 * There is no game or server here: messages are built by hand and passed to the controller, or
 * values go directly to the model. Listeners write the watched events into the shared heard list,
 * and comparing the whole list also catches events that are doubled or superfluous. Model and
 * events are shared by all tests, hence the clearing before and the removal of the listeners after
 * each one.
 */
import { beforeEach, expect, test } from 'vitest';
import { log } from '../../../engine';
import { EventMgr } from '../../../src/core/EventMgr';
import { RoleController } from '../../../src/features/account/role/RoleController';
import { RoleEvent } from '../../../src/features/account/role/RoleEvent';
import { RoleModel } from '../../../src/features/account/role/RoleModel';
import { PushEvent } from '../../../src/features/gains/push/PushEvent';
import { SC10301, SC10303 } from '../../../src/proto/ProtoMessages';
import { installData } from '../../data/installData';

const GOLD = 2;
const WIN = 9;

let heard: unknown[] = [];
/**
 * Makes a listener that records its name with the value it received.
 */
const note = (name: string) => (value: unknown) => void heard.push([name, value]);

beforeEach(() => {
  log.debug = log.info = () => {};
  installData();
  RoleModel.clearData();
  RoleModel.ready();
  heard = [];
  EventMgr.on(PushEvent.PUSH_REWARD, note('gain'));
  for (const code of [GOLD, WIN]) EventMgr.on(RoleEvent.UPDATE_ASSET_(code), note('value'));
  for (const event of [RoleEvent.LEVEL_UP, RoleEvent.DAN_LEVEL_UP]) EventMgr.on(event, note(event));
  // Vitest runs a returned function after the test. Without it the listeners would pile up and
  // record one event several times.
  return () => {
    for (const event of [PushEvent.PUSH_REWARD, RoleEvent.LEVEL_UP, RoleEvent.DAN_LEVEL_UP]) {
      EventMgr.targetOff(event);
    }
    for (const code of [GOLD, WIN]) EventMgr.targetOff(RoleEvent.UPDATE_ASSET_(code));
  };
});

// Each case starts from 50. The gain event carries the old amount in cur and the new one in num,
// and it replaces the value event instead of joining it.
test.each([
  ['more gold', GOLD, 80, true, ['gain', { bid: GOLD, cur: 50, num: 80 }]],
  ['less gold', GOLD, 20, true, ['value', 20]],
  ['the same', GOLD, 50, true, ['value', 50]],
  ['more gold that is already displayed', GOLD, 80, false, ['value', 80]],
  ['a counter that is never shown as a gain', WIN, 80, true, ['value', 80]],
])('%s is reported once, after it has been stored', (_, code, value, push, told) => {
  RoleModel.updateAsset(code, 50, false);
  // Storing the starting amount can itself emit a value event, which doesn't belong to the
  // comparison.
  heard = [];
  RoleModel.updateAsset(code, value, push);
  expect(heard).toEqual([told]);
  expect(RoleModel.asset.getSubVal(code)).toBe(value);
});

test('increases are announced, but not the first values after a login', () => {
  const base = (lev: number) => RoleController.onRecv10301(SC10301.of({ id: '7', lev }));
  const level = (real_lev: number) => RoleController.onRecv10303(SC10303.of({ real_lev, exp: 9 }));
  // The first levels, 3 and 5, are merely the state at login and stay silent.
  base(3);
  level(5);
  expect(heard).toEqual([]);
  base(4);
  level(7);
  // The same level again is no increase and must not be announced twice.
  level(7);
  expect(heard).toEqual([
    [RoleEvent.DAN_LEVEL_UP, 4],
    [RoleEvent.LEVEL_UP, 7],
  ]);
  expect(RoleModel.levUp).toBe(true);
});

test('passed dungeons only increase, and the first list is always news', () => {
  // The result is the stored list if something was news and null otherwise. Even an empty first
  // list counts, as the player's dungeons are unknown before it. After 5, a 4 changes nothing, and
  // of 6 and 5 the higher one stays.
  const add = (...vals: number[]) =>
    RoleModel.addDungs(vals.map((val) => ({ type: 10, val }))) && [...(RoleModel.dungs ?? [])];
  expect([add(), add(), add(5), add(4), add(6, 5)]).toEqual([[], null, [[10, 5]], null, [[10, 6]]]);
  expect([6, 7].map((id) => RoleModel.checkPassDung(id, 10, true))).toEqual([true, false]);
});

test('scores are between the trophies of two tiers', () => {
  const [, second, tier] = RoleModel.getScoreArr(0);
  // The upper end of a tier belongs to the next one: a score equal to it starts the following
  // range.
  expect(RoleModel.getScoreArr(second)).toEqual([second, expect.any(Number), tier + 1]);
  const [from, to, last] = RoleModel.getScoreArr(1e9);
  expect(to).toBeGreaterThan(from);
  // There is no tier after the last, so its upper end and anything above it give the same range.
  expect(RoleModel.getScoreArr(to)).toEqual([from, to, last]);
});
