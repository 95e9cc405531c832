import type { AttrVOCodeType as Code } from '../proto/codes';
import type { BuffEnum, BuffType, SkillEnum } from './FightSkillEnum';

/** The `type` in the rows of monsters and summoned objects. Plants on cells count as 3. */
export enum UnitType {
  SMALL = 1,
  /** Swallows the other monsters of its side when it appears. */
  BOSS = 2,
  BIG = 4,
  /** Boss of co-op and of hard adventures. */
  GIANT = 5,
}

/** How a buff marks its unit: a buff row's `effect_type1`. */
export enum BuffMark {
  FROZEN = 1,
  POISONED = 2,
  HELD = 3,
}

/** A ratio in millionths. */
type Ppm = number;
/** An unscaled factor. */
type Factor = number;
/** Pixels along the path. */
type Pixels = number;
type Milliseconds = number;
/** Ids of rows. */
type Skill = number;
type Buff = number;
/** 0 all others, 1 versus, 2 co-op. */
type FightKind = number;
/** Numbers of plants of the same kind on the grid. */
type Counts = readonly number[];
type Types = readonly UnitType[];
type Chain = [code: Code, ...shares: Ppm[]];

/**
 * The arguments of each script in a skill row. Shares refer to the caster's attributes and the
 * target's HP; "behind" means the monsters following the target.
 */
export interface SkillArguments {
  [SkillEnum.SKILL_RANGE]: [code: Code, behind: Pixels, share: Ppm];
  [SkillEnum.SKILL_LINK]: Chain;
  /**
   * For the server: what a plant summons, how often, and with which share of its attack; or the
   * minions of a monster, and how many.
   */
  [SkillEnum.SKILL_CALL]:
    | [call: number, pause: Code, share: Code]
    | [monster: number, count: number];
  [SkillEnum.SKILL_DOUBLE]: UnitType[];
  [SkillEnum.SKILL_RANDOM]: [lowest: Factor, highest: Factor];
  [SkillEnum.SKILL_TRIGGER_SKILL]: [runs: number, instead: Skill];
  /** For the server: how long a summoned object stays. */
  [SkillEnum.SKILL_EXPLODE]: [time: Milliseconds | Code];
  /** For the server: which monsters are blown off the path when a life is lost. */
  [SkillEnum.SKILL_CLEAR]: UnitType[];
  [SkillEnum.SKILL_RECOVERY]: [type: UnitType, share: Ppm][];
  [SkillEnum.SKILL_HP_PER]: [code: Code, share: Ppm];
  [SkillEnum.SKILL_LEV_ATK]: Chain;
  [SkillEnum.SKILL_SP]: [code: Code, share: Ppm];
  [SkillEnum.SKILL_KILL]: [behind: Pixels, types: Types];
  [SkillEnum.SKILL_NUCLEUS]: [code: Code, types: Types, unread: number];
  [SkillEnum.SKILL_LIGHT_SWORD]: [
    chance: Code,
    share: Ppm,
    effect: string,
    ...[type: UnitType, code: Code, share: Ppm][],
  ];
  /** For the server: what happens to the targets. */
  [SkillEnum.SKILL_GROUP_1021]: [trick: 'steal' | 'swap' | 'change'];
  [SkillEnum.SKILL_COMPOSE_CALL]: [level: number, ...weights: number[]][];
  [SkillEnum.SKILL_FLAG_LINK]: [
    counts: Counts,
    hitsPerStep: number,
    code: Code,
    step: Pixels,
    farthest: Pixels,
  ];
  [SkillEnum.SKILL_FLAG_INC]: [
    growth: [periods: [kind: FightKind, hits: number][], ...[code: Code, step: Factor][]],
    code: Code,
    counts: Counts | [counts: Counts, neighbours: Counts],
    behind: readonly Pixels[],
    buff: Buff,
    effect?: string,
    scales?: readonly Factor[],
  ];
  [SkillEnum.SKILL_CLEAR_BUFF_TYPE]: BuffType[];
  [SkillEnum.SKILL_SWAP_POS]: [];
  [SkillEnum.SKILL_COPY_TARGET]: [];
  /** The time is for the server: after it, the plant grows by itself, once for each of its levels. */
  [SkillEnum.SKILL_INC_LEV]: [time: Code];
  [SkillEnum.SKILL_GEAR_WHEEL]: [perNeighbour: Buff, once?: Buff];
  [SkillEnum.SKILL_INC_LEV_COMPOSE]: [];
  [SkillEnum.SKILL_COMPOSE_HURT]: [factor: Factor];
  [SkillEnum.SKILL_PIXEL_HURT]: [from: Pixels, step: Pixels, divisor: number];
  [SkillEnum.SKILL_HP_PER_EXT]: [behind: Pixels, share: Ppm, types: Types];
  [SkillEnum.SKILL_FROZE_S]: [
    marked: Code,
    others: Code,
    marks: readonly BuffMark[],
    effect?: string,
  ];
  [SkillEnum.SKILL_STONE]: [code: Code, behind: Pixels, share: Ppm, chance: Code, buff: Buff];
  [SkillEnum.SKILL_TYPE_BUFF]: [behind: Pixels, damage: number, ...[type: UnitType, buff: Buff][]];
  [SkillEnum.SKILL_IMM_DO_BUFF]: [mark: BuffMark, time: Milliseconds | string, effect?: string];
  [SkillEnum.SKILL_SINGLE_WOLF]: [perCompanion: Buff, most: number];
  [SkillEnum.SKILL_MAX_FIRE]: [base: number, add: number, times: number];
  [SkillEnum.SKILL_X_Y_HURT]: [type: UnitType, above: Ppm, share: Ppm][];
  [SkillEnum.SKILL_CHANGE_RATIO_ATTR]: [code: Code, value: number];
  [SkillEnum.SKILL_LEV_ATK_EXT]: [first: Chain, length: number, then: Chain];
  [SkillEnum.SKILL_OVER_ATTR]: [
    kind: FightKind,
    code: Code,
    value: number,
    hitsPerStep: number,
    most?: number,
  ][];
  [SkillEnum.SKILL_DOUBLE_EXT]: [type: UnitType, more: Factor][];
  [SkillEnum.SKILL_SWAP_POS_EXT]: [];
  [SkillEnum.SKILL_SELF_HP_HURT]: [share: Ppm];
  [SkillEnum.SKILL_BUFF_HURT]: [mark: BuffMark, code: Code];
  [SkillEnum.SKILL_ODD_HURT]: [code: Code, buff: Buff];
  [SkillEnum.SKILL_ATK_COUNT]: [];
  [SkillEnum.SKILL_TYPE_EXT_HURT]: [code: Code, types: Types];
  [SkillEnum.SKILL_AROUND_BUFF]: [counts: Counts, own: Buff, neighbours: Buff];
  [SkillEnum.SKILL_NUCLEUS_EXT]: [behind: Pixels, share: Ppm, types: Types];
  [SkillEnum.SKILL_BUFF]: [buff: Buff];
  [SkillEnum.SKILL_KILL_SELF]: [];
  [SkillEnum.SKILL_FIGHT_TYPE_BUFF]: [kind: FightKind, buff: Buff][];
  [SkillEnum.SKILL_MONSTER_TYPE_BUFF]: [type: UnitType, buff: Buff][];
  [SkillEnum.SKILL_ATTR_HURT]: [code: Code, share: Ppm];
}

