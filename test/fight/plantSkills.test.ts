/*
 * Grows plants the way a server would send them, lets them act on monsters and reads the effect
 * from lost health, offered buffs and calculated damage. Expectations come from the tables below,
 * by plant number. Monsters get far more health than a test takes away, so they survive and their
 * losses can be added up. Chance is pinned where a result depends on it, through spies on the
 * shared assetsMgr that are removed after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { plantId, plants } from '../../assets/data/plants';
import { SkillScriptPlayType } from '../../src/dataEnum/FightSkillEnum';
import { assetsMgr } from '../../src/fight';
import { MapType } from '../../src/fight/enums';
import { skillLib } from '../../src/fight/skill/skillLib';
import type { Monster, SkillRow, Unit } from '../../src/fight/types';
import { AttrVOCodeType as Code, MatchType } from '../../src/proto/codes';
import { AttrVO } from '../../src/proto/ProtoVO';
import { cardAttributes, setPlantAttributes } from '../../src/rules/attributes';
import { EDataUtil } from '../../src/util/EDataUtil';
import { addMonster, addPlant, BIG, BOSS, SMALL } from './field';
import { type Battle, openBattle } from './openBattle';

const LEVEL = 2;
/**
 * Health must outlast a whole test: damage is measured as the difference from this value.
 */
const HP = 10_000_000;

afterEach(() => {
  vi.restoreAllMocks();
});

/** A plant with the lowest card or a better one, as sent by the server. */
function grow(battle: Battle, number: number, cell: number, cardLevel = 1, lev = LEVEL) {
  // The plant number and the card level together select the row, so a better card is a different
  // bid.
  const bid = plantId(number, cardLevel);
  const row = EDataUtil.getPlantEData(bid);
  const group = EDataUtil.getPlantAttrGroup(Number(row?.group));
  if (!row || !group) throw new Error(`No plant ${number}`);
  const attr = new AttrVO();
  // The card's values count as level 1 and are raised from there to the requested level.
  setPlantAttributes(attr, { attr: cardAttributes(row, group), lev: 1 }, lev, group);
  // The skills are copied into a new array, so the unit doesn't share the one in the table row.
  return addPlant(battle, { cell, bid, lev, attr, skills: [...row.cskill] });
}

/** Records the buffs that units are offered, and lets them take effect. */
function watch(units: readonly Unit[]): Set<number> {
  // A set, because buffs are offered again and again and only their kinds matter.
  const ids = new Set<number>();
  for (const unit of units) {
    const addBuff = unit.addBuff.bind(unit);
    vi.spyOn(unit, 'addBuff').mockImplementation((id, ...more) => {
      ids.add(id);
      addBuff(id, ...more);
    });
  }
  return ids;
}

/** Who is hurt: only the first monster, also those behind it, or whichever the plant picks. */
type Reach = 'first' | 'line' | 'some';
/** Followed by the buffs on monsters, on plants of the same kind, and on a plant next to them. */
type Deeds = [reach: Reach, curses?: number[], own?: number[], beside?: number[]];

/** By plant number. */
const deeds: Record<number, Deeds> = {
  1: ['first'],
  2: ['line', [], [202]],
  3: ['line', [301]],
  4: ['some', [401]],
  5: ['first', [], [502], [502]],
  6: ['some', [], [602]],
  7: ['line', [701]],
  8: ['some'],
  9: ['some'],
  10: ['some', [], [1002]],
  11: ['first', [1101]],
  12: ['some'],
  13: ['first'],
  14: ['first', [1401]],
  15: ['first'],
  16: ['first'],
  17: ['some'],
  18: ['line', [], [1802]],
  19: ['some'],
  20: ['some', [100010]],
  21: ['line', [2101, 2103]],
  22: ['first', [2201], [2202, 2203], [2203]],
  23: ['some'],
  24: ['first'],
  25: ['first'],
  26: ['some', [], [2602], [2602]],
  27: ['some', [2702]],
  28: ['first'],
  29: ['first'],
  30: ['some'],
  31: ['some', [3101]],
  32: ['some'],
  33: ['first'],
  34: ['some', [], [3402], [3402]],
  35: ['first', [3501]],
  36: ['some', [], [3604]],
};

/**
 * Sorts a result by who was hurt. The monsters are in walking order with the boss far behind, so
 * hurting the first and second gives 'line', while hurting the boss, or missing the first, means
 * the plant chose its targets.
 */
function reachOf([first, , , boss]: readonly boolean[], hurt: number): Reach | 'nobody' {
  if (hurt === 0) return 'nobody';
  if (!first || boss) return 'some';
  return hurt === 1 ? 'first' : 'line';
}

