import {
  BuffActionType,
  BuffCoverType,
  BuffType,
  SkillPlayType,
  SkillRangeType,
  SkillScriptPlayType,
  SkillTargetType,
} from '../../../src/dataEnum/FightSkillEnum';
import type { BuffMark, BuffScript, SkillScript } from '../../../src/dataEnum/scriptArguments';
import type { Row } from '../../../src/dataEnum/tables';
import { ATTR_RATIO, AttrVOCodeType as Code } from '../../../src/proto/codes';
import { FightTypeResEnum } from '../../../src/rules/battleKinds';

/** Of battles, where rows tell them apart. */
export const KINDS = [FightTypeResEnum.COMMON, FightTypeResEnum.PVP, FightTypeResEnum.PVE];

export type Skill = Row<'SkillEData', 'SkillEData'>;
export type Buff = Row<'SkillEData', 'SkillBuffEData'>;

/** All rows that the functions below have made, by id. */
export const skills: Record<number, Skill> = {};
export const buffs: Record<number, Buff> = {};

function add<T extends { bid: number }>(rows: Record<number, T>, row: T): T {
  if (rows[row.bid]) throw new Error(`Two rows have the id ${row.bid}`);
  rows[row.bid] = row;
  return row;
}

/** The tables hold ratios as whole numbers; here they are written as fractions. */
export const ratio = (fraction: number): number => Math.round(fraction * ATTR_RATIO);

/** Whom a skill aims at. */
export type Aim = Pick<Skill, 'type' | 'target_type' | 'num' | 'radius'>;

const aim = (type: SkillTargetType, target_type: SkillRangeType, num = 1): Aim => ({
  type,
  target_type,
  num,
});
const { SELF_MONSTER, SELF_PLANT } = SkillTargetType;
export const ALL = -1;

export const first = aim(SELF_MONSTER, SkillRangeType.FORWARD);
export const firstOnes = (num: number) => aim(SELF_MONSTER, SkillRangeType.FORWARD, num);
export const random = aim(SELF_MONSTER, SkillRangeType.RANDOM);
export const strongest = aim(SELF_MONSTER, SkillRangeType.HP_MAX);
/** One shot for each; when there are fewer monsters, some get more. */
export const severalShots = (num: number) => aim(SELF_MONSTER, SkillRangeType.RANDOM_FIRST, num);
/** Whoever runs into it. */
export const whoeverComes = aim(SELF_MONSTER, SkillRangeType.NONE);
export const monstersWithin = (radius: number): Aim => ({
  ...aim(SELF_MONSTER, SkillRangeType.SELF_RANGE, ALL),
  radius,
});
export const itself = aim(SELF_PLANT, SkillRangeType.SELF);
export const neighbours = aim(SELF_PLANT, SkillRangeType.SELF_RANGE, ALL);
export const allPlants = aim(SELF_PLANT, SkillRangeType.RANDOM, ALL);
export const somePlants = (num: number) => aim(SELF_PLANT, SkillRangeType.RANDOM, num);

/** What a skill does, and what its row has beyond the usual. */
type Rest = [script?: SkillScript[], more?: Partial<Skill>];

const row = (bid: number, to: Aim, kind: Partial<Skill>, [script = [], more]: Rest): Skill =>
  add(skills, { bid, ...to, ...kind, script, ...more });

/**
 * Shots in the plant's own pace, quicker with each merge, that do its attack. The scripts run where they
 * hit.
 */
export const shoots = (bid: number, at: Aim, ...rest: Rest): Skill => {
  const pace = { cd: Code.ASPD, is_aspd_per: 1, aspd_per: 1 } as const;
  return row(bid, at, { ...pace, firing_bullets: 1, dmg_per: ratio(1) }, rest);
};

/** The scripts run at once, without a shot that hits. */
export const atOnce = { is_bullet: SkillScriptPlayType.INTERVAL };

/**
 * A shot that stands in for another one. Its scripts run when it's fired.
 * @param power share of the plant's attack
 */
export const shotInstead = (bid: number, at: Aim, power: number, ...rest: Rest): Skill =>
  row(bid, at, { ...atOnce, firing_bullets: 1, dmg_per: ratio(power) }, rest);

/** Merging doesn't make it quicker. */
const byItself = { ...atOnce, max_trigger: 1 };

/** What happens by itself every so many milliseconds. */
export const every = (bid: number, time: number, to: Aim, ...rest: Rest): Skill =>
  row(bid, to, { ...byItself, cd2: time }, rest);

/** The same; an attribute tells the time. */
export const everySoOften = (bid: number, time: Code, to: Aim, ...rest: Rest): Skill =>
  row(bid, to, { ...byItself, cd: time }, rest);

/** What happens to so many plants, every so many milliseconds. The server picks them, so all see the same. */
export const byServer = (bid: number, time: number, count: number, ...rest: Rest): Skill => {
  // No client starts it; a time of flight lets them show cast and warning.
  const told = { trigger_type: SkillPlayType.CALL, fly_time2: 1 };
  const plants = aim(SELF_PLANT, SkillRangeType.NONE, count);
  return row(bid, plants, { ...byItself, cd2: time, ...told }, rest);
};

/** What only other rows or the server start. */
export const onDemand = (bid: number, to: Aim, ...rest: Rest): Skill => row(bid, to, atOnce, rest);

/** What each of its shots that hits does besides. */
export const whenItHits = (bid: number, to: Aim, ...rest: Rest): Skill =>
  row(bid, to, { trigger_type: SkillPlayType.HIT, cd2: 0 }, rest);

/** What an object on the path does when a monster runs into it. */
export const whenMet = (bid: number, to: Aim, ...rest: Rest): Skill =>
  row(bid, to, { ...atOnce, trigger_type: SkillPlayType.MEET, cd2: 1 }, rest);

export interface Course {
  /** When the unit has it already: it begins anew (else), stays as it is, or each giver's counts. */
  again?: 'stays' | 'each giver';
  /** It adds up, to so many times its effect. */
  upTo?: number;
  /** Milliseconds from act to act; else it holds all the time. */
  every?: number;
  /** It acts once. */
  once?: true;
  /** The giver's attribute that tells how likely it's taken. */
  chance?: Code;
  marks?: BuffMark;
  /** The effect that plays on the unit as long as it lasts. */
  look?: string;
  more?: Partial<Buff>;
}

const coverType = ({ again, upTo }: Course) => {
  if (again === 'stays') return BuffCoverType.UNIQUE_ID;
  if (again === 'each giver') return BuffCoverType.ACTOR_INDEPENDENCE;
  return upTo ? BuffCoverType.SAME_ID_ADD : BuffCoverType.SAME_ID_RECOVER;
};

const buffOf =
  (effect_type: BuffType) =>
  (bid: number, duration1: number, scripts: BuffScript[], course: Course = {}): Buff => {
    const { upTo, every: interval1 = 0, once, chance, marks, look, more } = course;
    return add(buffs, {
      bid,
      effect_type,
      duration1,
      interval1,
      ...(chance ? { trigger_ratio: chance } : { trigger_ratio1: ATTR_RATIO }),
      cover_type: coverType(course),
      ...(upTo && { upper_limit: upTo }),
      ...(once && { effective_times: 1 }),
      ...(marks && { effect_type1: marks }),
      ...(look && { anime_type: BuffActionType.LOOP, res_bid: [[0, look]] }),
      scripts,
      ...more,
    });
  };

/** Buffs last so many milliseconds; 0 is as long as their unit. */
export const blessing = buffOf(BuffType.ADD);
export const curse = buffOf(BuffType.DE);
export const state = buffOf(BuffType.NONE);
