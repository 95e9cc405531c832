/*
 * Checks the game's rules as plain functions, without a server or a client: prices, drops,
 * attributes, walking, energy and the plans for the waves. Most tests are tables of inputs with
 * results worked out by hand. Where a rule draws at random, a fixed function usually takes the
 * place of the random one, so that the outcome is known.
 */
import { expect, test } from 'vitest';
import { SkillEnum } from '../../src/dataEnum/FightSkillEnum';
import { AttrVO, AttrVOCodeType } from '../../src/proto/ProtoVO';
import { cardAttributes, setPlantAttributes } from '../../src/rules/attributes';
import { type Drop, dropOutcome } from '../../src/rules/drop';
import { bossEnergy, monsterEnergy, plantEnergy, sageEnergy } from '../../src/rules/energy';
import { callPrice, energyPrice } from '../../src/rules/prices';
import { battleAttackAt } from '../../src/rules/strength';
import { bossSize, coopTempo, monsterHp, ordinaryTempo } from '../../src/rules/tempo';
import { walkOn, walkTime } from '../../src/rules/walk';
import { adventurePlan, coopPlan, versusPlan } from '../../src/rules/waves';

// Shares are in millionths, and the price is rounded down and doesn't fall below 0. Three calls at
// 10 make 30, less a quarter 22.5, less 5 gives 17; one call at 10 with 50 off costs 0.
test.each([
  // Step, calls so far, share saved, energy off: price.
  [10, 0, 0, 0, 0],
  [10, 7, 0, 0, 70],
  [10, 1, 250000, 0, 7],
  [10, 1, 900000, 0, 1],
  [10, 3, 250000, 5, 17],
  [10, 1, 0, 50, 0],
])('call %i × %i, less %i ppm and %i: %i', (step, calls, saved, off, price) => {
  expect(callPrice(step, calls, saved, off)).toBe(price);
  // energyPrice takes the product of step and calls, and must agree with callPrice in all rows.
  expect(energyPrice(step * calls, saved, off)).toBe(price);
});

const { SKILL_SWAP_POS, SKILL_COPY_TARGET, SKILL_SWAP_POS_EXT } = SkillEnum;
const { SKILL_INC_LEV, SKILL_INC_LEV_COMPOSE } = SkillEnum;

test.each<[skill: SkillEnum | undefined, ...Drop[]]>([
  // Same kind and level; both at the highest level; other level; other kind; other kind and level.
  [undefined, 'merge', 'none', 'none', 'none', 'none'],
  [SKILL_INC_LEV, 'grow', 'none', 'none', 'grow', 'none'],
  [SKILL_INC_LEV_COMPOSE, 'merge', 'none', 'none', 'merge', 'none'],
  [SKILL_SWAP_POS, 'merge', 'merge', 'none', 'swap', 'refused'],
  [SKILL_COPY_TARGET, 'merge', 'merge', 'none', 'copy', 'refused'],
  [SKILL_SWAP_POS_EXT, 'merge', 'merge', 'swap', 'swap', 'swap'],
])('a plant with drag skill %s', (skill, ...outcomes) => {
  // The dragged plant has bid 1 throughout, and 7 is the highest level. The five drops below
  // follow the order of the columns in the table.
  const drop = (lev: number, targetBid: number, targetLev: number) =>
    dropOutcome({ bid: 1, lev }, { bid: targetBid, lev: targetLev }, skill, 7);
  expect([drop(2, 1, 2), drop(7, 1, 7), drop(2, 1, 3), drop(2, 2, 2), drop(2, 2, 3)]).toEqual(
    outcomes,
  );
});

test('a card has what its page shows, and the rest from its group', () => {
  // Attributes are pairs of code and value: code 1 ends up in atk and code 16 in crit.
  const plant = {
    attr: [
      [1, 20],
      [16, 100000],
      [2100, 2101],
    ] as [number, number][],
    evo_attr: [[1, 25]] as [number, number][],
  };
  const group = { card_attr: { crit: 50000, crit_dmg: 2000000 } };
  // The page's crit of 100000 replaces the group's 50000, and the extra 5000 is added to it:
  // 105000. The evolved card takes its values from evo_attr, which has no crit, so there the
  // group's 50000 counts.
  const card = cardAttributes(plant, group, false, [[16, 5000]]);
  expect([card.atk, card.crit, card.crit_dmg]).toEqual([20, 105000, 2000000]);
  const evolved = cardAttributes(plant, group, true);
  expect([evolved.atk, evolved.crit]).toEqual([25, 50000]);
  // All plants do a quarter more damage.
  const thorny = {
    attr: [
      [1, 20],
      [13, 8],
    ] as [number, number][],
    evo_attr: [],
  };
  // The bonus is worked into the damage values, 20 × 1.25 = 25 and 8 × 1.25 = 10, and hurt itself
  // stays 0, so it can't count a second time.
  const stronger = cardAttributes(thorny, group, false, [[AttrVOCodeType.HURT, 250_000]]);
  expect([stronger.atk, stronger.atk_thorns, stronger.hurt]).toEqual([25, 10, 0]);
});