test('each plant does what its rows say', async () => {
  const battle = await openBattle();
  const kinds = [
    [SMALL, 5000],
    [BIG, 4700],
    [SMALL, 4400],
    [BOSS, 3000],
  ] as const;
  for (const [number, [reach, ...buffs]] of Object.entries(deeds)) {
    // The same four ids are used for each plant number, which works only because all units are
    // deleted at the end of the round.
    const line = kinds.map(([bid, pos], i) => addMonster(battle, { uid: i + 1, bid, pos, hp: HP }));
    // Two of a kind next to each other, since some buffs are meant for plants of the same kind;
    // the other plant tells whether neighbours get them too.
    const plants = [8, 7].map((cell) => grow(battle, Number(number), cell));
    const other = addPlant(battle, { cell: 13 });
    const given = [line, plants, [other]].map(watch);
    // Whatever can happen does.
    vi.spyOn(assetsMgr, 'randomRange').mockImplementation((min) => min);
    // The maple blows only occasionally.
    battle.step(number === '27' ? 22_000 : 5500);
    const hurt = line.map((monster) => Number(monster.getHp()) < HP);
    // Counts the monsters that were hurt.
    const seen = reachOf(hurt, hurt.filter(Boolean).length);
    // A plant that picks its targets may pick any.
    expect([number, reach === 'some' && seen !== 'nobody' ? reach : seen]).toEqual([number, reach]);
    const ids = given.map((set) => [...set].sort());
    // A list left out of the table means that no buffs are expected. The plant number is included
    // so that a failure names the plant.
    expect([number, ...ids]).toEqual([number, ...[0, 1, 2].map((i) => buffs[i] ?? [])]);
    vi.restoreAllMocks();
    // The monsters, then the plants, whose ids are 100 plus their cell.
    assetsMgr.delMapRolesByMapType(MapType.MAP_SELF, [1, 2, 3, 4, 107, 108, 113]);
  }
});

test('objects circling a plant do no damage during a pause', async () => {
  const battle = await openBattle();
  // One monster at each twentieth of the path, so that some are within reach wherever the objects
  // circle.
  const monsters = Array.from({ length: 20 }, (_, i) =>
    addMonster(battle, { uid: 7000 + i, hp: HP, pos: i * 500 }),
  );
  grow(battle, 2, 11);
  const lives = () => monsters.map((monster) => monster.getHp());
  battle.step(5000);
  assetsMgr.pauseFight(true);
  // Shots may still land.
  battle.step(1000);
  const before = lives();
  // Makes sure the plant did hurt several monsters before; otherwise unchanged health would prove
  // nothing.
  expect(before.filter((hp) => Number(hp) < HP).length).toBeGreaterThan(1);
  battle.step(5000);
  expect(lives()).toEqual(before);
});

/** A crowd standing still, one close behind the other. */
const crowd = (battle: Battle, count: number, bid = SMALL) =>
  Array.from({ length: count }, (_, i) =>
    addMonster(battle, { uid: 9000 + i, bid, hp: HP, pos: 5000 - 150 * i }),
  );
/**
 * Valid only for monsters that were created with HP as their health.
 */
const lostBy = (monsters: readonly Monster[]) => monsters.map((each) => HP - Number(each.getHp()));

/** No hit is critical, except those that always are. */
const withoutLuck = () => vi.spyOn(assetsMgr, 'randomRange').mockImplementation((_, max) => max);

/**
 * Plants whose hits do more than their card's attack, both on their own and after a merge, for
 * reasons given by their cards.
 */
const extras: Record<number, number> = {
  // An odd number.
  1: 1.25,
  // From afar.
  13: 1.06,
  19: 1.06,
  // A bonus for all plants, or for itself.
  15: 1.26,
  26: 1.32,
  // The weak spot it has just created.
  35: 1.19,
};
/** Attributes that are damage of their own. */
const besides: readonly Code[] = [Code.ATK_FIRE, Code.ATK_THORNS, Code.ATK_POIS_1];

