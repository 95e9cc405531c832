/*
 * Checks skills inside a battle: the damage of a normal hit, bonuses that depend on which plants
 * stand where, and skills announced by the server. Each test gets a new battle, with chance fixed
 * at the middle of its range. Units are placed with addPlant and addMonster; then the test calls
 * skillLib directly or passes a message to battle.receive(), and battle.step() lets waiting work
 * happen. The mode is kept in assetsMgr, which all tests share, so tests that assign dungType set
 * it again before they end.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { monsterId } from '../../assets/data/MonEData';
import { ActionFlagType, SkillEnum, SkillSpecialId } from '../../src/dataEnum/FightSkillEnum';
import { BuffMark, type SkillScript, UnitType } from '../../src/dataEnum/scriptArguments';
import { assetsMgr } from '../../src/fight';
import { MapType } from '../../src/fight/enums';
import type { MapDuoNode } from '../../src/fight/map/MapDuoNode';
import type { PlayRole } from '../../src/fight/roles/PlayRole';
import { skillLib } from '../../src/fight/skill/skillLib';
import type { Monster, SkillRow } from '../../src/fight/types';
import { BossRepressTipNode } from '../../src/fight/ui/BossRepressTipNode';
import { AttrVOCodeType as Code, MatchType } from '../../src/proto/codes';
import { SC10217, SC10223, SC10227 } from '../../src/proto/ProtoMessages';
import type { AttrVO, CAttrVO } from '../../src/proto/ProtoVO';
import { PoolType } from '../../src/util/PoolType';
import { addMonster, addPlant, BIG, BOSS, plantOn, SMALL } from './field';
import { type Battle, openBattle } from './openBattle';

let battle: Battle;
beforeEach(async () => {
  vi.restoreAllMocks();
  battle = await openBattle();
  vi.spyOn(assetsMgr, 'randomRange').mockImplementation((min, max) => (min + max) / 2);
});

/**
 * dmg_per is in millionths, so by default a hit does the full attack, 20 in these tests. Fields in
 * more override the defaults.
 */
const skill = (script: SkillScript[] = [], more: Partial<SkillRow> = {}): SkillRow => ({
  bid: 1,
  dmg_per: 1_000_000,
  script,
  ...more,
});

/**
 * given runs once both units are in place, before the hit. damage is a string where the result is
 * the monster's 64-bit health, as in an instant kill.
 */
interface Case {
  plant?: Partial<AttrVO>;
  monster?: Partial<CAttrVO>;
  bid?: number;
  script?: SkillScript;
  more?: Partial<SkillRow>;
  given?: (plant: PlayRole, monster: Monster) => void;
  damage: number | string;
}

/**
 * With an attack of 20, a share of 0.512 makes 10.24, rounded up to 11; 0.5 more damage against
 * 0.25 less makes 20 x 1.25 = 25. Chances of 0.5 pass the fixed draw, so the critical hit does 40
 * and the instant kill takes the whole 1000.
 */
