/*
 * Checks plants, evolution, gems, boxes and purchases outside of battles. The tests share server,
 * rose and player, which beforeEach makes anew, and send requests through ask, which returns the
 * messages that came in answer. Some set assets or plants directly to reach a state, then compare
 * the answers with the player's data. Refused requests must cost nothing.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { plantsOf } from '../../assets/data/plants';
import { Code } from '../../server/Code';
import { bestPlayers } from '../../server/features/people/rank';
import { GameServer } from '../../server/GameServer';
import { deckOf, findPlant, gardenOf } from '../../server/garden';
import { openBox } from '../../server/openBox';
import type { Player } from '../../server/Player';
import { give } from '../../server/rewards';
import {
  CS10500,
  CS10501,
  CS10505,
  CS10506,
  CS10509,
  CS12601,
  CS12700,
  CS12701,
  CS12900,
  CS12901,
  CS12902,
  CS15900,
  CS15902,
  CS15904,
  type Message,
  SC10304,
  SC10324,
  SC10500,
  SC10501,
  SC10505,
  SC10507,
  SC10509,
  SC10511,
  SC12601,
  SC12603,
  SC12700,
  SC12701,
  SC12703,
  SC12900,
  SC12901,
  SC15900,
  SC15901,
  SC15903,
  SC15904,
} from '../../src/proto/ProtoMessages';
import { ServerClock } from '../game/ServerClock';
import { Fighter } from './Fighter';

const DAISY = 10101;
const DAISY_STONE = 6002;
const [CHEST, RARE_CHEST] = [2081, 2082];
const [KEY, FRAGMENT] = [6000, 7000];
const FIRST_GEM = 40101;

let server: GameServer;
let rose: Fighter;
let player: Player;
beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const clock = new ServerClock();
  server = new GameServer(clock);
  rose = new Fighter(server, clock, 'Rose');
  player = rose.player;
});

/** Returns the answers. */
function ask(request: Message): Message[] {
  // Works because the answers are in the inbox when send returns. Other messages sent on the way
  // are in the result, too, which is why some tests take the last one or filter.
  const before = rose.inbox.length;
  rose.game.send(request);
  return rose.inbox.slice(before);
}

const ids = (messages: readonly Message[] = []) => messages.map((message) => message.getPid());

test('an evening: a plant levels up, evolves and gets its gems', () => {
  Object.assign(player.assets, { gold: 100_000, max_score: 800 });
  give(player, [
    [DAISY, 150],
    [KEY, 25],
    [FRAGMENT, 24],
  ]);
  expect(rose.last(SC15903).evo_chest_keys).toEqual([{ key: KEY, val: 25 }]);

  const { level } = player;
  // A plant's bid rises by one with each level, so six requests lead from 10101 to 10107.
  for (let bid = DAISY; bid < DAISY + 6; bid++) {
    expect(ask(CS10501.of({ bid })).at(-1)).toMatchObject({ code: Code.DONE, new_bid: bid + 1 });
  }
  expect(player.level).toBeGreaterThan(level);
  expect(rose.last(SC10501).attr).toEqual(rose.last(SC10511).attr);

  // Five chests hold five different stones.
  expect(ask(new CS15902()).at(-1)).toMatchObject({
    unlock_status: [{ unlock: 1 }, { unlock: 0 }, {}, {}],
  });
  // The 25 keys pay for exactly five chests at 5 each, which leaves 0.
  const opened = Array.from({ length: 5 }, () => ask(CS15904.of({ evo_chest_id: CHEST })));
  // Tasks and goals are informed, too.
  const own = ids(opened[0]).filter((id) => id === 10324 || id > 15900);
  expect(own).toEqual([10324, 15903, 15902, 15904]);
  const stones = rose.all(SC15904).map((answer) => answer.stones[0]?.key);
  expect([new Set(stones).size, rose.last(SC15903).evo_chest_keys[0]?.val]).toEqual([5, 0]);

  // Which stones come out can differ. If the daisy's is not among them, it is given here, so that
  // there is one to use and evolving leaves 0.
  if (!stones.includes(DAISY_STONE)) give(player, [[DAISY_STONE, 1]]);
  // The request names the plant by its first bid, although it now has a higher one; the answer
  // carries the current bid, DAISY + 6.
  ask(CS15900.of({ bid: DAISY }));
  expect(rose.last(SC15900)).toMatchObject({ code: Code.DONE, bid: DAISY + 6 });
  expect(rose.last(SC15901).stones).toEqual([{ key: DAISY_STONE, val: 0 }]);
  expect(findPlant(player, DAISY)?.evolved).toBe(1);

  expect(rose.last(SC12703)).toMatchObject({ bid: FIRST_GEM, num: 24 });
  for (const id of [FIRST_GEM, FIRST_GEM + 1]) ask(CS12701.of({ id }));
  expect(rose.last(SC12701)).toMatchObject({
    total_lv: '2',
    list: [{ pos: 1, lv: 2, gem_assets: '0' }],
  });
  expect(rose.last(SC10511).attr).toContainEqual({ key: 15, val: 8000 });
  // The seventh gem can't be raised by a request, as the table below shows for 40701; it is still
  // at level 0 after the first has risen to 2.
  const [, , , , , , sun] = rose.last(SC12700).talent_info.list;
  expect(sun).toMatchObject({ pos: 7, lv: 0 });
});