// The number is the index plus one, so the order of the plant data matters; only the first special
// attribute is used.
test.each(plants.map(({ special: [code] }, i) => [i + 1, code] as const))(
  'a hit of plant %i does what its card says',
  async (number, special) => {
    const battle = await openBattle();
    const side = assetsMgr.getCharacterData(MapType.MAP_SELF);
    // Sets the combo to a fixed value, so the damage doesn't depend on what the battle began with.
    if (side) side.combo = 1;
    const hurts = crowd(battle, 3).map((monster) => vi.spyOn(monster, 'doPreHurt'));
    const plant = grow(battle, number, 8, 10, 1);
    const told = (code: Code) => Number(plant.getAllSubAttr(code));
    withoutLuck();
    // The spy still runs the real calculation and merely keeps its results.
    const shots = vi.spyOn(skillLib, 'calcNormalHurt');
    battle.step(4000);
    const [shot] = shots.mock.results;
    // Damage in relation to the attack told by the plant. A share of 1.25 is right for plant 1,
    // while plants without an entry in extras must come to 1. If nothing was shot, this is NaN and
    // the check fails.
    const share = Number(shot?.value) / (told(Code.ATK) + told(Code.ATK_PER_COM));
    // Damage is a whole number.
    expect(Math.abs(share - (extras[number] ?? 1)), `damage: ${share}`).toBeLessThan(0.01);
    if (!besides.includes(special)) return;
    // Collected from all three monsters, because this extra damage need not strike the first one.
    const amounts = hurts.flatMap(({ mock }) => mock.calls.map(([amount]) => Number(amount)));
    expect(amounts).toContain(told(special));
  },
);

test('the second of two cherries counts double', async () => {
  const battle = await openBattle();
  const [target] = crowd(battle, 1) as [Monster];
  grow(battle, 15, 8);
  const bangs: number[] = [];
  let before = 0;
  withoutLuck();
  for (let ms = 0; ms < 8000; ms += 50) {
    // Steps are short so that two explosions don't fall into one and get counted as a single large
    // loss.
    battle.step(50);
    const [lost = 0] = lostBy([target]);
    if (lost > before) bangs.push(lost - before);
    before = lost;
  }
  const [first = 0] = bangs;
  expect(bangs.length).toBeGreaterThan(4);
  // Even positions must match the first bang, odd ones twice as much: 1, 2, 1, 2, within 0.05.
  for (const [i, bang] of bangs.entries()) expect(bang / first).toBeCloseTo(1 + (i % 2), 1);
});

test.each([
  ['third', 'pea pod', 10, 3],
  ['fourth', 'cob', 19, 4],
])(
  'each %s shot of a %s is a special one, however fast it shoots',
  async (_, _name, number, turn) => {
    const battle = await openBattle();
    crowd(battle, 2);
    const plant = grow(battle, number, 8, 1, 7);
    const shoot = vi.spyOn(plant, '_doSkillAction');
    battle.step(4000);
    // Other skill actions go through the same method; only rows that fire bullets count as shots.
    const shots = shoot.mock.calls.flatMap(([, { bid, firing_bullets }]) =>
      firing_bullets ? bid : [],
    );
    // More than two full rounds, so the special shot is seen to return: for a turn of 3, at
    // positions 2 and 5.
    expect(shots.length).toBeGreaterThan(2 * turn);
    const usual = shots[0];
    for (const [i, shot] of shots.entries()) {
      expect([i, shot !== usual]).toEqual([i, (i + 1) % turn === 0]);
    }
  },
);

test('two punches in the same frame both count double on a boss', async () => {
  const battle = await openBattle();
  const [boss] = crowd(battle, 1, BOSS) as [Monster];
  withoutLuck();
  const skill = assetsMgr.getSkillData(901) as SkillRow;
  const fists = [8, 7].map((cell) => grow(battle, 9, cell));
  // Without skills the plants don't attack by themselves, and all damage comes from the punches
  // below.
  for (const fist of fists) fist.getData()?.changeSkill([]);
  /** The damage this many of them do with one punch each. */
  const punch = (count: number): number => {
    const [before = 0] = lostBy([boss]);
    for (const caster of fists.slice(0, count)) {
      // The script of the hit runs before the hit itself, and no frame passes between the punches
      // of two plants.
      skillLib.doSkillScript(skill, { caster, targets: [boss], moment: SkillScriptPlayType.HIT });
      boss.playHit(caster, skill);
    }
    battle.step(500);
    return (lostBy([boss])[0] ?? 0) - before;
  };
  const one = punch(1);
  expect(one).toBeGreaterThan(0);
  // If the first punch used up the doubling, the second would do half as much and the sum would be
  // only 1.5 times one.
  expect(punch(2)).toBe(2 * one);
});

test('all members of a weeping crowd wither', async () => {
  const battle = await openBattle();
  const monsters = crowd(battle, 5);
  grow(battle, 21, 8);
  battle.step(5000);
  // Leaves out the first monster and takes the least hurt of the others, so a single one that is
  // spared fails the test. The limit is 50,000 damage.
  expect(Math.min(...lostBy(monsters.slice(1)))).toBeGreaterThan(HP / 200);
});

