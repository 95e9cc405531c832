import { type BuffType, SkillEnum as Id } from '../../../src/dataEnum/FightSkillEnum';
import type {
  BuffMark,
  SkillArguments,
  SkillScript,
  UnitType,
} from '../../../src/dataEnum/scriptArguments';
import { AttrVOCodeType as Code } from '../../../src/proto/codes';
import { FightTypeResEnum } from '../../../src/rules/battleKinds';
import { type Buff, KINDS, ratio, type Skill } from './rows';

/** A script for what a skill does. Shares and chances are fractions; distances are in pixels. */

const does = <Script extends Id>(id: Script, ...args: SkillArguments[Script]) =>
  [id, args] as SkillScript;

type ByType = [type: UnitType, share: number][];
const ratios = (rows: ByType): ByType => rows.map(([type, share]) => [type, ratio(share)]);

// Damage and healing.
export const hurts = (code: Code) => does(Id.SKILL_ATTR_HURT, code, ratio(1));
/** Damage: the attribute × the target's health. */
export const hurtsByHealth = (code: Code) => does(Id.SKILL_HP_PER, code, ratio(1));
/** Damage: the attribute × the energy of the side. */
export const hurtsByEnergy = (code: Code, share: number) => does(Id.SKILL_SP, code, ratio(share));
/** Damage that depends on the plant's merge level. */
export const hurtsMore = (code: Code, ...types: UnitType[]) =>
  does(Id.SKILL_NUCLEUS, code, types, 0);
/** Only for targets with more than this share of their health. */
export const shakes = (above: number, share: number, ...types: UnitType[]) =>
  does(
    Id.SKILL_X_Y_HURT,
    ...types.map<[UnitType, number, number]>((type) => [type, ratio(above), ratio(share)]),
  );
export const heals = (...rows: ByType) => does(Id.SKILL_RECOVERY, ...ratios(rows));
/** A share of its own health hits the others. */
export const bursts = (share: number) => does(Id.SKILL_SELF_HP_HURT, ratio(share));
interface Strike {
  /** The attribute with the chance, and how much of it applies. */
  chance: readonly [code: Code, share: number];
  takes: Code;
  effect: string;
}
/** With luck, takes a share of the targets' health: the attribute times a factor for their type. */
export const strikesLucky = ({ chance: [code, share], takes, effect }: Strike, ...rows: ByType) =>
  does(
    Id.SKILL_LIGHT_SWORD,
    code,
    ratio(share),
    effect,
    ...ratios(rows).map<[UnitType, Code, number]>(([type, times]) => [type, takes, times]),
  );

// Damage of the targets and of those behind them.
export const hurtsBehind = (code: Code, reach: number, share = 1) =>
  does(Id.SKILL_RANGE, code, reach, ratio(share));
export const flattens = (reach: number, ...types: UnitType[]) => does(Id.SKILL_KILL, reach, types);
export const tears = (reach: number, share: number, ...types: UnitType[]) =>
  does(Id.SKILL_HP_PER_EXT, reach, ratio(share), types);
/** The same, with twice the plant's merge level as a factor. */
export const grinds = (reach: number, share: number, ...types: UnitType[]) =>
  does(Id.SKILL_NUCLEUS_EXT, reach, ratio(share), types);
export const blasts = (code: Code, reach: number, chance: Code, buff: Buff) =>
  does(Id.SKILL_STONE, code, reach, ratio(1), chance, buff.bid);
export const floods = (reach: number, ...rows: [type: UnitType, buff: Buff][]) =>
  does(
    Id.SKILL_TYPE_BUFF,
    reach,
    0,
    ...rows.map<[UnitType, number]>(([type, { bid }]) => [type, bid]),
  );

// Chains from monster to monster: a share for each.
type Chain = [code: Code, ...shares: number[]];
/** A share of 0 would count as the whole, so it becomes a millionth. */
const chain = ([code, ...shares]: Chain): Chain => [
  code,
  ...shares.map((share) => ratio(share) || 1),
];
export const jumps = (...links: Chain) => does(Id.SKILL_LINK, ...chain(links));
/** Jumps as many times as the plant's merge level. */
export const jumpsFar = (...links: Chain) => does(Id.SKILL_LEV_ATK, ...chain(links));
/** Jumps as many times as the merge level, then this many more. */
export const jumpsOn = (links: Chain, more: number, then: Chain) =>
  does(Id.SKILL_LEV_ATK_EXT, chain(links), more, chain(then));

// What the next hit on the target does.
export const doubles = (...types: UnitType[]) => does(Id.SKILL_DOUBLE, ...types);
export const adds = (share: number, ...types: UnitType[]) =>
  does(Id.SKILL_DOUBLE_EXT, ...types.map<[UnitType, number]>((type) => [type, share]));
export const triesItsLuck = (lowest: number, highest: number) =>
  does(Id.SKILL_RANDOM, lowest, highest);

// What counts for the shot's own damage.
/** The first combo adds the attribute, the second twice as much again, and so on. */
export const harderByCombo = () => does(Id.SKILL_COMPOSE_HURT, 0.5);
export const harderFromAfar = () => does(Id.SKILL_PIXEL_HURT, 150, 60, 500);
/**
 * Multiplies the damage by one attribute for targets with a mark, which is shown, and by another
 * for the rest.
 */
