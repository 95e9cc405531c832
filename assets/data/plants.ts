import { AttrVO, AttrVOCodeType as Code } from '../../src/proto/ProtoVO';
import { ratio } from './skills/rows';

const [COMMON, RARE, EPIC, LEGENDARY] = [1, 2, 3, 4] as const;
/** Plant types. */
const [ATTACK, GUARD, SUPPORT, MAGIC] = [1, 2, 3, 4] as const;

/** By their codes. */
export type Attributes = Record<number, number>;

interface Traits {
  /** Attributes not shown on the plant's page. */
  more: Attributes;
  /** What each merge adds to attributes other than damage, as a share of the card's value. */
  grows: Attributes;
}

/** In the form used by the tables: ratios are whole numbers. */
export interface Plant extends Traits {
  quality: number;
  type: number;
  /** Milliseconds between shots. */
  pace: number;
  /** The share of the usual damage that its shots do. Low ones rely on the special attribute. */
  power: number;
  /** The sound of its shots. */
  sound: string;
  /** The special attribute: its code, its value at the first level, and the increase per level. */
  special: readonly [code: Code, value: number, step: number];
}

const stored = (code: Code, value: number) => (AttrVO.isPermillage(code) ? ratio(value) : value);

const mapped = (attributes: Attributes, store: typeof stored): Attributes =>
  Object.fromEntries(
    Object.entries(attributes).map(([code, value]) => [code, store(Number(code), value)]),
  );

/** Ratios are written as fractions. */
const plant = (
  quality: number,
  type: number,
  pace: number,
  power: number,
  sound: string,
  [code, value, step]: Plant['special'],
  { more = {}, grows = {} }: Partial<Traits> = {},
): Plant => ({
  ...{ quality, type, pace, power, sound },
  special: [code, stored(code, value), stored(code, step)],
  more: mapped(more, stored),
  grows: mapped(grows, (_code, share) => ratio(share)),
});

/**
 * All plants. Their numbers are the positions in this list, from 1 on: plant 1 has the picture
 * 1001, the ids 10101 to 10112, the texts `plant_name2` and the skills from 101 on.
 */
