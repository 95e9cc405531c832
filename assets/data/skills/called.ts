import { UnitType } from '../../../src/dataEnum/scriptArguments';
import { AttrVOCodeType as Code } from '../../../src/proto/codes';
import { changes, grindsDown } from './buffScripts';
import {
  curse,
  every,
  itself,
  monstersWithin,
  onDemand,
  type Skill,
  whenMet,
  whoeverComes,
} from './rows';
import { flattens, gives, givesTypes, grinds, hurts, lasts, tears, vanishes } from './skillScripts';

const { SMALL, BIG } = UnitType;

/**
 * Objects that plants call onto the path. The server gives an object its plant's attributes, with
 * the attack multiplied by the share in the plant's skill, and removes it when its time is up.
 */
export interface Called {
  bid: number;
  /** Lands in front of the first monster, or otherwise anywhere on the path. */
  atFirst: boolean;
  blocks: boolean;
  look: string;
  sound: string;
  skills: Skill[];
}

export const mine: Called = {
  bid: 9001,
  atFirst: false,
  blocks: false,
  look: '13001',
  sound: 'mine',
  skills: [
    whenMet(9001, whoeverComes, [hurts(Code.ATK), tears(90, 0.05, SMALL, BIG), lasts(25000)], {
      magic_res: [[0, '14001']],
    }),
    whenMet(9011, itself, [vanishes()]),
  ],
};

/** Flattens the first small monster it meets, and bruises those around it. */
export const coconut: Called = {
  bid: 9002,
  atFirst: true,
  blocks: false,
  look: '13002',
  sound: 'coconut',
  skills: [
    every(9002, 750, monstersWithin(120), [
      hurts(Code.ATK),
      grinds(60, 0.005, SMALL, BIG),
      lasts(3000),
    ]),
    whenMet(9012, whoeverComes, [flattens(0, SMALL)], { cd2: 5000, fcd1: 1 }),
  ],
};

/** Nothing gets past. */
export const shield: Called = {
  bid: 9003,
  atFirst: true,
  blocks: true,
  look: '13003',
  sound: 'shield',
  skills: [onDemand(9003, itself, [lasts(Code.SHIELD_TIME_LAST)])],
};

const inSand = curse(9004, 700, [changes(Code.FROZEN, 0.5)], { look: '12024' });
const sanded = curse(9005, 400, [grindsDown(Code.ATK_NOW_HP, SMALL, BIG)], { once: true });
/** Monsters hardly get ahead, and are worn down. */
export const sandstorm: Called = {
  bid: 9004,
  atFirst: true,
  blocks: false,
  look: '13004',
  sound: 'sand',
  skills: [
    every(9004, 500, monstersWithin(150), [
      givesTypes([SMALL, inSand], [BIG, inSand]),
      gives(sanded),
      lasts(Code.SAND_TIME_LAST),
    ]),
  ],
};

export const called = [mine, coconut, shield, sandstorm];