const cases: Record<string, Case> = {
  'the attack': { damage: 20 },
  'a share of the attack, rounded up': { more: { dmg_per: 512_000 }, damage: 11 },
  'never below 0': { monster: { de_hurt: 2_000_000 }, damage: 0 },
  'more damage, less armour': {
    plant: { hurt: 500_000 },
    monster: { de_hurt: 250_000 },
    damage: 25,
  },
  'a critical hit': { plant: { crit: 500_000 }, damage: 40 },
  "the side's combo": {
    script: [SkillEnum.SKILL_COMPOSE_HURT, [0.5]],
    plant: { atk_per_com: 4 },
    // The combo adds 24 to the 20 of the attack, so the case can't pass if no side is found.
    given: () => {
      const side = assetsMgr.getCharacterData();
      if (side) side.combo = 3;
    },
    damage: 20 + 0.5 * 4 * 3 * 4,
  },
  'a marked monster': {
    script: [SkillEnum.SKILL_BUFF_HURT, [BuffMark.HELD, Code.HURT_ADD]],
    plant: { hurt_add: 500_000 },
    // Two marks at 0.5 each: 20 x (1 + 2 x 0.5) = 40.
    given: (_, monster) => vi.spyOn(monster, 'getSpecialBuffCount').mockReturnValue(2),
    damage: 40,
  },
  'a monster that is unable to move': {
    script: [SkillEnum.SKILL_FROZE_S, [Code.FROZEN_HURT_MAX, Code.FROZEN_HURT_MIN, [1, 3]]],
    plant: { frozen_hurt_max: 3_000_000, frozen_hurt_min: 500_000 },
    // Of the two marks in the script only 3 is present, and one is enough for the higher factor:
    // 20 x 3 = 60. With neither, the next case gets 20 x 0.5 = 10.
    given: (_, monster) =>
      vi.spyOn(monster, 'getSpecialBuffCount').mockImplementation((mark) => (mark === 3 ? 1 : 0)),
    damage: 60,
  },
  'a monster that can move': {
    script: [SkillEnum.SKILL_FROZE_S, [Code.FROZEN_HURT_MAX, Code.FROZEN_HURT_MIN, [1, 3]]],
    plant: { frozen_hurt_max: 3_000_000, frozen_hurt_min: 500_000 },
    damage: 10,
  },
  'more for a type of monster': {
    script: [SkillEnum.SKILL_TYPE_EXT_HURT, [Code.HURT_BOSS, [UnitType.BIG]]],
    plant: { hurt_boss: 4_000_000 },
    bid: BIG,
    damage: 80,
  },
  'a mark that doubles it': {
    script: [SkillEnum.SKILL_DOUBLE, [UnitType.SMALL]],
    given: (_, monster) => monster.onActionFlag(ActionFlagType.USE_SKILL_1004),
    damage: 40,
  },
  'a mark for other types': {
    script: [SkillEnum.SKILL_DOUBLE, [UnitType.BIG]],
    // The type doesn't match, so nothing is doubled, yet the hit still uses up the mark: the test
    // below expects it to be gone.
    given: (_, monster) => monster.onActionFlag(ActionFlagType.USE_SKILL_1004),
    damage: 20,
  },
  'a mark that adds half': {
    script: [SkillEnum.SKILL_DOUBLE_EXT, [[UnitType.BOSS, 0.5]]],
    given: (_, monster) => monster.onActionFlag(ActionFlagType.USE_SKILL_1063),
    bid: BOSS,
    damage: 30,
  },
  'an instant kill': { plant: { death: 500_000 }, more: { is_death: 1 }, damage: '1000' },
  'no instant kill of big monsters': {
    plant: { death: 500_000 },
    more: { is_death: 1 },
    bid: BIG,
    damage: 20,
  },
};

test.each(Object.entries(cases))(
  'the damage of a hit: %s',
  (_, { damage, bid = SMALL, ...values }) => {
    const plant = addPlant(battle, { attr: values.plant });
    const monster = addMonster(battle, { bid, attr: values.monster });
    values.given?.(plant, monster);
    const row = skill(values.script ? [values.script] : [], values.more);
    expect(skillLib.calcNormalHurt(plant, monster, row)).toBe(damage);
    const marks = ActionFlagType.USE_SKILL_1004 | ActionFlagType.USE_SKILL_1063;
    expect(monster.isActionFlagOn(marks)).toBe(0);
  },
);

test('in co-op levels matter, down to a fifth of the damage', () => {
  assetsMgr.dungType = MatchType.BATTLE_TYPE_COORDINATION;
  const hit = (level: number, bid = SMALL) =>
    skillLib.calcNormalHurt(
      addPlant(battle, { bid: 10100 + level }),
      addMonster(battle, { bid, uid: bid }),
      skill(),
    );
  const damage = [hit(1), hit(5), hit(1, monsterId(SMALL, 1))];
  const least = assetsMgr.getRepressRatio(addPlant(battle), 99);
  // The deck's cards match the strength of a boss of the first rounds.
  assetsMgr.bossBid = BOSS;
  // Filled by getRepressInfo, whose return value is only the verdict.
  const ratios: number[] = [];
  const isGood = assetsMgr.getRepressInfo(MapType.MAP_SELF, ratios);
  assetsMgr.bossBid = monsterId(BOSS, 1);
  const isGoodLater = assetsMgr.getRepressInfo();
  // Set before the expectations, so a failed one doesn't leave co-op rules to later tests.
  assetsMgr.dungType = MatchType.BATTLE_TYPE_AGAINST;
  expect([...damage, least]).toEqual([20, 24, 17, 0.2]);
  expect([isGood, ratios, isGoodLater]).toEqual([true, [0, 0, 0, 0, 0], false]);
});

