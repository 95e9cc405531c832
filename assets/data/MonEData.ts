/*
 * Builds a row for every monster of the cast at every co-op stage, so that a battle can pick a
 * level by id alone. The second table lists the unshifted ids by unit type.
 */
import { UnitType } from '../../src/dataEnum/scriptArguments';
import type { Data, Row } from '../../src/dataEnum/tables';
import { coopLevels } from '../../src/rules/waves';
import { monsterTexts } from './lang/rows/monsters';
import { cast, type MonsterKind } from './monsters';

type Monster = Row<'MonEData', 'PlantMonsterEData'>;

/** In later rounds of co-op, monsters have rows of their own with a higher level. */
export const monsterId = (bid: number, stage = 0) => bid + 1000 * stage;

/**
 * The first list that contains the id gives the sound; an unlisted monster falls back to 'die',
 * and ids above 2100 skip the lists.
 */
const dieSounds: Record<string, number[]> = {
  dieBug: [2001, 2004, 2005, 2008, 2009, 2013, 2018],
  dieGhost: [2002, 2011, 2012, 2019],
  dieRobot: [2006, 2021],
  dieBig: [2007, 2015, 2025],
};
const dieSound = (bid: number) =>
  bid > 2100
    ? 'dieBoss'
    : (Object.keys(dieSounds).find((name) => dieSounds[name]?.includes(bid)) ?? 'die');

function texts(bid: number): Pick<Monster, 'name' | 's_name' | 's_desc'> {
  if (bid < 2100) return { name: `monster_name${bid - 2000}` };
  const boss = bid - 2100;
  // The underscore after the number keeps boss 1 from also taking the texts of boss 11. Names and
  // descriptions both keep the key order of the texts.
  const skills = (what: 'name' | 'desc') =>
    Object.keys(monsterTexts).filter(
      (key) => key.startsWith(`b${boss}_skill`) && key.endsWith(what),
    );
  return { name: `boss_name${boss}`, s_name: skills('name'), s_desc: skills('desc') };
}

/**
 * Only the id and the level change with the stage: monster 2005 at stage 2 becomes 4005 but keeps
 * '2005' as its picture, with the same skills and texts.
 */
const row = ({ bid, type, skills }: MonsterKind, stage: number): Monster => ({
  bid: monsterId(bid, stage),
  type,
  lev: coopLevels[stage] ?? 1,
  res_bid: String(bid),
  die_sound: dieSound(bid),
  cskill: skills.map((skill) => skill.bid),
  ...texts(bid),
});

const all = [...cast.kinds, ...cast.bosses, ...cast.giants];

export const MonEData: Data<'MonEData'> = {
  PlantMonsterEData: Object.fromEntries(
    coopLevels.flatMap((_, stage) =>
      all.map((kind) => [monsterId(kind.bid, stage), row(kind, stage)]),
    ),
  ),
  // Each monster once, for listing the bosses.
  PlantMonsterEDataTypeBidUniqueEData: Object.fromEntries(
    [UnitType.SMALL, UnitType.BOSS, UnitType.BIG, UnitType.GIANT].map((type) => [
      type,
      all.filter((kind) => kind.type === type).map(({ bid }) => bid),
    ]),
  ),
};
