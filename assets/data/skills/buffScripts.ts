import { BuffEnum as Id } from '../../../src/dataEnum/FightSkillEnum';
import type { BuffArguments, BuffScript, UnitType } from '../../../src/dataEnum/scriptArguments';
import type { AttrVOCodeType as Code } from '../../../src/proto/codes';
import { KINDS, ratio } from './rows';

/** A script for what a buff does to its unit. Attributes are the giver's; shares are fractions. */

const does = <Script extends Id>(id: Script, ...args: BuffArguments[Script]) =>
  [id, args] as BuffScript;

interface Circle {
  roundIn: Code;
  hurts: Code;
  /** The distance of the orbit, or that of the next path if it is greater. */
  orbit: number;
  reach: number;
  /** How long before a bullet can hurt the same monster again. */
  pause: number;
}

// Attributes.
export const lends = (code: Code, share = 1) => does(Id.BUFF_ATTR_PER, code, ratio(share));
export const lendsOthers = (code: Code, share = 1) =>
  does(Id.BUFF_ATTR_PER_NOT_SAME, code, ratio(share));
/** Converts attributes of the giver into others here. */
export const turns = (...pairs: [from: Code, to: Code][]) => does(Id.BUFF_GET_SET_ATTR, ...pairs);
/** Reduces an attribute by a share, which differs in co-op. */
export const weakens = (code: Code, share: number, coopShare: number) =>
  does(Id.BUFF_ATTR, [1, code, -ratio(share)], [2, code, -ratio(coopShare)]);
/** Changes an attribute by a fixed amount: for ratios such as `HURT`, by a fraction. */
export const changes = (code: Code, value: number) =>
  does(
    Id.BUFF_CHANGE_ATTR_VAL,
    ...KINDS.map<[number, Code, number]>((kind) => [kind, code, value]),
  );

// Health.
export const poisons = (code: Code) => does(Id.BUFF_POISONED, code, ratio(1));
/** Takes a share of the unit's maximum health. */
export const grindsDown = (code: Code, ...types: UnitType[]) =>
  does(Id.BUFF_HP_PER, ...types.map<[UnitType, Code, number]>((type) => [type, code, ratio(1)]));
/** Takes a share of the unit's current health. */
export const wastes = (...rows: [type: UnitType, share: number][]) =>
  does(
    Id.BUFF_HP_PER_EXT,
    ...rows.map<[UnitType, number]>(([type, share]) => [type, ratio(share)]),
  );
export const recovers = (...rows: [type: UnitType, share: number][]) =>
  does(
    Id.BUFF_TYPE_CHANGE_HP,
    ...KINDS.map<[number, ...[UnitType, number][]]>((kind) => [
      kind,
      ...rows.map<[UnitType, number]>(([type, share]) => [type, ratio(share)]),
    ]),
  );

// Movement.
export const stands = () => does(Id.BUFF_STOP_MOVE);
/** Sets the milliseconds for the whole path. */
export const walksIn = (time: number) => does(Id.BUFF_SET_FIX_SPEED, time);
/** The position in ten-thousandths of the path. */
export const goesBackTo = (place: number) => does(Id.BUFF_FLASH_MOVE, place);

// Skills and looks.
export const cantShoot = () => does(Id.BUFF_STOP_SKILL);
/** Different skills at each merge level, from 1 on. */
export const hasSkills = (...levels: { bid: number }[][]) =>
  does(
    Id.BUFF_CHANGE_SKILLS,
    ...levels.map<[number, number[]]>((skills, i) => [i + 1, skills.map(({ bid }) => bid)]),
  );
export const refusesBuffs = () => does(Id.BUFF_IGNORE_ALL);
/** One bullet per merge level circles the unit and hurts every monster it touches. */
export const circles = ({ roundIn, hurts, orbit, reach, pause }: Circle) =>
  does(Id.BUFF_ELEMENT, roundIn, [hurts, ratio(1)], orbit, 0, reach, pause);
export const looksLike = (picture: string) => does(Id.BUFF_CHANGE_SHAPE, picture, 0, 0, 1, 0);

// What the server does.
export const bringsEnergy = (amount: Code, time: Code) => does(Id.BUFF_SP, amount, time);
/** The server is told which units die with this buff. */
export const tellsItsDeath = () => does(Id.BUFF_DIE_CALL);
export const leavesOthers = () => does(Id.BUFF_DIE_CALL_EXT);
