import type { Data, Row } from '../../src/dataEnum/tables';
import { AttrVOCodeType as Code } from '../../src/proto/codes';
import { round, series } from './curve';
import { LEVELS, type Plant, plantId, plants, stoneId } from './plants';

type Level = Row<'PlantSubEData', 'PlantEData'>;

/** By quality: damage a second on the first level, and how dear and how rare the levels are. */
const qualities = [
  { damage: 0, gold: 0, cards: 0 },
  { damage: 24, gold: 1, cards: 1 },
  { damage: 28, gold: 1.5, cards: 0.6 },
  { damage: 34, gold: 2.2, cards: 0.3 },
  { damage: 42, gold: 3.2, cards: 0.12 },
] as const;
const ordinary = qualities[1];

function attributes(plant: Plant, level: number, bonus: number): Level['attr'] {
  const { damage } = qualities[plant.quality] ?? ordinary;
  const attack = (damage * plant.power * plant.pace) / 1000;
  const [code, value, step] = plant.special;
  return [
    [Code.ATK, Math.round(attack * 1.12 ** (level - 1) * bonus)],
    [Code.ASPD, plant.pace],
    [code, value + step * (level - 1)],
    [2000, plant.target],
    [2100, 2100 + plant.type],
  ];
}

/** What it takes to reach a level. */
function price(plant: Plant, level: number): Pick<Level, 'up_lev' | 'up_lev_card'> {
  if (level === 1) return { up_lev: [], up_lev_card: 0 };
  const { gold, cards } = qualities[plant.quality] ?? ordinary;
  return {
    up_lev: [[2, round(50 * gold * 1.9 ** (level - 2))]],
    up_lev_card: Math.max(1, round(2 * cards * 1.95 ** (level - 2))),
  };
}

function sound({ pace, special: [code] }: Plant): string {
  if (code === Code.ATK_FIRE) return 'shotFire';
  if (code === Code.LINK || code === Code.PALSY) return 'shotBolt';
  if (code === Code.MOVE_PER || code === Code.WIND_TIME) return 'shotIce';
  return pace > 1200 ? 'shotHeavy' : 'shot';
}

function plantLevel(plant: Plant, number: number, level: number): Level {
  const text = number + 1;
  return {
    bid: plantId(number, level),
    group: plantId(number),
    lev: level,
    ...(level < LEVELS && { next_bid: plantId(number, level + 1) }),
    name: `plant_name${text}`,
    desc: `plant_desc${text}`,
    quality: plant.quality,
    type: plant.type,
    res_bid: String(1000 + number),
    effect_bid: '',
    sound2: sound(plant),
    cskill: [1],
    ...price(plant, level),
    exp: round(4 * plant.quality * 1.5 ** (level - 1)),
    attr: attributes(plant, level, 1),
    evo_attr: attributes(plant, level, 1.25),
    evo_cond: [['lev', 7]],
    evo_stone: [[stoneId(number), 1]],
    evo_desc1: `plant_desc${text}_1`,
    inactive_show: 1,
  };
}

export const PlantSubEData: Data<'PlantSubEData'> = {
  PlantEData: Object.fromEntries(
    plants.flatMap((plant, i) =>
      series(1, LEVELS, (level) => {
        const row = plantLevel(plant, i + 1, level);
        return [row.bid, row] as const;
      }),
    ),
  ),
};
