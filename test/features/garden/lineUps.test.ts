/*
 * Tests the plant model alone, without a running game: line-up suggestions, their red point, the
 * order of the collection and the comparison of decks. The player owns five plants and has a score
 * of 50, and a small table replaces the real suggestions so that each row differs in what matters.
 * The model is filled once and shared by the tests; the counter and the storage start afresh
 * before each.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MemoryStore, storage } from '../../../engine';
import { EventMgr } from '../../../src/core/EventMgr';
import { RoleModel } from '../../../src/features/account/role/RoleModel';
import { EPlantPosType as Purpose } from '../../../src/features/garden/plant/PlantEnum';
import { PlantEvent } from '../../../src/features/garden/plant/PlantEvent';
import { PlantModel } from '../../../src/features/garden/plant/PlantModel';
import { AttrVO } from '../../../src/proto/ProtoVO';
import { EDataUtil } from '../../../src/util/EDataUtil';
import { installData } from '../../data/installData';

/**
 * Line-ups are filled up from the second list, so a row with 3 owned plants takes the last two
 * from there and still has five.
 */
const OWNED = [10101, 10201, 10301, 10401, 10501];
const STRANGE = [10601, 10701, 10801, 10901, 11001];

/** A line-up with this many owned plants, meant for the player's trophies or not. */
const row = (bid: number, paixu: number, owned: number, crown: boolean, pos: number) => ({
  bid,
  paixu,
  pos,
  res_bid: crown ? [0, 100] : [5000, 6000],
  you: 5,
  zuhe: [...OWNED.slice(0, owned), ...STRANGE.slice(owned)],
});

const { Introduction, Score, Power } = Purpose;
const table = Object.fromEntries(
  [
    row(1, 5, 5, false, Introduction),
    row(2, 9, 0, true, Introduction),
    row(3, 5, 5, true, Introduction),
    row(11, 9, 2, false, Score),
    row(12, 9, 5, false, Score),
    row(13, 9, 1, true, Score),
    row(14, 5, 5, true, Score),
    row(21, 9, 3, false, Power),
    row(22, 7, 2, true, Power),
    row(23, 6, 3, true, Power),
    row(24, 6, 4, true, Power),
  ].map((each) => [each.bid, each]),
);

installData();
// A score of 50 lies within 0 to 100, but not within 5000 to 6000, which makes the crown argument
// of a row true or false for this player.
RoleModel.asset.score = 50;
vi.spyOn(EDataUtil, 'getPlantsugZuheEData').mockImplementation(() => table as never);
PlantModel.updatePlants({
  fight: { cur_id: 1, list: [{ groups: OWNED }] } as never,
  plants: OWNED.map((bid) => ({ bid, num: 0, evolved: 0 })) as never,
  attr: [],
});

let asked = 0;
EventMgr.on(PlantEvent.Group_Red, () => asked++);
beforeEach(() => {
  asked = 0;
  // A new store keeps a red point that one test has already asked for from silencing the next.
  storage.use(new MemoryStore());
});

test.each([
  ['owned line-ups come first, whatever their weight', Introduction, [1, 3]],
  ['a group holds both kinds, missing ones first', Score, [13, 12]],
  ['three owned plants are within reach', Power, [23, 24]],
])('%s', (_, purpose, expected) => {
  // Row 2 has the higher weight of 9 but no owned plants, so 1 and 3 win. For Score, 13 lacks
  // plants but suits the trophies, and 12 is complete and outweighs 14. For Power, 21 is meant for
  // other trophies and 22 has just two owned plants, which leaves 23 and 24.
  expect(PlantModel.getSugByPos(purpose).map(({ bid }) => bid)).toEqual(expected);
});

test('a line-up that becomes complete asks for the red point once', () => {
  PlantModel.setSuglist(4, 1);
  expect(asked).toBe(0);
  PlantModel.setSuglist(5, 1);
  PlantModel.setSuglist(5, 1);
  expect(asked).toBe(1);
  PlantModel.rankCombination = [{ score: 1, plant_bids: [] }] as never;
  // This second argument has not been used before, so it is the ranking that keeps the model from
  // asking.
  PlantModel.setSuglist(5, 2);
  expect(asked).toBe(1);
});

test('the collection is sorted by ascending quality and wraps around, followed by the plants still to be found', () => {
  // The order is not that of the numbers: 10301 comes last because of its quality. It is therefore
  // the neighbour of 10101 in both directions of the wrap.
  const groups = [10101, 10201, 10401, 10501, 10301];
  expect(PlantModel.getCollectGroups()).toEqual(groups);
  const neighbours = [PlantModel.getNextCollectGroup(10301), PlantModel.getLastCollectGroup(10101)];
  expect(neighbours).toEqual([10101, 10301]);
  const missing = PlantModel.getNotCollectPlants();
  expect(missing).toContain(10601);
  expect(missing.filter((plant) => OWNED.includes(plant))).toEqual([]);
  expect(PlantModel.count).toBe(groups.length + missing.length);
});

test('a deck matches a line-up at any level', () => {
  // Adds 0 to 4 to the group numbers, as in 10101, 10202 and 10303, so the plants have different
  // levels. The reversed deck holds the same plants but doesn't match, so places count.
  const raised = OWNED.map((group, i) => group + i);
  expect(PlantModel.isSameGroups(raised)).toBe(true);
  expect(PlantModel.isSameGroups(raised.toReversed())).toBe(false);
});

test('shared attributes can be looked up by code or name', () => {
  expect(PlantModel.getAttrValue('atk')).toBe(0);
  PlantModel.updateAttr([{ key: AttrVO.name2Code('atk'), val: 12 }] as never);
  // An unknown name gives 0 instead of failing, just like a known one without a value.
  expect([PlantModel.getAttrValue('atk'), PlantModel.getAttrValue('none')]).toEqual([12, 0]);
});