test('in chain battles, all monsters share each hit', () => {
  assetsMgr.dungType = MatchType.BATTLE_TYPE_CHAIN;
  const monsters = [1, 2, 3].map((uid) => addMonster(battle, { uid }));
  // 20 / 3 rounds up to 7. The other monsters lose it inside this call, while the share of the one
  // that was hit is only returned, so its health still reads 1000.
  const damage = skillLib.calcNormalHurt(addPlant(battle), monsters[0] as Monster, skill());
  assetsMgr.dungType = MatchType.BATTLE_TYPE_AGAINST;
  expect([damage, ...monsters.map((monster) => monster.getHp())]).toEqual([
    7,
    '1000',
    '993',
    '993',
  ]);
});

test('64-bit values keep six decimals of a ratio', () => {
  // Called without its object from here on, so it can't rely on this.
  const { ratioValue } = skillLib;
  expect(ratioValue('1000', 0.5)).toBe('500');
  // 2^53 + 1 doesn't fit a number; converting it first would make the result end in 984 instead of
  // 986.
  expect(ratioValue('9007199254740993', 2)).toBe('18014398509481986');
  expect(ratioValue('1000000', 0.57)).toBe('570000');
  expect(ratioValue(7, 1)).toBe(7);
  const plant = addPlant(battle, { attr: { hp_max: '3000' } });
  expect(skillLib.calcAttrFix(plant, Code.HP_MAX, 500_000)).toBe('1500');
});

/** Plants by cell, each with the skill that depends on the others. */
const grow = (skill: number, bid: number, ...cells: number[]) =>
  cells.map((cell) => addPlant(battle, { cell, bid, skills: [skill] }));

const flags = (plants: readonly PlayRole[], flag: ActionFlagType) =>
  plants.map((plant) => (plant.isActionFlagOn(flag) ? 1 : 0));

test('daisies hit harder while their number is odd, however it changes', () => {
  const { BUFF_REFLECT } = ActionFlagType;
  const daisies = grow(101, 10101, 1, 2, 3);
  expect(flags(daisies, BUFF_REFLECT)).toEqual([1, 1, 1]);
  // A plant's id is 100 plus its cell, so this removes the daisy on cell 2. Two are left, an even
  // number, and both lose the flag.
  assetsMgr.delMapRole(MapType.MAP_SELF, PoolType.TYPE_ROLE_PLAY, 102);
  expect(flags([1, 3].map(plantOn), BUFF_REFLECT)).toEqual([0, 0]);
  // A merge turns one of them into another kind.
  addPlant(battle, { cell: 3, bid: 10201 });
  expect(flags([1, 3].map(plantOn), BUFF_REFLECT)).toEqual([1, 0]);
});

/** The buffs given in one round, with their counts, by cell. */
function given(plants: readonly PlayRole[], ids: readonly number[]): Record<number, string[]> {
  // Runs before addBuff is replaced, so that buffs from placing the plants stay out of the result.
  battle.step(17);
  const found: Record<number, string[]> = {};
  for (const plant of plants) {
    const cell = plant.getData()?.gridId ?? 0;
    vi.spyOn(plant, 'addBuff').mockImplementation((id, _skill, _actor, count = 1) => {
      found[cell] ??= [];
      found[cell].push(`${id} x${count}`);
    });
  }
  for (const plant of plants) {
    // Plants without the skill cast nothing but can still receive buffs, as the one on cell 6 does
    // from the mints.
    for (const id of ids) {
      if (plant.getData()?.skills.includes(id)) plant.doExtSkill(id);
    }
  }
  battle.step(17);
  return found;
}

test('grapes that touch work together, in rows and columns', () => {
  const grapes = grow(1802, 11801, 1, 2, 7, 9);
  // Cells 1 and 7 both touch 2 but not each other, and still get the same count, so the whole
  // linked group matters. Cell 9 is not linked to it and gets nothing; without cell 2, nobody
  // does.
  expect(given(grapes, [1802])).toEqual({ 1: ['1802 x2'], 2: ['1802 x2'], 7: ['1802 x2'] });
  expect(flags(grapes, ActionFlagType.USE_SKILL_1030)).toEqual([1, 1, 1, 0]);
  assetsMgr.delMapRole(MapType.MAP_SELF, PoolType.TYPE_ROLE_PLAY, 102);
  expect(given([1, 7, 9].map(plantOn), [1802])).toEqual({});
});

test('peas are stronger next to others of their level', () => {
  const peas = grow(1002, 11001, 1, 5, 15);
  const other = addPlant(battle, { cell: 9, bid: 11001, lev: 2, skills: [1002] });
  const buff = ['1002 x2'];
  // Each of the three counts the two others of its level, even between cells 1 and 15. The pea of
  // level 2 isn't counted and gets nothing.
  expect(given([...peas, other], [1002])).toEqual({ 1: buff, 5: buff, 15: buff });
});

