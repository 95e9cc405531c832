/*
 * Puts buffs on plants and monsters in a running battle and checks their looks, their effects and
 * what remains after they end. The helper give applies a buff without chance, the clock is
 * advanced by frames or seconds, and the units are read directly. One test goes through every row
 * of the buff table, while the others follow single buffs through stacking, holding, the loss of
 * their caster and shared looks.
 */
import { expect, test, vi } from 'vitest';
import { ActionFlagType } from '../../src/dataEnum/FightSkillEnum';
import { assetsMgr } from '../../src/fight';
import { FightAnimEffect } from '../../src/fight/effect/FightAnimEffect';
import { MapType } from '../../src/fight/enums';
import type { PlayRoleData } from '../../src/fight/roleData/PlayRoleData';
import type { Monster, SkillRow, Unit } from '../../src/fight/types';
import { AttrVO, AttrVOCodeType as Code } from '../../src/proto/ProtoVO';
import { EDataUtil } from '../../src/util/EDataUtil';
import { PoolType } from '../../src/util/PoolType';
import { addMonster, addPlant, BIG, BOSS } from './field';
import { type Battle, openBattle } from './openBattle';

const SLEEP = 401;
const POISON = 100010;
const CHILL = 2201;
const CRACKED = 3501;
const CHEERS = 2602;
const TOP_HAT = 10013;

const { BUFF_LIGHT_CHANGE_SHAPE, BOUND_USE_HEIGHT, CHANGE_SKILL_FLAG } = ActionFlagType;
/** These flags give the unit's posture, its skills, and whether it may have a top hat. */
const KEPT = BUFF_LIGHT_CHANGE_SHAPE | BOUND_USE_HEIGHT | CHANGE_SKILL_FLAG;

const skill: SkillRow = { bid: 1, script: [] };
const buffs = () => Object.values(EDataUtil.getEData('SkillEData', 'SkillBuffEData') ?? {});

/** A plant with some of each attribute. */
function giverOf(battle: Battle) {
  const attr = new AttrVO();
  // The code names in lower case are the field names. Maximum health is left out because it is a
  // 64-bit value kept as a string.
  for (const name of Object.keys(Code)) {
    const field = name.toLowerCase();
    if (field in attr && field !== 'hp_max') Object.assign(attr, { [field]: 100_000 });
  }
  return addPlant(battle, { cell: 15, attr: { ...attr, atk: 100 } });
}

function give(unit: Unit, bid: number, giver: Unit, count = 1): void {
  // The lowest roll takes chance out of whether the buff lands. Restoring afterwards removes all
  // spies, so a test can't keep one of its own across this call.
  vi.spyOn(assetsMgr, 'randomRange').mockReturnValue(0);
  unit.addBuff(bid, skill, giver, count);
  vi.restoreAllMocks();
}

/** Everything that a buff can leave on its unit. */
const marks = (unit: Unit) => ({
  flags: unit._actionMask & ~KEPT,
  speed: unit._fixSpeed,
  dieCall: unit.dieCallBuffId,
  poison: unit.poisionBuffId,
  effects: unit._buffEffects.length,
  good: unit.hasAddBuff(),
  marked: [1, 2, 3].map((mark) => unit.getSpecialBuffCount(mark)),
  counted: [0, 1, 2].map((type) => unit.getBuffCount(type)),
  added: unit.getTypeRunAttr(),
  grey: unit.hasLevMask(),
});

test('each buff looks as its row says, ends, and leaves nothing on its unit', async () => {
  const battle = await openBattle();
  const giver = giverOf(battle);
  // A fresh monster is the standard for plants, too. That works because the flags in KEPT, which
  // may differ between them, are masked out.
  const clean = marks(addMonster(battle));
  for (const [i, row] of buffs().entries()) {
    // The huge health keeps a row that deals damage from killing the monster before its marks are
    // compared.
    const monster = addMonster(battle, { uid: 6000 + i, hp: 1e9 });
    const plant = addPlant(battle);
    for (const unit of [monster, plant]) {
      // Some looks, such as the top hat, last only while this flag is on, so it is set before the
      // buff.
      unit.onActionFlag(BUFF_LIGHT_CHANGE_SHAPE);
      give(unit, row.bid, giver);
    }
    battle.step(17);
    const looks = row.res_bid ? 1 : 0;
    for (const unit of [monster, plant]) {
      expect([row.bid, unit._buffEffects.length]).toEqual([row.bid, looks]);
    }
    // The duration is in milliseconds, and two frames of 17 ms are added for the end to take
    // effect.
    if (row.duration1) battle.step(row.duration1 + 34);
    else {
      // It lasts as long as its unit.
      expect(monster.getBuffCount(row.effect_type ?? 0)).toBe(1);
      for (const unit of [monster, plant]) unit.clearPlayers();
    }
    for (const unit of [monster, plant]) {
      // Changes to attributes are dropped only here, so without this call the last frame's would
      // still count as a leftover.
      unit.getData()?.lateUpdate();
      expect([row.bid, marks(unit)]).toEqual([row.bid, clean]);
    }
    // Both units leave before the next row, so that its plant finds the cell empty and nothing
    // carries over.
    assetsMgr.delMonster(monster);
    assetsMgr.delMapRolesByIds(PoolType.TYPE_ROLE_PLAY, [101]);
  }
});

test('a plant cheered by several others shows it once', async () => {
  const battle = await openBattle();
  const plant = addPlant(battle);
  for (const cell of [2, 3]) give(plant, CHEERS, addPlant(battle, { cell, bid: 12601 }));
  battle.step(17);
  // Two casters give two separate buffs, but the look they share is attached once.
  expect(plant._addBuffIds.size).toBe(2);
  expect(plant._buffEffects).toHaveLength(1);
});