/** The arguments of each script in a buff row. Attributes are those of the buff's caster. */
export interface BuffArguments {
  [BuffEnum.BUFF_ATTR_PER]: [code: Code, share: Ppm];
  [BuffEnum.BUFF_ATTR]: [team: 1 | 2, code: Code, share: Ppm][];
  [BuffEnum.BUFF_ATTR_PER_NOT_SAME]: [code: Code, share: Ppm];
  [BuffEnum.BUFF_SET_FIX_SPEED]: [wholePath: Milliseconds];
  [BuffEnum.BUFF_ELEMENT]: [
    period: Code,
    damage: [code: Code, share: Ppm],
    orbit: Pixels,
    unread: number,
    reach: Pixels,
    pause: Milliseconds,
  ];
  [BuffEnum.BUFF_POISONED]: [code: Code, share: Ppm];
  /** For the server: how much energy, and how often. */
  [BuffEnum.BUFF_SP]: [energy: Code, time: Code];
  /** Moves to this position on the path, in ten-thousandths. */
  [BuffEnum.BUFF_FLASH_MOVE]: [place: number];
  [BuffEnum.BUFF_GET_SET_ATTR]: [from: Code, to: Code][];
  [BuffEnum.BUFF_CHANGE_SHAPE]: [
    picture: string,
    unread: number,
    bullet: string | 0,
    born: 0 | 1,
    unread2: number,
  ];
  [BuffEnum.BUFF_STOP_MOVE]: [];
  [BuffEnum.BUFF_STOP_SKILL]: [];
  [BuffEnum.BUFF_DIE_CALL]: [];
  [BuffEnum.BUFF_CHANGE_SKILLS]: [level: number, skills: Skill[]][];
  [BuffEnum.BUFF_IGNORE_ALL]: [];
  [BuffEnum.BUFF_HP_PER]: [type: UnitType, code: Code, share: Ppm][];
  [BuffEnum.BUFF_HP_PER_EXT]: [type: UnitType, share: Ppm][];
  [BuffEnum.BUFF_DIE_CALL_EXT]: [];
  [BuffEnum.BUFF_CHANGE_ATTR_VAL]: [kind: FightKind, code: Code, value: Factor][];
  [BuffEnum.BUFF_TYPE_CHANGE_HP]: [kind: FightKind, ...[type: UnitType, share: Ppm][]][];
}

/** An entry in a row's list of scripts: the id of the script and its arguments. */
export type SkillScript = { [Id in SkillEnum]: [id: Id, args: SkillArguments[Id]] }[SkillEnum];
export type BuffScript = { [Id in BuffEnum]: [id: Id, args: BuffArguments[Id]] }[BuffEnum];