test('up to three mints refresh their neighbours, by the sum of their levels', () => {
  const mints = grow(2202, 12201, 1, 15);
  const beside = addPlant(battle, { cell: 6 });
  // Cell 6 gets 1 + 1 = 2: the level of the mint on cell 15 counts too, although it isn't a
  // neighbour.
  expect(given([...mints, beside], [2202])).toEqual({
    1: ['2202 x1'],
    15: ['2202 x1'],
    6: ['2203 x2'],
  });
  // Four mints are one too many, and the flag is off for all of them, the first two included.
  grow(2202, 12201, 3, 13);
  battle.step(17);
  expect(flags([1, 3, 13, 15].map(plantOn), ActionFlagType.BUFF_REFLECT)).toEqual([0, 0, 0, 0]);
});

test('two magicians put on their hats', () => {
  const { BUFF_LIGHT_CHANGE_SHAPE } = ActionFlagType;
  const [first] = grow(2301, 12301, 1) as [PlayRole];
  expect(flags([first], BUFF_LIGHT_CHANGE_SHAPE)).toEqual([0]);
  const [second] = grow(2301, 12301, 12) as [PlayRole];
  expect(flags([first, second], BUFF_LIGHT_CHANGE_SHAPE)).toEqual([1, 1]);
});

test('a single pepper of the highest level sets everyone on fire', () => {
  const monster = addMonster(battle, { hp: 100_000 });
  const [pepper] = grow(301, 10301, 1, 2) as [PlayRole, PlayRole];
  // _preHurt adds up over the calls and falls as damage grows, so each call compares it with its
  // earlier value.
  const hit = () => {
    const before = Number(monster._preHurt);
    skillLib.runSkillScript(skill(), SkillEnum.SKILL_MAX_FIRE, pepper, [0, 0, 60], [monster]);
    return before - Number(monster._preHurt);
  };
  expect(hit()).toBe(0);
  addPlant(battle, { cell: 3, bid: 10301, lev: 7, skills: [301] });
  // The levels of the three peppers add up to 1 + 1 + 7 = 9, and the numbers from 1 to 9 to 45, so
  // the damage is 60 x 45 = 2700.
  expect(hit()).toBe(60 * ((9 * 10) / 2));
});

test('drag skills are found through the row that contains them', () => {
  // The result is the kind of script in the row, not the row's id; 101 has no drag script and
  // gives null.
  const drag = (id: number) => skillLib.checkSpecialSkill(addPlant(battle, { skills: [id] }));
  expect([101, 2301, 2701, 1701, 3401, 3001].map(drag)).toEqual([
    null,
    SkillEnum.SKILL_COPY_TARGET,
    SkillEnum.SKILL_SWAP_POS,
    SkillEnum.SKILL_INC_LEV,
    SkillEnum.SKILL_INC_LEV_COMPOSE,
    SkillEnum.SKILL_SWAP_POS_EXT,
  ]);
});

/** The effects playing, by id, with the positions where they were requested. */
function effects(): unknown[] {
  const shown: unknown[] = [];
  // Kept from before the spy goes in; looked up inside the mock, it would be the mock itself and
  // recurse without end.
  const play = assetsMgr.playAnimationOnce;
  vi.spyOn(assetsMgr, 'playAnimationOnce').mockImplementation((at, effect, ...more) => {
    shown.push(effect);
    return play(at, effect, ...more);
  });
  // Callers get the array itself, which keeps filling, so they empty it in place between checks.
  return shown;
}

test('a trick by the server is shown where the server says, and chooses no targets here', () => {
  const boss = addMonster(battle, { uid: 9, bid: BOSS });
  const plants = grow(101, 10101, 1, 2);
  battle.step(17);
  const pops = plants.map((plant) => vi.spyOn(plant, 'doBornAnim'));
  const shown = effects();
  const aims = [1, 2].map((cell) => ({ tid: 100 + cell, grid_id: cell, realm: 1 }));
  battle.receive(SC10223.of({ user_tid: 9, skill_bid: 6114, tars: aims }));
  expect(shown).toEqual(['15001', '15004', '15004']);
  battle.step(17);
  expect(pops.map((pop) => pop.mock.calls.length)).toEqual([0, 0]);
  // With the caster removed, the same message must show nothing.
  boss.deleteSelf(0);
  shown.length = 0;
  battle.receive(SC10223.of({ user_tid: 9, skill_bid: 6114, tars: aims }));
  expect(shown).toEqual([]);
});