// The requests are built along with the table, before there is a player. Whatever depends on the
// player is left to the optional last entry, a function that runs inside the test.
test.each<[string, Message, number, (() => void)?]>([
  [
    'a level that the plant has already passed',
    CS10501.of({ bid: DAISY }),
    Code.REPEATED,
    () => ask(CS10501.of({ bid: DAISY })),
  ],
  ['a plant without its cards', CS10501.of({ bid: 10301 }), Code.TOO_FEW_CARDS],
  ["a plant that the player doesn't own", CS10501.of({ bid: 13601 }), Code.PLANT_NOT_OWNED],
  ['evolving a low-level plant', CS15900.of({ bid: DAISY }), Code.PLANT_LEVEL_TOO_LOW],
  [
    'evolving without a stone',
    CS15900.of({ bid: DAISY }),
    Code.TOO_FEW_STONES,
    () => Object.assign(findPlant(player, DAISY) ?? {}, { bid: DAISY + 6 }),
  ],
  [
    'a chest without its keys',
    CS15904.of({ evo_chest_id: CHEST }),
    Code.TOO_FEW_EVOLUTION_KEYS,
    () => reach(700),
  ],
  [
    'a locked chest',
    CS15904.of({ evo_chest_id: RARE_CHEST }),
    Code.EVOLUTION_CHEST_LOCKED,
    () => reach(1200),
  ],
  ['a chest that does not exist', CS15904.of({ evo_chest_id: 1001 }), Code.NO_EVOLUTION_CHEST],
  [
    'a gem too early',
    CS12701.of({ id: FIRST_GEM }),
    Code.NOT_OPEN,
    () => give(player, [[FRAGMENT, 8]]),
  ],
  [
    'a gem without fragments',
    CS12701.of({ id: FIRST_GEM }),
    Code.TOO_FEW_FRAGMENTS,
    () => reach(800),
  ],
  [
    'a level that the gem does not have',
    CS12701.of({ id: FIRST_GEM + 1 }),
    Code.REPEATED,
    () => reach(800),
  ],
  ['a gem that rises with the others', CS12701.of({ id: 40701 }), Code.FAILED, () => reach(800)],
  ['a battlefield that needs trophies', CS10505.of({ id: 102 }), Code.NOT_OPEN],
  ['a battlefield that is too expensive', CS10505.of({ id: 104 }), Code.TOO_FEW_DIAMONDS],
  [
    "fighting on a battlefield that the player doesn't own",
    CS10506.of({ id: 104 }),
    Code.SKIN_NOT_OWNED,
  ],
  ['a plant that is already owned', CS10509.of({ gid: DAISY }), Code.BOUGHT_ALL],
  ['a plant that does not exist', CS10509.of({ gid: 5 }), Code.NOT_FOR_SALE],
  ['a frame that was not won', CS12601.of({ adorn_type: 2, id: 50202 }), Code.ADORNMENT_NOT_OWNED],
])('refused, at no cost: %s', (_, request, code, prepare) => {
  prepare?.();
  // Taken after the preparation, whose costs don't count. The plants are spread into an array
  // because JSON would write a Map as an empty object.
  const before = JSON.stringify([player.assets, [...gardenOf(player).plants]]);
  // The array with one element allows a single answer, as toMatchObject compares the length of
  // arrays, too.
  expect(ask(request)).toMatchObject([{ code }]);
  expect(JSON.stringify([player.assets, [...gardenOf(player).plants]])).toBe(before);
});