test('however many monsters a rose has pricked, not all of her thorns are critical', async () => {
  const battle = await openBattle();
  const rose = grow(battle, 24, 8);
  const skill = assetsMgr.getSkillData(2401) as SkillRow;
  const hit = (monster: Monster) => Number(skillLib.calcNormalHurt(rose, monster, skill));
  const [first, ...others] = crowd(battle, 80) as [Monster, ...Monster[]];
  // Fixes the roll, so a change in damage can only come from the rose's own chance.
  const random = vi.spyOn(assetsMgr, 'randomRange').mockReturnValue(0.5);
  const plain = hit(first);
  for (const monster of others) hit(monster);
  // The same roll of 0.5 is now a critical hit, because pricking the other 79 has raised the
  // chance.
  expect(hit(first)).toBeGreaterThan(1.5 * plain);
  random.mockReturnValue(0.8);
  // A roll of 0.8 is still an ordinary hit, so the chance has stopped somewhere between the two.
  expect(hit(first)).toBe(plain);
});

test('only throws make a ninja more likely to finish a monster', async () => {
  const battle = await openBattle();
  const ninja = grow(battle, 30, 8);
  const chance = () => Number(ninja.getAllSubAttr(Code.DEATH));
  // Ten seconds without a target: time alone must not raise the chance.
  battle.step(10_000);
  expect(chance()).toBe(0);
  crowd(battle, 1, BIG);
  battle.step(5000);
  const few = chance();
  expect(few).toBeGreaterThan(0);
  battle.step(5000);
  expect(chance()).toBeGreaterThan(few);
});

test('a sandstorm slows everyone, whatever else is slowing them', async () => {
  const battle = await openBattle();
  const giver = grow(battle, 14, 8);
  const skill = assetsMgr.getSkillData(9004) as SkillRow;
  const [free, caught] = [1, 2].map((uid) =>
    addMonster(battle, { uid, bid: 2025, pos: 1000, hp: HP, attr: { mspd: 48_000 } }),
  ) as [Monster, Monster];
  for (let i = 0; i < 10; i++) {
    // Both get the ordinary slowing in each round, so the sandstorm is the only difference between
    // them.
    for (const monster of [free, caught]) monster.addBuff(1401, skill, giver, 2);
    caught.addBuff(9004, skill, giver);
    battle.step(300);
  }
  // Both began at 1000, a tenth of the path; this part is subtracted to compare only what they
  // walked.
  const start = (free.getMap()?.getTotalPixel() ?? 0) / 10;
  // The sandstorm must cost at least another fifth of the distance, on top of the slowing they
  // share.
  expect(caught.getPixel() - start).toBeLessThan(0.8 * (free.getPixel() - start));
});

test.each([
  ['opponents', MatchType.BATTLE_TYPE_AGAINST],
  ['partners', MatchType.BATTLE_TYPE_COORDINATION],
])(
  'the thorns of %s reach their path from each cell, and do more damage on better cards',
  async (_, type) => {
    const battle = await openBattle({ type });
    // From 0 to 9570 in even steps, so that the whole path is occupied and thorns that reach it
    // anywhere find someone.
    const monsters = Array.from({ length: 30 }, (_, i) =>
      addMonster(battle, { uid: 8000 + i, hp: HP, pos: 330 * i }),
    );
    const hugs = assetsMgr.getSkillData(202) as SkillRow;
    /** The damage of the thorns alone in one round. */
    const prick = (cell: number, cardLevel: number) => {
      const cactus = grow(battle, 2, cell, cardLevel);
      // Leaves only the thorns, without the plant's usual shots.
      cactus.getData()?.changeSkill([202]);
      cactus.doExtSkill(hugs);
      // Losses pile up over all rounds, so each round is measured as a difference.
      const before = lostBy(monsters).reduce((sum, each) => sum + each);
      battle.step(3700);
      const after = lostBy(monsters).reduce((sum, each) => sum + each);
      // Removes the cactus, or it would go on pricking during the next round.
      assetsMgr.delMapRolesByMapType(MapType.MAP_SELF, [100 + cell]);
      return after - before;
    };
    // Every cell is tried, with the cell in the comparison so that a failure tells which one is
    // out of reach.
    for (let cell = 1; cell <= 15; cell++) expect([cell, prick(cell, 1) > 0]).toEqual([cell, true]);
    expect(prick(8, 12)).toBeGreaterThan(2 * prick(8, 1));
  },
);