export const plants: readonly Plant[] = [
  // 1 Bouncy Daisy
  plant(COMMON, ATTACK, 800, 1.2, 'shotPetal', [Code.CRIT, 0.1, 0.005], {
    more: { [Code.HURT_ODD]: 0.25 },
    grows: { [Code.CRIT]: 0.5 },
  }),
  // 2 Huggy Cactus
  plant(COMMON, GUARD, 1000, 0.9, 'shotDart', [Code.ATK_THORNS, 36, 14], {
    more: { [Code.TURN_SPEED]: 3600 },
  }),
  // 3 Hotshot Pepper
  plant(RARE, ATTACK, 900, 0.95, 'shotFire', [Code.ATK_FIRE, 24, 7]),
  // 4 Snoozeshroom
  plant(COMMON, GUARD, 1200, 0.6, 'shotSpore', [Code.PALSY, 0.037, 0.0038]),
  // 5 Tulip Bell
  plant(COMMON, SUPPORT, 1100, 0.5, 'shotBell', [Code.ASPD_PER_GAIN, 0.072, 0.006], {
    grows: { [Code.ASPD_PER_GAIN]: 0.4 },
  }),
  // 6 Sunny
  plant(RARE, SUPPORT, 1500, 0.6, 'shotMagic', [Code.SP_POINT, 10, 2], {
    more: { [Code.SP_TIME]: 6500 },
  }),
  // 7 Pineapple Bomber
  plant(EPIC, ATTACK, 1400, 1, 'shotHeavy', [Code.ATK_FIRE, 8, 2.3], {
    more: { [Code.PALSY]: 0.08 },
  }),
  // 8 Hibiscus Dancer
  plant(EPIC, ATTACK, 900, 1.08, 'shotPetal', [Code.ATK_PER_COM, 8.6, 2.9]),
  // 9 Aubergine Ace
  plant(RARE, ATTACK, 1300, 1.57, 'shotPunch', [Code.CRIT_DMG, 2.2, 0.02], {
    more: { [Code.CRIT]: 0.25 },
  }),
  // 10 Pea Trio
  plant(COMMON, ATTACK, 500, 1.44, 'shotPea', [Code.ATK_PER_NUM, 6.4, 1.6]),
  // 11 Lotus Sage
  plant(LEGENDARY, SUPPORT, 1200, 1.6, 'shotPetal', [Code.GAIN_SP, 0.1, 0.008]),
  // 12 King Pumpkin
  plant(LEGENDARY, MAGIC, 1000, 1, 'shotBolt', [Code.SP_ABSORB, 12, 2], {
    more: { [Code.ATK_NOW_HP]: 0.003 },
  }),
  // 13 Carrot Dart
  plant(COMMON, ATTACK, 700, 1, 'shotDart', [Code.ATK_PER_DIS, 5, 1]),
  // 14 Garlic Guard
  plant(COMMON, GUARD, 1300, 0.6, 'shotSpore', [Code.MOVE_PER, 0.11, 0.009]),
  // 15 Cherry Boom
  plant(COMMON, MAGIC, 1600, 1.12, 'shotHeavy', [Code.HURT, 0.1, 0.015]),
  // 16 Spud Mine
  plant(COMMON, MAGIC, 1800, 0.6, 'shotSeed', [Code.CALL_MINE, 11.2, 0.84], {
    more: { [Code.ROCK_TIME]: 7000 },
  }),
  // 17 Little Sprout
  plant(COMMON, SUPPORT, 1000, 0.8, 'shotPea', [Code.GROWUP_TIME, 20000, -800]),
  // 18 Grape Chain
  plant(RARE, ATTACK, 1000, 1.3, 'shotBolt', [Code.LINK, 0.3, 0.025]),
  // 19 Corn Gunner
  plant(RARE, ATTACK, 1500, 1.2, 'shotSeed', [Code.ATK_PER_DIS, 12, 3]),
  // 20 Sour Lemon
  plant(RARE, GUARD, 1100, 0.7, 'shotSplash', [Code.ATK_POIS_1, 9, 2.5]),
  // 21 Weepy Onion
  plant(RARE, GUARD, 1200, 0.225, 'shotSplash', [Code.MOVE_PER, 0.08, 0.005]),
  // 22 Mint Sprite
  plant(RARE, SUPPORT, 1100, 0.4, 'shotIce', [Code.ASPD_PER_GAIN, 0.027, 0.0021], {
    more: { [Code.FROZEN]: 0.08 },
  }),
  // 23 Pepper Magician
  plant(RARE, MAGIC, 800, 1.2, 'shotMagic', [Code.ATK_SPATTER, 9, 2]),
  // 24 Lady Rose
  plant(EPIC, ATTACK, 600, 2.4, 'shotDart', [Code.CRIT, 0.2, 0.01]),
  // 25 Melon Hurler
  plant(EPIC, ATTACK, 1700, 2.16, 'shotHeavy', [Code.CRIT_DMG, 2.3, 0.025], {
    more: { [Code.CRIT]: 0.15, [Code.FROZEN_HURT_MIN]: 1, [Code.FROZEN_HURT_MAX]: 1.5 },
  }),
  // 26 Sweet Strawberry
  plant(EPIC, SUPPORT, 1000, 0.66, 'shotMagic', [Code.HURT, 0.17, 0.013]),
  // 27 Maple Whirl
  plant(EPIC, GUARD, 1300, 0.6, 'shotNinja', [Code.WIND_TIME, 21000, -600]),
  // 28 Coconut Roller
  plant(EPIC, MAGIC, 1800, 0.7, 'shotHeavy', [Code.CALL_ROCK, 0.86, 0.064], {
    more: { [Code.ROCK_TIME]: 20000 },
  }),
  // 29 Peach Fairy
  plant(EPIC, GUARD, 1200, 0.6, 'shotMagic', [Code.SHIELD_TIME_LAST, 3000, 200], {
    more: { [Code.SHIELD_TIME]: 26000 },
  }),
  // 30 Chestnut Ninja
  plant(EPIC, MAGIC, 700, 3.4, 'shotNinja', [Code.ATK_THORNS, 49, 12.6], {
    more: { [Code.HURT_BOSS]: 1.5 },
  }),
  // 31 Cherry Dream
  plant(LEGENDARY, GUARD, 1100, 0.72, 'shotPetal', [Code.PALSY, 0.14, 0.009], {
    more: { [Code.HURT_ADD]: 0.4 },
  }),
  // 32 General Rice
  plant(LEGENDARY, ATTACK, 700, 0.91, 'shotSeed', [Code.ATK_SPATTER, 20, 5]),
  // 33 Captain Palm
  plant(LEGENDARY, MAGIC, 1300, 1, 'shotSeed', [Code.SAND_TIME_LAST, 4000, 250], {
    more: { [Code.SAND_TIME]: 20000, [Code.ATK_NOW_HP]: 0.004 },
  }),
  // 34 Lucky Clover
  plant(LEGENDARY, SUPPORT, 1000, 0.8, 'shotMagic', [Code.CRIT_AROUND, 0.12, 0.01], {
    more: { [Code.ATK_NOW_HP]: 0.01 },
  }),
  // 35 Grandpa Pine
  plant(LEGENDARY, GUARD, 1500, 1.12, 'shotDart', [Code.DE_HURT, 0.1, 0.008]),
  // 36 Queen Bouquet
  plant(LEGENDARY, ATTACK, 900, 1.65, 'shotPetal', [Code.ATK_PER_COM, 3.5, 0.9]),
];

export const LEVELS = 12;

/** The level from which a plant can evolve. */
export const EVOLVES_FROM = 7;

/** The id of a plant at this level; the one for the first level is also its group. */
export const plantId = (number: number, level = 1) => (100 + number) * 100 + level;
export const plantNumber = (id: number) => Math.floor(id / 100) - 100;
/** The stone needed to evolve a plant. */
export const stoneId = (number: number) => 6001 + number;

/** The numbers, groups and stones of all plants of a quality. */
export const numbersOf = (quality: number): number[] =>
  plants.flatMap((entry, i) => (entry.quality === quality ? [i + 1] : []));
export const plantsOf = (quality: number): number[] =>
  numbersOf(quality).map((number) => plantId(number));
export const stonesOf = (quality: number): number[] => numbersOf(quality).map(stoneId);
