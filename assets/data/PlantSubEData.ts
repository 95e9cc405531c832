import { SkillRangeType } from '../../src/dataEnum/FightSkillEnum';
import type { Data, Row } from '../../src/dataEnum/tables';
import { AttrVOCodeType as Code } from '../../src/proto/codes';
import { damageAt } from '../../src/rules/strength';
import { round, series } from './curve';
import { EVOLVES_FROM, LEVELS, type Plant, plantId, plants, stoneId } from './plants';
import { plantSkills } from './skills/plants';

type Level = Row<'PlantSubEData', 'PlantEData'>;

/** By quality: how expensive and how rare the levels are. */
const qualities = [
  { gold: 0, cards: 0 },
  { gold: 1, cards: 1 },
  { gold: 1.5, cards: 0.6 },
  { gold: 2.2, cards: 0.3 },
  { gold: 3.2, cards: 0.12 },
] as const;
const ordinary = qualities[1];

/** Evolved plants do this many times the damage, and their special attribute grows even more. */
const EVOLVED = { attack: 1.15, special: 1.25 };
/** Pauses, for which shorter is better. */
const pauses = [Code.GROWUP_TIME, Code.WIND_TIME];

/** A plant's targets, as keys of the table of shown attributes. */
const targets: Record<number, number> = {
  [SkillRangeType.FORWARD]: 2001,
  [SkillRangeType.RANDOM]: 2002,
  [SkillRangeType.RANDOM_FIRST]: 2002,
  [SkillRangeType.HP_MAX]: 2003,
};

/** The attributes on the plant's page and in battle; `card_attr` of its group has the rest. */
function attributes(
  plant: Plant,
  number: number,
  level: number,
  more = { attack: 1, special: 1 },
): Level['attr'] {
  const { quality, type, pace, power } = plant;
  const [code, value, step] = plant.special;
  const special = value + step * (level - 1);
  const target = plantSkills[number]?.[0]?.target_type ?? SkillRangeType.FORWARD;
  return [
    [Code.ATK, Math.round((damageAt(quality, level) * power * pace * more.attack) / 1000)],
    [Code.ASPD, pace],
    [code, Math.round(pauses.includes(code) ? special / more.special : special * more.special)],
    [2000, targets[target] ?? 0],
    [2100, 2100 + type],
  ];
}

/** The price of a level. */
function price(plant: Plant, level: number): Pick<Level, 'up_lev' | 'up_lev_card'> {
  if (level === 1) return { up_lev: [], up_lev_card: 0 };
  const { gold, cards } = qualities[plant.quality] ?? ordinary;
  return {
    up_lev: [[2, round(50 * gold * 1.9 ** (level - 2))]],
    up_lev_card: Math.max(1, round(2 * cards * 1.95 ** (level - 2))),
  };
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
    effect_bid: String(11000 + number),
    sound2: plant.sound,
    cskill: (plantSkills[number] ?? []).map(({ bid }) => bid),
    ...price(plant, level),
    exp: round(4 * plant.quality * 1.5 ** (level - 1)),
    attr: attributes(plant, number, level),
    evo_attr: attributes(plant, number, level, EVOLVED),
    evo_cond: [['lev', EVOLVES_FROM]],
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
