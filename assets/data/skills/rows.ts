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

/** The kinds of battles that rows distinguish. */
export const KINDS = [FightTypeResEnum.COMMON, FightTypeResEnum.PVP, FightTypeResEnum.PVE];

export type Skill = Row<'SkillEData', 'SkillEData'>;
export type Buff = Row<'SkillEData', 'SkillBuffEData'>;

/** All rows created by the functions below, by id. */
export const skills: Record<number, Skill> = {};
export const buffs: Record<number, Buff> = {};

function add<T extends { bid: number }>(rows: Record<number, T>, row: T): T {
  if (rows[row.bid]) throw new Error(`Two rows have the id ${row.bid}`);
  rows[row.bid] = row;
  return row;
}

/** The tables store ratios as whole numbers; here they are written as fractions. */
export const ratio = (fraction: number): number => Math.round(fraction * ATTR_RATIO);

/** The targets of a skill. */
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
/** One shot per target; with fewer monsters, some get more. */
export const severalShots = (num: number) => aim(SELF_MONSTER, SkillRangeType.RANDOM_FIRST, num);
/** Any monster that runs into it. */
export const whoeverComes = aim(SELF_MONSTER, SkillRangeType.NONE);
export const monstersWithin = (radius: number): Aim => ({
  ...aim(SELF_MONSTER, SkillRangeType.SELF_RANGE, ALL),
  radius,
});
export const itself = aim(SELF_PLANT, SkillRangeType.SELF);
export const neighbours = aim(SELF_PLANT, SkillRangeType.SELF_RANGE, ALL);
export const allPlants = aim(SELF_PLANT, SkillRangeType.RANDOM, ALL);
export const somePlants = (num: number) => aim(SELF_PLANT, SkillRangeType.RANDOM, num);

/** The scripts of a skill, and what differs from the usual row. */
type Rest = [script?: SkillScript[], more?: Partial<Skill>];

const row = (bid: number, to: Aim, kind: Partial<Skill>, [script = [], more]: Rest): Skill =>
  add(skills, { bid, ...to, ...kind, script, ...more });

/**
 * Shots at the plant's own pace, faster with each merge, that do its attack damage. The scripts run
 * on impact.
 */
export const shoots = (bid: number, at: Aim, ...rest: Rest): Skill => {
  const pace = { cd: Code.ASPD, is_aspd_per: 1, aspd_per: 1 } as const;
  return row(bid, at, { ...pace, firing_bullets: 1, dmg_per: ratio(1) }, rest);
};

/** The scripts run at once, without waiting for a shot to hit. */
export const atOnce = { is_bullet: SkillScriptPlayType.INTERVAL };

/**
 * Replaces a normal shot. Its scripts run when it is fired.
 * @param power share of the plant's attack
 */
export const shotInstead = (bid: number, at: Aim, power: number, ...rest: Rest): Skill =>
  row(bid, at, { ...atOnce, firing_bullets: 1, dmg_per: ratio(power) }, rest);

/** Merging doesn't make it faster. */
const byItself = { ...atOnce, max_trigger: 1 };

/** Repeats every `time` milliseconds. */
export const every = (bid: number, time: number, to: Aim, ...rest: Rest): Skill =>
  row(bid, to, { ...byItself, cd2: time }, rest);

/** The same, with the interval given by an attribute. */
export const everySoOften = (bid: number, time: Code, to: Aim, ...rest: Rest): Skill =>
  row(bid, to, { ...byItself, cd: time }, rest);

/**
 * Affects this many plants every `time` milliseconds. The server selects them, so that everybody
 * sees the same.
 */
export const byServer = (bid: number, time: number, count: number, ...rest: Rest): Skill => {
  // No client triggers it; the flight time lets clients show the cast and the warning.
  const told = { trigger_type: SkillPlayType.CALL, fly_time2: 1 };
  const plants = aim(SELF_PLANT, SkillRangeType.NONE, count);
  return row(bid, plants, { ...byItself, cd2: time, ...told }, rest);
};

/** Triggered only by other rows or by the server. */
export const onDemand = (bid: number, to: Aim, ...rest: Rest): Skill => row(bid, to, atOnce, rest);

/** An additional effect of each shot that hits. */
export const whenItHits = (bid: number, to: Aim, ...rest: Rest): Skill =>
  row(bid, to, { trigger_type: SkillPlayType.HIT, cd2: 0 }, rest);

/** The effect of an object on the path when a monster runs into it. */
export const whenMet = (bid: number, to: Aim, ...rest: Rest): Skill =>
  row(bid, to, { ...atOnce, trigger_type: SkillPlayType.MEET, cd2: 1 }, rest);

export interface Course {
  /**
   * What happens if the unit already has the buff: by default it restarts; it can also stay as it
   * is, or count once per giver.
   */
  again?: 'stays' | 'each giver';
  /** It stacks, up to this many times its effect. */
  upTo?: number;
  /** Milliseconds between its effects; otherwise it applies all the time. */
  every?: number;
  /** It takes effect once. */
  once?: true;
  /** The giver's attribute with the chance that it applies. */
  chance?: Code;
  marks?: BuffMark;
  /** The effect that plays on the unit while the buff lasts. */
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

/** `time` is in milliseconds; with 0, the buff lasts as long as its unit. */
export const blessing = buffOf(BuffType.ADD);
export const curse = buffOf(BuffType.DE);
export const state = buffOf(BuffType.NONE);