// Card levels 1 and 2 both add one step of 6, level 3 two and level 5 four. Merging adds a tenth
// of the card's own 100, not of the raised value, for each level above the first: 100 + 4 × 6 + 6
// × 10 = 184 in the last row.
test.each([
  // Card level, merge level: attack of a card with 100, plus 6 per card level and a tenth per
  // merge.
  [1, 1, 106],
  [2, 1, 106],
  [3, 1, 112],
  [1, 3, 126],
  [5, 7, 184],
])('card level %i, merge level %i: attack %i', (lev, mergeLevel, attack) => {
  const card = cardAttributes({ attr: [[1, 100]], evo_attr: [] }, { card_attr: { hp_max: 9 } });
  const plant = new AttrVO();
  setPlantAttributes(plant, { attr: card, lev }, mergeLevel, {
    power_lv_attr: { atk: 6, 1: 6 },
    compose_attr: { atk: 100000, hp_max: 900000 },
  });
  // hp_max is a text, and stays at 9 in all rows although compose_attr has an entry for it.
  expect([plant.atk, plant.hp_max]).toEqual([attack, '9']);
});

test.each([
  // Unslowed time, share slowed: time for the path.
  [26000, 0, 26000],
  [26000, 0.5, 52000],
  [30000, 0.9, 100000],
  [26000, -0.3, 20000],
])('%i ms slowed by %f: %i ms', (time, slowed, expected) => {
  const slowTime = walkTime(time, slowed, 0.3);
  expect(slowTime).toBeCloseTo(expected);
  // Positions run from 0 to 10000. Half of the path's time adds 5000 to the start at 2000; the
  // whole time would lead to 12000, but the walk ends at 10000.
  expect(walkOn(2000, slowTime / 2, slowTime)).toBeCloseTo(7000);
  expect(walkOn(2000, slowTime, slowTime)).toBe(10000);
});

test('monsters grow stronger, and energy with them', () => {
  const minute = (tempo: typeof coopTempo) =>
    [0, 60000, 120000].map((time) => Math.round(monsterHp(tempo, time)));
  expect(minute(ordinaryTempo)).toEqual([85, 730, 3479]);
  expect(minute(coopTempo)).toEqual([420, 943, 1944]);
  expect([1, 2].map((round) => bossSize(ordinaryTempo, round))).toEqual([15, 10.5]);
  // The last two calls differ in the third argument alone: 0.1 is below 0.2 and brings 200, while
  // 0.2 isn't and brings 50.
  expect([
    monsterEnergy(ordinaryTempo, 3),
    monsterEnergy(ordinaryTempo, 1, 2.4),
    bossEnergy(ordinaryTempo, 2),
    plantEnergy(ordinaryTempo, 3, 10, 2),
    sageEnergy(50, 0.2, 0.1),
    sageEnergy(50, 0.2, 0.2),
  ]).toEqual([80, 120, 200, 32, 200, 50]);
});

test('each mode sends its own monsters', () => {
  // Without a value for from, the spread adds nothing, so the property is missing rather than
  // undefined.
  const kind = (bid: number, from?: number) => ({ bid, size: 1, ...(from && { from }) });
  const cast = {
    kinds: [kind(1, 1), kind(2, 1), kind(3), kind(4, 2), kind(5, 3), kind(6, 4), kind(7, 4)],
    bosses: [kind(11), kind(12)],
    giants: [kind(21), kind(22)],
  };
  const bids = (kinds: { bid: number }[]) => kinds.map(({ bid }) => bid).sort();
  // Stands in for Math.random, so the plans choose predictably.
  const first = () => 0;

  const versus = versusPlan(cast, [
    { quality: 1, lev: 1 },
    { quality: 1, lev: 3 },
  ]);
  expect(versus.strength).toBeCloseTo((battleAttackAt(1) + battleAttackAt(3)) / 2);
  expect(bids(versus.kindsOf(1, first))).toEqual([1, 2]);
  expect(versus.kindsOf(9, Math.random)).toHaveLength(4);
  expect(versus.bossOf(1, first)?.bid).toBe(11);

  // Rounds 5, 10 and 15 bring the giants by turns, 21, 22, 21, and round 4 an ordinary boss.
  const coop = coopPlan(cast, []);
  expect([4, 5, 10, 15].map((round) => coop.bossOf(round, first)?.bid)).toEqual([11, 21, 22, 21]);

  // The boss is asked for in the last round of each plan. Level 1 has none even there, and level 5
  // has none in its first round.
  const levels = [1, 5, 10, 20, 40].map((level) => adventurePlan(cast, level));
  expect(levels.map((plan) => plan.bossOf(plan.rounds, first)?.bid)).toEqual([
    undefined,
    12,
    11,
    21,
    22,
  ]);
  expect(levels[1]?.bossOf(1, first)).toBeUndefined();
  expect(bids(levels[0]?.kindsOf(1, first) ?? [])).toEqual([1, 2, 4]);
});