/**
 * Defined below the table that uses it. That works because the table calls it only inside
 * functions, which run after the whole module has been loaded.
 */
const reach = (max_score: number) => Object.assign(player.assets, { max_score });

test('a plant and a battlefield are paid for once', () => {
  player.assets.diamond = 1000;
  const twice = (request: Message) => [...ask(request), ...ask(request)];
  expect(twice(CS10509.of({ gid: 10701 })).filter((each) => each instanceof SC10509)).toMatchObject(
    [{ code: Code.BOUGHT }, { code: Code.BOUGHT_ALL }],
  );
  expect(twice(CS10505.of({ id: 104 })).filter((each) => each instanceof SC10505)).toMatchObject([
    { code: Code.BOUGHT },
    { code: Code.SKIN_OWNED },
  ]);
  // 80 for the plant and 480 for the battlefield leave 440; a second payment for either would show
  // here.
  expect(player.assets.diamond).toBe(1000 - 80 - 480);
});

test('rewards can be anything, and an empty reward gives nothing', () => {
  give(player, [
    [2, 5],
    [1001, 2],
    [103, 1],
    [50202, 1],
    [DAISY_STONE, 1],
    [7003, 500],
  ]);
  const types = [SC10304, SC10324, SC10507, SC12603, SC12601, SC15901, SC12703];
  expect(types.filter((type) => !rose.has(type))).toEqual([]);
  // 440 fill up the third gem; the others go to the next one.
  ask(new CS12700());
  const [first, , third] = rose.last(SC12700).talent_info.list;
  expect([first?.gem_assets, third?.gem_assets]).toEqual(['60', '440']);
  const { gold } = player.assets;
  // The third gem is full, and the first has 60. Five gems of 440 still take 5 * 440 - 60 = 2140
  // fragments, so 2 are left over and become gold, 60 for each.
  give(player, [[FRAGMENT, 5 * 440 - 60 + 2]]);
  expect(player.assets.gold).toBe(gold + 120);
  expect(() => give(player, [[999_999, 1]])).toThrow();
});

test('boxes hold no cards for complete plants; when all are complete, they hold gold', () => {
  const { plants } = gardenOf(player);
  const commons = plantsOf(1);
  // group + 11 is the last level, so these plants need no more cards. Only the daisy, put back to
  // its first level, can still use some.
  for (const group of commons) plants.set(group, { bid: group + 11, num: 0, evolved: 0 });
  plants.set(DAISY, { bid: DAISY, num: 0, evolved: 0 });
  openBox(player, 1001, 20);
  // All 20 boxes put their cards on the daisy, 6 each, which makes 120.
  expect(commons.map((group) => plants.get(group)?.num)).toEqual(
    commons.map((group) => (group === DAISY ? 120 : 0)),
  );

  // It isn't at its last level yet, but has all the cards for it.
  plants.set(DAISY, { bid: DAISY + 10, num: 1600, evolved: 0 });
  openBox(player, 1001);
  const [gold] = rose.last(SC10324).rewards;
  expect(gold).toMatchObject({ bid: 2, num: player.assets.gold });
  expect(plants.get(DAISY)?.num).toBe(1600);
});

test("the best player's line-up is shown, and the guide is new until it is read", () => {
  ask(new CS12900());
  const [best = player] = bestPlayers(server).list;
  const plant_bids = deckOf(best).map(({ bid }) => bid);
  expect(rose.last(SC12900).info).toMatchObject([{ score: 1, plant_bids }]);
  const red = () => {
    ask(new CS12901());
    return rose.last(SC12901).red;
  };
  // The entries are evaluated from left to right: the guide is new, then it is read, and then the
  // mark is gone.
  expect([red(), ask(new CS12902()).length, red()]).toEqual([1, 1, 0]);
  ask(new CS10500());
  expect(rose.last(SC10500).attr).toEqual([{ key: 17, val: 10_000 }]);
});