test('sleeping monsters stand still, and chilled ones walk more slowly', async () => {
  const battle = await openBattle();
  const giver = giverOf(battle);
  const walkers = [1, 2, 3].map((i) =>
    addMonster(battle, { uid: 5000 + i, pos: 0, attr: { mspd: 10_000 } }),
  ) as [Monster, Monster, Monster];
  const [free, asleep, chilled] = walkers;
  give(asleep, SLEEP, giver);
  give(chilled, CHILL, giver);
  battle.step(1000);
  // All three started at 0 with the same speed, so the pixels can be compared. Chill has to cost
  // between 5 and 20 % of the way.
  const [most, none, less] = walkers.map((walker) => walker.getPixel()) as [number, number, number];
  expect(none).toBeLessThan(10);
  expect(less).toBeLessThan(most * 0.95);
  expect(less).toBeGreaterThan(most * 0.8);
  // By now the nap is over, so the sleeper walks again but stays behind the free one.
  battle.step(2500);
  expect(asleep.getPixel()).toBeGreaterThan(50);
  expect(free.getPixel()).toBeGreaterThan(asleep.getPixel());
});

test('poison deals damage at intervals, stacks, and can be hastened', async () => {
  const battle = await openBattle();
  const giver = addPlant(battle, { attr: { atk_pois_1: 36 } });
  const monster = addMonster(battle, { bid: BIG, hp: 10_000 });
  const lost = () => 10_000 - Number(monster.getHp());
  give(monster, POISON, giver);
  battle.step(600);
  expect(lost()).toBe(36);
  // Two more stacks make three, so the next interval costs 3 × 36 = 108, for a total of 144.
  give(monster, POISON, giver, 2);
  battle.step(500);
  expect(lost()).toBe(36 + 3 * 36);
  // Hastening by 500 ms brings the next 108 at once, although just 34 ms pass: 252 in total.
  monster.immediatelyDoBuff(2, 500);
  battle.step(34);
  expect(lost()).toBe(36 + 2 * 3 * 36);
  // The battle's statistics include it.
  const card = assetsMgr.getMapRole(MapType.MAP_SELF, PoolType.TYPE_ROLE_LEV, 10101);
  expect(card?.getAttkHurtVal()).toBe(String(lost()));
});

test('a caster that has left still counts, with its last values', async () => {
  const battle = await openBattle();
  const giver = addPlant(battle, { attr: { de_hurt: 200_000 } });
  const monster = addMonster(battle, { bid: BOSS });
  give(monster, CRACKED, giver, 2);
  battle.step(17);
  // The caster's 200_000 are 0.2 for each stack, so two stacks lower the value by 0.4.
  expect(monster.getAttrSub(Code.DE_HURT)).toBeCloseTo(-0.4);
  // The plant is taken off the field while its buff still runs, so the buff can no longer read the
  // values from there.
  assetsMgr.delMapRolesByIds(PoolType.TYPE_ROLE_PLAY, [101]);
  battle.step(100);
  expect(monster.getAttrSub(Code.DE_HURT)).toBeCloseTo(-0.4);
});

test('a top hat covers its plant until the flag is cleared', async () => {
  const battle = await openBattle();
  const plant = addPlant(battle);
  const own = plant._rootURL;
  plant.onActionFlag(BUFF_LIGHT_CHANGE_SHAPE);
  give(plant, TOP_HAT, plant);
  battle.step(34);
  expect(plant._rootURL).toBe('fight/model/1023a');
  // Nothing removes the buff itself. Clearing the flag must be enough to bring back the plant's
  // own model.
  plant.offActionFlag(BUFF_LIGHT_CHANGE_SHAPE);
  battle.step(34);
  expect(plant._rootURL).toBe(own);
});

test('a held monster moves on a little before it can be held again, whatever holds it', async () => {
  const STAGGERS = 701;
  const battle = await openBattle();
  const giver = giverOf(battle);
  const monster = addMonster(battle, { hp: 1e9 });
  // Every 250 ms the monster is given one of two holding buffs in turn, and the list notes whether
  // it moved in that time. The 40 entries cover ten seconds.
  const path = Array.from({ length: 40 }, (_, i) => {
    give(monster, i % 2 ? SLEEP : STAGGERS, giver);
    const before = monster.getPixel();
    battle.step(250);
    return monster.getPixel() > before;
  });
  // Half a second of staggering, then two and a half of walking; a nap lasts longer.
  expect(path.slice(0, 12).filter(Boolean).length).toBeGreaterThan(8);
  // Without this, a monster that is never held would pass as well.
  expect(path).toContain(false);
});

test('a buff keeps its look when another with the same look ends', async () => {
  const battle = await openBattle();
  // Finds the frost effects by their animation and returns the cells of the units they follow.
  const cellsInFrost = () =>
    battle.map.effectNode
      .getComponentsInChildren(FightAnimEffect)
      .filter(({ _animName }) => _animName === '12023')
      .map(({ _followRole }) => (_followRole as Unit).getData())
      .map((record) => (record as PlayRoleData).gridId);
  for (const cell of [7, 8]) addPlant(battle, { cell, bid: 12201, skills: [CHILL + 1] });
  battle.step(4000);
  expect(cellsInFrost()).toContain(8);
  // The plant in cell 7 leaves, and the one in cell 8 must keep its frost.
  assetsMgr.delMapRolesByMapType(MapType.MAP_SELF, [107]);
  battle.step(6000);
  expect(cellsInFrost()).toContain(8);
});
