import { AttrVOCodeType as Code } from '../../src/proto/codes';

/** Whom a plant shoots at: keys of the table of shown attributes. */
const FIRST = 2001;
const RANDOM = 2002;
const STRONGEST = 2003;
const AROUND = 2004;

/** Plant types. */
const ATTACK = 1;
const GUARD = 2;
const SUPPORT = 3;
const MAGIC = 4;

export interface Plant {
  quality: number;
  type: number;
  /** Milliseconds from shot to shot. */
  pace: number;
  /** Share of the usual damage: the others live from their special attribute. */
  power: number;
  target: number;
  /** The special attribute: its code, its value on the first level, what each level adds. */
  special: [code: number, value: number, step: number];
}

const plant = (
  quality: number,
  type: number,
  pace: number,
  power: number,
  target: number,
  ...special: Plant['special']
): Plant => ({ quality, type, pace, power, target, special });

/**
 * All plants. The place in the list, from 1, gives their numbers: plant 1 has the picture 1001, the
 * ids 10101 to 10112 and the texts `plant_name2`.
 */
export const plants: readonly Plant[] = [
  plant(1, ATTACK, 800, 1, FIRST, Code.CRIT, 50000, 5000),
  plant(1, GUARD, 1000, 0.7, AROUND, Code.ATK_THORNS, 30, 8),
  plant(2, ATTACK, 900, 0.9, FIRST, Code.ATK_FIRE, 24, 7),
  plant(1, GUARD, 1200, 0.6, RANDOM, Code.PALSY, 50000, 5000),
  plant(1, SUPPORT, 1100, 0.5, FIRST, Code.ASPD_PER, 60000, 5000),
  plant(2, SUPPORT, 1500, 0.3, RANDOM, Code.SP_POINT, 10, 2),
  plant(3, ATTACK, 1400, 1.2, FIRST, Code.ATK_FIRE, 60, 18),
  plant(3, SUPPORT, 900, 0.7, RANDOM, Code.ATK_PER_COM, 6, 2),
  plant(2, ATTACK, 1300, 1.3, STRONGEST, Code.CRIT_DMG, 200000, 20000),
  plant(1, ATTACK, 500, 0.9, RANDOM, Code.ATK_PER_NUM, 4, 1),
  plant(4, SUPPORT, 1200, 0.5, FIRST, Code.GAIN_SP, 100000, 8000),
  plant(4, MAGIC, 1000, 0.9, STRONGEST, Code.SP_ABSORB, 12, 2),
  plant(1, ATTACK, 700, 1, FIRST, Code.ATK_PER_DIS, 5, 1),
  plant(1, GUARD, 1300, 0.6, FIRST, Code.MOVE_PER, 80000, 6000),
  plant(1, MAGIC, 1600, 1.1, FIRST, Code.ATK_FIRE, 30, 8),
  plant(1, MAGIC, 1800, 0.4, FIRST, Code.CALL_MINE, 800000, 60000),
  plant(1, SUPPORT, 1000, 0.6, RANDOM, Code.GROWUP_TIME, 20000, -800),
  plant(2, ATTACK, 1000, 0.8, FIRST, Code.LINK, 300000, 25000),
  plant(2, ATTACK, 1500, 1.2, FIRST, Code.ATK_PER_DIS, 12, 3),
  plant(2, GUARD, 1100, 0.7, RANDOM, Code.ATK_POIS_1, 25, 7),
  plant(2, GUARD, 1200, 0.6, AROUND, Code.MOVE_PER, 120000, 8000),
  plant(2, SUPPORT, 1100, 0.5, FIRST, Code.ASPD_PER, 90000, 7000),
  plant(2, MAGIC, 800, 0.8, RANDOM, Code.ATK_PER_NUM, 9, 2),
  plant(3, ATTACK, 600, 1, FIRST, Code.CRIT, 150000, 10000),
  plant(3, ATTACK, 1700, 1.4, FIRST, Code.CRIT_DMG, 300000, 25000),
  plant(3, SUPPORT, 1000, 0.6, RANDOM, Code.HURT, 80000, 6000),
  plant(3, GUARD, 1300, 0.7, RANDOM, Code.WIND_TIME, 12000, -500),
  plant(3, MAGIC, 1800, 0.8, FIRST, Code.CALL_ROCK, 1200000, 90000),
  plant(3, GUARD, 1200, 0.6, FIRST, Code.SHIELD_TIME_LAST, 3000, 200),
  plant(3, MAGIC, 700, 0.8, STRONGEST, Code.ATK_THORNS, 70, 18),
  plant(4, GUARD, 1100, 0.8, RANDOM, Code.PALSY, 140000, 9000),
  plant(4, ATTACK, 700, 1.1, FIRST, Code.ATK_PER_NUM, 20, 5),
  plant(4, MAGIC, 1300, 1, AROUND, Code.SAND_TIME_LAST, 4000, 250),
  plant(4, SUPPORT, 1000, 0.5, RANDOM, Code.CRIT, 120000, 10000),
  plant(4, GUARD, 1500, 0.9, FIRST, Code.DE_HURT, 100000, 8000),
  plant(4, ATTACK, 900, 1.2, RANDOM, Code.ATK_PER_COM, 16, 4),
];

export const LEVELS = 12;

/** The id of a plant's level; the first one is also its group. */
export const plantId = (number: number, level = 1) => (100 + number) * 100 + level;
/** The stone with which a plant evolves. */
export const stoneId = (number: number) => 6001 + number;

/** The groups of all plants of a quality. */
export const plantsOf = (quality: number): number[] =>
  plants.flatMap((entry, i) => (entry.quality === quality ? [plantId(i + 1)] : []));