export const crushes = (effect: string, marked: Code, others: Code, ...marks: BuffMark[]) =>
  does(Id.SKILL_FROZE_S, marked, others, marks, effect);
export const harderOnMarked = (mark: BuffMark, code: Code) => does(Id.SKILL_BUFF_HURT, mark, code);
export const harderOn = (code: Code, ...types: UnitType[]) =>
  does(Id.SKILL_TYPE_EXT_HURT, code, types);
/** Each monster hit by its side adds to an attribute, up to a limit; in co-op, every other one. */
export const growsByVictims = (code: Code, share: number, most: number) =>
  does(
    Id.SKILL_OVER_ATTR,
    ...KINDS.map<[number, Code, number, number, number]>((kind) => [
      kind,
      code,
      ratio(share),
      kind === FightTypeResEnum.PVE ? 2 : 1,
      ratio(most),
    ]),
  );

// Buffs.
export const gives = ({ bid }: Buff) => does(Id.SKILL_BUFF, bid);
export const givesInModes = (others: Buff, coop: Buff) =>
  does(Id.SKILL_FIGHT_TYPE_BUFF, [0, others.bid], [1, others.bid], [2, coop.bid]);
export const givesTypes = (...rows: [type: UnitType, buff: Buff][]) =>
  does(
    Id.SKILL_MONSTER_TYPE_BUFF,
    ...rows.map<[UnitType, number]>(([type, { bid }]) => [type, bid]),
  );
export const shakesOff = (...types: BuffType[]) => does(Id.SKILL_CLEAR_BUFF_TYPE, ...types);
/** Triggers buffs with this mark early. */
export const hastens = (mark: BuffMark, time: number) => does(Id.SKILL_IMM_DO_BUFF, mark, time);
/** Adds to an attribute until it is used up. */
export const readies = (code: Code, share: number) =>
  does(Id.SKILL_CHANGE_RATIO_ATTR, code, ratio(share));

// By the plants of its kind on the grid.
export const alone = (counts: number[], own: Buff, neighbours: Buff) =>
  does(Id.SKILL_AROUND_BUFF, counts, own.bid, neighbours.bid);
export const oddOnes = (code: Code, buff: Buff) => does(Id.SKILL_ODD_HURT, code, buff.bid);
export const perTwin = (buff: Buff, most: number) => does(Id.SKILL_SINGLE_WOLF, buff.bid, most);
export const perNeighbour = (buff: Buff) => does(Id.SKILL_GEAR_WHEEL, buff.bid);
/** Once one of them reaches the highest level, the levels of all of them count. */
export const allOnFire = (times: number) => does(Id.SKILL_MAX_FIRE, 0, 0, times);

interface Spread {
  /** The numbers of its kind on the grid that trigger it. */
  plants: number[];
  /** How many of their hits on the same monster extend the reach by a step and raise the damage. */
  hits: number;
  step: number;
  farthest: number;
  hurts: Code;
}
export const spreadsByHits = ({ plants, hits, hurts, step, farthest }: Spread) =>
  does(Id.SKILL_FLAG_LINK, plants, hits, hurts, step, farthest);

interface Show {
  /** How many hits on the same monster add a share to its attack. */
  hits: number;
  adds: number;
  hurts: Code;
  /** How far behind the target two of its kind reach, then three, and so on. */
  reach: number[];
  /** The buff that they get then. */
  wears: Buff;
}
export const showsOff = ({ hits, adds, hurts, reach, wears }: Show) =>
  does(
    Id.SKILL_FLAG_INC,
    [KINDS.map((kind): [number, number] => [kind, hits]), [Code.ATK, adds]],
    hurts,
    reach.map((_, i) => i + 2),
    reach,
    wears.bid,
  );

// What dragging the plant does, besides merging.
export const tradesPlaces = () => does(Id.SKILL_SWAP_POS);
export const goesAnywhere = () => does(Id.SKILL_SWAP_POS_EXT);
export const copies = () => does(Id.SKILL_COPY_TARGET);
export const lifts = (growsUpIn: Code) => does(Id.SKILL_INC_LEV, growsUpIn);
export const mergesWithAll = () => does(Id.SKILL_INC_LEV_COMPOSE);

// Others.
/** Replaces one shot in this many by another. */
export const eachTime = (shots: number, { bid }: Skill) =>
  does(Id.SKILL_TRIGGER_SKILL, shots - 1, bid);
export const countsShots = () => does(Id.SKILL_ATK_COUNT);
export const vanishes = () => does(Id.SKILL_KILL_SELF);

// What the server does; the client only shows it.
export const calls = (object: number, pause: Code, power: Code) =>
  does(Id.SKILL_CALL, object, pause, power);
export const sendsFor = (monster: number, count: number) => does(Id.SKILL_CALL, monster, count);
export const callsAtMerge = (...levels: number[]) =>
  does(Id.SKILL_COMPOSE_CALL, ...levels.map((level): [number, number] => [level, 1]));
export const lasts = (time: number) => does(Id.SKILL_EXPLODE, time);
export const tricks = (trick: SkillArguments[Id.SKILL_GROUP_1021][0]) =>
  does(Id.SKILL_GROUP_1021, trick);
