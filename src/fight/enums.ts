/** The sides of a battle; `MAP_COMMON` is the section of path shared by co-op partners. */
export enum MapType {
  MAP_COMMON = 0,
  MAP_SELF = 1,
  MAP_TARGET = 2,
}

/** The sides of the players. */
export const SIDES = [MapType.MAP_SELF, MapType.MAP_TARGET] as const;

/** For units without a record, or in an unknown realm. */
export const NO_SIDE: MapType = -1 as number;

/** The sort orders in which a side's monsters are kept. */
export enum MonsterSortType {
  POSITION = 0,
  HP = 1,
  /** Number of sort orders. */
  LAST_FLAT = 2,
}

export enum FightResType {
  PLANT = 0,
  EFFECT = 1,
  AUDIO = 2,
}

/** The fonts for numbers in battle. */
export enum FightNumberFontType {
  HIT = 0,
  CRIT = 1,
  NORMAL = 2,
  LV = 3,
  PLANT = 4,
  COMPOSE = 5,
}

/** The reusable pieces of an adventure map. */
export enum RiskPrefabType {
  PATH = 0,
  GRID = 1,
  /** Drawn below all pieces of the path, to give them a common edge. */
  EDGE = 2,
  ARROW = 3,
}

/** The layers of a unit's attributes, on top of its own. */
export enum RunAttrType {
  ALL = -1,
  DEFAULT = 0,
  /** Only for the hit being calculated. */
  CALC_HURT = 1,
  RATIO = 2,
  LAST = 3,
}

/** How records are matched in look-ups. */
export enum RoleDataEqualType {
  BY_GRID = 0,
  /** All units of the kind. */
  BY_BID = 1,
  BY_UID = 2,
  /** The first unit of the kind. */
  BY_SINGLE_BID = 3,
}

/** What an action player reports to its unit. */
export enum PlayStatus {
  PLAYABLE = 0,
  /** Finished, or the unit has been reused. */
  UNPLAYABLE = 1,
  RUN_END = 2,
  FLY_END = 3,
  COMPOSE_BOSS_END = 4,
  BOSS_COMPOSE_MOVE_END = 5,
}

/** Effects shown by the battle itself. Those of skills and buffs are named in their rows. */
export enum BattleEffect {
  SHOT_LOST = '10001',
  DEATH = '10002',
  BOSS_DEATH = '10003',
  BEAM = '10201',
  COMBO = '14702',
  PLANT_COMES = '20001',
  PLANT_RAISED = '20002',
  PLANT_MERGED = '20003',
  /** Merged to gold, and to anything better. */
  MERGED_TO_GOLD = '20013',
  MERGED_HIGH = '20014',
  ENERGY = '20004',
  BOSS_COMES = '20005',
  LIFE_LOST = '20006',
  VICTORY = '20007',
  DEFEAT = '20008',
}