test('a skill cast by the server acts on the targets it names, or else on those its caster finds', () => {
  const monster = addMonster(battle, { uid: 9, hp: 1000 });
  const plants = grow(101, 10101, 1, 2, 3);
  battle.step(17);
  // The real addBuff still runs, and the counts go on over the whole test, so the last totals
  // include the first cast.
  const stuns = plants.map((plant) => vi.spyOn(plant, 'addBuff'));
  // However many times one is named.
  const tars = [101, 103, 101].map((tid) => ({ tid, grid_id: 0, realm: 1 }));
  battle.receive(SC10223.of({ user_tid: 9, skill_bid: 6102, tars }));
  expect(stuns.map(({ mock }) => mock.calls.length)).toEqual([1, 0, 1]);
  const addBuff = vi.spyOn(monster, 'addBuff');
  battle.receive(SC10223.of({ user_tid: 101, skill_bid: 1401, tars: [] }));
  expect(addBuff.mock.calls.map(([id]) => id)).toEqual([1401]);
  // On another client it may not be dead yet.
  monster.changeHP(1000, null, null);
  // A caster that is already dead here still acts, which takes both counts from 1 to 2.
  battle.receive(SC10223.of({ user_tid: 9, skill_bid: 6102, tars }));
  expect(stuns.map(({ mock }) => mock.calls.length)).toEqual([2, 0, 2]);
});

test('twins provided by the server are lit up, and only their own player gets the message', () => {
  grow(101, 10101, 1, 2);
  battle.step(17);
  const shown = effects();
  const { node } = (battle.map as MapDuoNode).helpNote;
  // Returns how many plants this message alone lit up, and the scale of the note: 1 when shown, 0
  // when hidden. splice(0) empties the list for the next call.
  const bring = (tars: SC10223['tars']) => {
    battle.receive(SC10223.of({ user_tid: 0, skill_bid: SkillSpecialId.SKILL_TWINS, tars }));
    battle.step(500);
    return [shown.splice(0).filter((effect) => effect === '20015').length, node.scaleX];
  };
  expect(bring([1, 2].map((cell) => ({ tid: 0, grid_id: cell, realm: 2 })))).toEqual([2, 0]);
  const own = [101, 102].map((tid) => ({ tid, grid_id: 0, realm: 1 }));
  expect(bring(own)).toEqual([2, 1]);
  battle.step(2500);
  expect(node.scaleX).toBe(0);
  // A banner uses the same place and takes precedence.
  battle.map.showTips('Boss!');
  battle.step(17);
  // The note is held back, not dropped: it appears once the banner has had its time.
  expect(bring(own)).toEqual([2, 0]);
  battle.step(3500);
  expect(node.scaleX).toBe(1);
});

test('a skill from cell to cell is only shown', () => {
  const shown = effects();
  // With no tid and no plants placed, the two cells alone decide where the effect goes.
  const tars = [{ tid: 0, grid_id: 3, realm: 1 }];
  battle.receive(SC10227.of({ user_tid: 0, grid_id: 1, realm: 1, skill_bid: 2702, tars }));
  expect(shown).toEqual(['14007']);
});

test('the co-op map shows whether the cards are a match for the boss', async () => {
  // A second battle beside the one from beforeEach, so this test has to close it itself.
  const team = await openBattle({ type: MatchType.BATTLE_TYPE_COORDINATION });
  const tip = team.map.node.getComponentsInChildren(BossRepressTipNode)[0]?.node;
  const arrows = (bid: number) => {
    team.receive(SC10217.of({ type: 1, bid, round: 1 }));
    // The first child is active for a match and the second otherwise. If the tip isn't found, the
    // result is undefined and the expectation fails.
    return tip?.children.map(({ active }) => active);
  };
  expect([arrows(BOSS), arrows(monsterId(BOSS, 1))]).toEqual([
    [true, false],
    [false, true],
  ]);
  team.close();
});

test("a skill that finds no target doesn't count as used", () => {
  const side = assetsMgr.getCharacterData(MapType.MAP_SELF);
  if (!side) throw new Error('There is no side');
  // The caster is the side itself here, not a unit on the map.
  expect(skillLib.doSkillData(skill([[SkillEnum.SKILL_BUFF, [1]]]), [], side)).toBe(false);
});
