import { AttrVOCodeType as Code } from '../../src/proto/codes';

/** Plant types. */
const ATTACK = 1;
const GUARD = 2;
const SUPPORT = 3;
const MAGIC = 4;

type Attributes = Partial<Record<Code, number>>;

interface Traits {
  /** Attributes that the plant's page doesn't show. */
  more?: Attributes;
  /** What each merge adds to other attributes than damage, in millionths of the card's. */
  grows?: Attributes;
}

export interface Plant extends Traits {
  quality: number;
  type: number;
  /** Milliseconds from shot to shot. */
  pace: number;
  /** Share of the usual damage: the others live from their special attribute. */
  power: number;
  /** Of its shots. */
  sound: string;
  /** The special attribute: its code, its value on the first level, what each level adds. */
  special: readonly [code: Code, value: number, step: number];
}

const plant = (
  quality: number,
  type: number,
  pace: number,
  power: number,
  sound: string,
  special: Plant['special'],
  traits: Traits = {},
): Plant => ({ quality, type, pace, power, sound, special, ...traits });

/**
 * All plants. The place in the list, from 1, gives their numbers: plant 1 has the picture 1001, the
 * ids 10101 to 10112, the texts `plant_name2` and the skills from 101 on.
 */
export const plants: readonly Plant[] = [
  // 1 Bouncy Daisy
  plant(1, ATTACK, 800, 1, 'shotPetal', [Code.CRIT, 100000, 5000], {
    more: { [Code.HURT_ODD]: 250000 },
    grows: { [Code.CRIT]: 500000 },
  }),
  // 2 Huggy Cactus
  plant(1, GUARD, 1000, 0.9, 'shotDart', [Code.ATK_THORNS, 30, 8], {
    more: { [Code.TURN_SPEED]: 3600, [Code.ATK_NOW_HP]: 15000 },
  }),
  // 3 Hotshot Pepper
  plant(2, ATTACK, 900, 0.9, 'shotFire', [Code.ATK_FIRE, 24, 7]),
  // 4 Snoozeshroom
  plant(1, GUARD, 1200, 0.6, 'shotSpore', [Code.PALSY, 37000, 3800]),
  // 5 Tulip Bell
  plant(1, SUPPORT, 1100, 0.5, 'shotBell', [Code.ASPD_PER_GAIN, 72000, 6000], {
    grows: { [Code.ASPD_PER_GAIN]: 400000 },
  }),
  // 6 Sunny
  plant(2, SUPPORT, 1500, 0.6, 'shotMagic', [Code.SP_POINT, 10, 2], {
    more: { [Code.SP_TIME]: 6500 },
  }),
  // 7 Pineapple Bomber
  plant(3, ATTACK, 1400, 1.8, 'shotHeavy', [Code.ATK_FIRE, 60, 18], {
    more: { [Code.PALSY]: 80000 },
  }),
  // 8 Hibiscus Dancer
  plant(3, SUPPORT, 900, 0.9, 'shotPetal', [Code.ATK_PER_COM, 6, 2]),
  // 9 Aubergine Ace
  plant(2, ATTACK, 1300, 1.45, 'shotPunch', [Code.CRIT_DMG, 2200000, 20000], {
    more: { [Code.CRIT]: 250000 },
  }),
  // 10 Pea Trio
  plant(1, ATTACK, 500, 0.9, 'shotPea', [Code.ATK_PER_NUM, 4, 1]),
  // 11 Lotus Sage
  plant(4, SUPPORT, 1200, 0.8, 'shotPetal', [Code.GAIN_SP, 100000, 8000]),
  // 12 King Pumpkin
  plant(4, MAGIC, 1000, 1, 'shotBolt', [Code.SP_ABSORB, 12, 2], {
    more: { [Code.ATK_NOW_HP]: 3000 },
  }),
  // 13 Carrot Dart
  plant(1, ATTACK, 700, 1, 'shotDart', [Code.ATK_PER_DIS, 5, 1]),
  // 14 Garlic Guard
  plant(1, GUARD, 1300, 0.6, 'shotSpore', [Code.MOVE_PER, 60000, 4500]),
  // 15 Cherry Boom
  plant(1, MAGIC, 1600, 1.25, 'shotHeavy', [Code.ATK_FIRE, 30, 8]),
  // 16 Spud Mine
  plant(1, MAGIC, 1800, 0.6, 'shotSeed', [Code.CALL_MINE, 800000, 60000], {
    more: { [Code.ROCK_TIME]: 7000 },
  }),
  // 17 Little Sprout
  plant(1, SUPPORT, 1000, 1.35, 'shotPea', [Code.GROWUP_TIME, 20000, -800]),
  // 18 Grape Chain
  plant(2, ATTACK, 1000, 1, 'shotBolt', [Code.LINK, 300000, 25000]),
  // 19 Corn Gunner
  plant(2, ATTACK, 1500, 1.2, 'shotSeed', [Code.ATK_PER_DIS, 12, 3]),
  // 20 Sour Lemon
  plant(2, GUARD, 1100, 0.7, 'shotSplash', [Code.ATK_POIS_1, 25, 7]),
  // 21 Weepy Onion
  plant(2, GUARD, 1200, 0.4, 'shotSplash', [Code.MOVE_PER, 80000, 5000]),
  // 22 Mint Sprite
  plant(2, SUPPORT, 1100, 0.4, 'shotIce', [Code.ASPD_PER_GAIN, 27000, 2100], {
    more: { [Code.FROZEN]: 150000 },
  }),
  // 23 Pepper Magician
  plant(2, MAGIC, 800, 0.8, 'shotMagic', [Code.ATK_PER_NUM, 9, 2]),
  // 24 Lady Rose
  plant(3, ATTACK, 600, 1, 'shotDart', [Code.CRIT, 200000, 10000]),
  // 25 Melon Hurler
  plant(3, ATTACK, 1700, 1.6, 'shotHeavy', [Code.CRIT_DMG, 2300000, 25000], {
    more: { [Code.CRIT]: 150000, [Code.FROZEN_HURT_MIN]: 1000000, [Code.FROZEN_HURT_MAX]: 1500000 },
  }),
  // 26 Sweet Strawberry
  plant(3, SUPPORT, 1000, 0.5, 'shotMagic', [Code.HURT, 70000, 5500]),
  // 27 Maple Whirl
  plant(3, GUARD, 1300, 0.6, 'shotNinja', [Code.WIND_TIME, 21000, -600]),
  // 28 Coconut Roller
  plant(3, MAGIC, 1800, 1, 'shotHeavy', [Code.CALL_ROCK, 1200000, 90000], {
    more: { [Code.ROCK_TIME]: 20000 },
  }),
  // 29 Peach Fairy
  plant(3, GUARD, 1200, 0.6, 'shotMagic', [Code.SHIELD_TIME_LAST, 3000, 200], {
    more: { [Code.SHIELD_TIME]: 26000 },
  }),
  // 30 Chestnut Ninja
  plant(3, MAGIC, 700, 1.7, 'shotNinja', [Code.ATK_THORNS, 70, 18], {
    more: { [Code.HURT_BOSS]: 1500000 },
  }),
  // 31 Cherry Dream
  plant(4, GUARD, 1100, 0.8, 'shotPetal', [Code.PALSY, 140000, 9000], {
    more: { [Code.HURT_ADD]: 400000 },
  }),
  // 32 General Rice
  plant(4, ATTACK, 700, 1.3, 'shotSeed', [Code.ATK_PER_NUM, 20, 5]),
  // 33 Captain Palm
  plant(4, MAGIC, 1300, 1, 'shotSeed', [Code.SAND_TIME_LAST, 4000, 250], {
    more: { [Code.SAND_TIME]: 20000, [Code.ATK_NOW_HP]: 4000 },
  }),
  // 34 Lucky Clover
  plant(4, SUPPORT, 1000, 0.5, 'shotMagic', [Code.CRIT_AROUND, 120000, 10000], {
    more: { [Code.ATK_NOW_HP]: 10000 },
  }),
  // 35 Grandpa Pine
  plant(4, GUARD, 1500, 0.9, 'shotDart', [Code.DE_HURT, 100000, 8000]),
  // 36 Queen Bouquet
  plant(4, ATTACK, 900, 1.35, 'shotPetal', [Code.ATK_PER_COM, 16, 4]),
];

export const LEVELS = 12;

/** The id of a plant's level; the first one is also its group. */
export const plantId = (number: number, level = 1) => (100 + number) * 100 + level;
export const plantNumber = (id: number) => Math.floor(id / 100) - 100;
/** The stone with which a plant evolves. */
export const stoneId = (number: number) => 6001 + number;

/** The groups of all plants of a quality. */
export const plantsOf = (quality: number): number[] =>
  plants.flatMap((entry, i) => (entry.quality === quality ? [plantId(i + 1)] : []));

/** The stones of all plants of a quality. */
export const stonesOf = (quality: number): number[] =>
  plants.flatMap((entry, i) => (entry.quality === quality ? [stoneId(i + 1)] : []));
