/** The sides of a battle; `MAP_COMMON` is the stretch of path that co-op partners share. */
export enum MapType {
  MAP_COMMON = 0,
  MAP_SELF = 1,
  MAP_TARGET = 2,
}

/** Those of the players. */
export const SIDES = [MapType.MAP_SELF, MapType.MAP_TARGET] as const;

/** Without a record, or of a realm that nobody knows. */
export const NO_SIDE: MapType = -1 as number;

/** The orders in which the monsters of a side are kept. */
export enum MonsterSortType {
  POSITION = 0,
  HP = 1,
  /** The number of orders. */
  LAST_FLAT = 2,
}

export enum FightResType {
  PLANT = 0,
  EFFECT = 1,
  AUDIO = 2,
}

/** The fonts of numbers in battle. */
export enum FightNumberFontType {
  HIT = 0,
  CRIT = 1,
  NORMAL = 2,
  LV = 3,
  PLANT = 4,
  COMPOSE = 5,
}

/** The pieces of an adventure map that are used again. */
export enum RiskPrefabType {
  PATH = 0,
  GRID = 1,
  /** Below all pieces of the way, so that they have a common edge. */
  EDGE = 2,
  ARROW = 3,
}

/** The layers of a unit's attributes beside its own. */
export enum RunAttrType {
  ALL = -1,
  DEFAULT = 0,
  /** For the hit that is being calculated. */
  CALC_HURT = 1,
  RATIO = 2,
  LAST = 3,
}

/** What a record is compared by in look-ups. */
export enum RoleDataEqualType {
  BY_GRID = 0,
  /** All of the kind. */
  BY_BID = 1,
  BY_UID = 2,
  /** The first of the kind. */
  BY_SINGLE_BID = 3,
}

/** What an action player answers to its unit. */
export enum PlayStatus {
  PLAYABLE = 0,
  /** Finished, or its unit lives another life. */
  UNPLAYABLE = 1,
  RUN_END = 2,
  FLY_END = 3,
  COMPOSE_BOSS_END = 4,
  BOSS_COMPOSE_MOVE_END = 5,
}

/** The effects that the battle itself shows. Rows name those of skills and buffs. */
export enum BattleEffect {
  SHOT_LOST = '10001',
  DEATH = '10002',
  BOSS_DEATH = '10003',
  BEAM = '10201',
  COMBO = '14702',
  PLANT_COMES = '20001',
  PLANT_RAISED = '20002',
  PLANT_MERGED = '20003',
  /** To gold, and to what is better. */
  MERGED_TO_GOLD = '20013',
  MERGED_HIGH = '20014',
  ENERGY = '20004',
  BOSS_COMES = '20005',
  LIFE_LOST = '20006',
  VICTORY = '20007',
  DEFEAT = '20008',
}
