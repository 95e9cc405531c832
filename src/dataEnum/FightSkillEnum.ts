/** Enums for skills and buffs. Their values are used in the data tables. */

/** Whose units a skill aims at: a skill row's `type`. */
export enum SkillTargetType {
  SELF_MONSTER = 0,
  TARGET_MONSTER = 1,
  ALL_MONSTER = 2,
  SELF_PLANT = 3,
  TARGET_PLANT = 4,
  ALL_PLANT = 5,
  SELF_PLAYER = 6,
  TARGET_PLAYER = 7,
  ALL_PLAYER = 8,
  SELF_LINE = 9,
  TARGET_LINE = 10,
}

/** How a skill picks its targets: a skill row's `target_type`. */
export enum SkillRangeType {
  /** The targets given by the caller. */
  NONE = 0,
  /** Those in the lead first. */
  FORWARD = 1,
  RANDOM = 2,
  /** Strongest first. */
  HP_MAX = 3,
  /** Those in the lead first, but preferring those not hit yet. */
  NOT_HIT_NEXT_FORWARD = 4,
  SELF_RANGE = 5,
  /** Plants on the caster's merge level. */
  SAME_POINT = 6,
  MEET = 7,
  /** Random, without repeats until all have been picked. */
  NOT_REPEAT_RANDOM = 8,
  SELF = 9,
  /** The one in the lead, then random others. */
  FF_OTHER_RANDOM = 10,
  /** Frozen ones first. */
  FROZE_FLAG = 11,
  /** Random; if there aren't enough, the first is repeated. */
  RANDOM_FIRST = 12,
  /** A random half of them. */
  RANDOM_COUNT_FLOOR = 13,
  /** Poisoned ones first. */
  POISION_FLAG = 16,
  /** Plants of the caster's kind. */
  SAME_BID = 17,
  TYPE_NOT_HIT_FORWARD = 18,
}

export enum SkillAttackRadiusType {
  PLANT = 0,
  MONSTER = 1,
}

export enum SkillActionType {
  LOOP = 1,
  ONCE = 2,
  TRIGGER = 3,
}

/** What a shooting skill fires. */
export enum BulletPlayerType {
  BULLET = 0,
  LASER = 1,
}

/** A buff row's `effect_type`. */
export enum BuffType {
  NONE = 0,
  ADD = 1,
  DE = 2,
}

export enum BuffCountType {
  TIME = 0,
  COUNT = 1,
}

/** How a new buff interacts with an existing one: a buff row's `cover_type`. */
export enum BuffCoverType {
  /** Only as a result: both buffs remain. */
  NOT_SAME = -1,
  SAME_ID_RECOVER = 0,
  SAME_ID_ADD = 1,
  SAME_GROUP_RECOVER = 2,
  UNIQUE_ID = 3,
  ACTOR_INDEPENDENCE = 4,
}

/** How a buff's animation is played: a buff row's `anime_type` and `anime_type1`. */
export enum BuffActionType {
  NONE = 0,
  LOOP = 1,
  INTERVAL = 2,
  ONCE = 3,
  COUNT_FRAME = 4,
  LINK_A_B_LOOP = 5,
}

/** The scripts of skills: the first element of each entry in a skill row's `script`. */
export enum SkillEnum {
  SKILL_RANGE = 1000,
  SKILL_LINK = 1001,
  SKILL_CALL = 1003,
  SKILL_DOUBLE = 1004,
  SKILL_RANDOM = 1005,
  SKILL_TRIGGER_SKILL = 1006,
  SKILL_EXPLODE = 1007,
  SKILL_CLEAR = 1008,
  SKILL_RECOVERY = 1009,
  SKILL_HP_PER = 1013,
  SKILL_LEV_ATK = 1014,
  SKILL_SP = 1017,
  SKILL_KILL = 1018,
  SKILL_NUCLEUS = 1019,
  SKILL_LIGHT_SWORD = 1020,
  SKILL_GROUP_1021 = 1021,
  SKILL_COMPOSE_CALL = 1022,
  SKILL_FLAG_LINK = 1023,
  SKILL_FLAG_INC = 1024,
  SKILL_CLEAR_BUFF_TYPE = 1025,
  SKILL_SWAP_POS = 1027,
  SKILL_COPY_TARGET = 1028,
  SKILL_INC_LEV = 1029,
  SKILL_GEAR_WHEEL = 1030,
  SKILL_INC_LEV_COMPOSE = 1031,
  SKILL_COMPOSE_HURT = 1032,
  SKILL_PIXEL_HURT = 1033,
  SKILL_HP_PER_EXT = 1035,
  SKILL_FROZE_S = 1036,
  SKILL_STONE = 1037,
  SKILL_TYPE_BUFF = 1040,
  SKILL_IMM_DO_BUFF = 1048,
  SKILL_SINGLE_WOLF = 1050,
  SKILL_MAX_FIRE = 1053,
  SKILL_X_Y_HURT = 1054,
  SKILL_CHANGE_RATIO_ATTR = 1059,
  SKILL_LEV_ATK_EXT = 1061,
  SKILL_OVER_ATTR = 1062,
  SKILL_DOUBLE_EXT = 1063,
  SKILL_SWAP_POS_EXT = 1064,
  SKILL_SELF_HP_HURT = 1065,
  SKILL_BUFF_HURT = 1066,
  SKILL_ODD_HURT = 1067,
  SKILL_ATK_COUNT = 1068,
  SKILL_TYPE_EXT_HURT = 1071,
  SKILL_AROUND_BUFF = 1073,
  SKILL_NUCLEUS_EXT = 1900,
  SKILL_BUFF = 2000,
  SKILL_KILL_SELF = 2001,
  SKILL_FIGHT_TYPE_BUFF = 2002,
  SKILL_MONSTER_TYPE_BUFF = 2003,
  SKILL_ATTR_HURT = 3000,
}

/** The scripts of buffs: the first element of each entry in a buff row's `scripts`. */
export enum BuffEnum {
  BUFF_ATTR_PER = 1001,
  BUFF_ATTR = 1002,
  BUFF_ATTR_PER_NOT_SAME = 1003,
  BUFF_SET_FIX_SPEED = 1004,
  BUFF_ELEMENT = 1005,
  BUFF_POISONED = 1006,
  BUFF_SP = 1007,
  BUFF_FLASH_MOVE = 1008,
  BUFF_GET_SET_ATTR = 1009,
  BUFF_CHANGE_SHAPE = 1011,
  BUFF_STOP_MOVE = 1012,
  BUFF_STOP_SKILL = 1013,
  BUFF_DIE_CALL = 1014,
  BUFF_CHANGE_SKILLS = 1015,
  BUFF_IGNORE_ALL = 1016,
  BUFF_HP_PER = 1017,
  BUFF_HP_PER_EXT = 1018,
  BUFF_DIE_CALL_EXT = 1019,
  BUFF_CHANGE_ATTR_VAL = 2001,
  BUFF_TYPE_CHANGE_HP = 2002,
}

/** Buff rows that the code refers to. */
export enum BuffSpecialId {
  BUFF_LIGHT_CHANGE_SHAPE = 10013,
  /** A monster that dies with this buff bursts. */
  BUFF_SOUR = 100010,
}

/** Skill rows that the code refers to. */
export enum SkillSpecialId {
  /** Cast on two matching plants when the server has provided the second one. */
  SKILL_TWINS = 10,
  SKILL_SOUR_BURST = 104011,
}

/** What triggers a skill: a skill row's `trigger_type`. */
export enum SkillPlayType {
  INTERVAL = 0,
  /** A monster runs into the unit. */
  MEET = 1,
  HIT = 2,
  COMPOSE = 3,
  /** A monster passes the unit. */
  HIT_TEST = 4,
  CALL = 5,
  /** All the time, while the unit has a beneficial buff. */
  HAS_ADD_BUFF = 14,
}

/** What requests a skill: a shot that hits, or the unit's own timing. */
export enum SkillScriptPlayType {
  HIT = 0,
  INTERVAL = 1,
}

/** The marks that a skill can look for; a subset of `BuffMark`, which is used in the rows. */
export enum BuffActionFlag {
  FROZE = 1,
  POISION = 2,
}

/** Bits of a unit's action flags. */
export enum ActionFlagType {
  STOP_MOVE = 1 << 0,
  STOP_SKILL = 1 << 1,
  USE_SKILL_1023 = 1 << 2,
  USE_SKILL_1030 = 1 << 3,
  USE_SKILL_1024 = 1 << 4,
  USE_SKILL_1004 = 1 << 5,
  USE_SKILL_1005 = 1 << 6,
  NOT_PLAY_DIE_EFFECT = 1 << 7,
  DIE_CALL_BUFF = 1 << 8,
  LIGHT_RECT = 1 << 9,
  /** Greyed out: too expensive, or because of a drag. */
  DRAG_MASK = 1 << 10,
  /** Unusable because of a buff that blocks skills. */
  BUFF_1013_MASK = 1 << 11,
  /** Accepts no new buffs except those with `ACTOR_INDEPENDENCE`. */
  IGNORE_ADD_ALL_BUFF = 1 << 12,
  CHANGE_SKILL_FLAG = 1 << 13,
  LIGHT_LINK_FLAG = 1 << 14,
  BUFF_LIGHT_CHANGE_SHAPE = 1 << 15,
  /** Being returned to its pool. */
  START_UNUSE = 1 << 16,
  USE_SKILL_1063 = 1 << 17,
  /** Freezes its side during its entrance. */
  PAUSE_BATTLE = 1 << 18,
  /** Its attacks are counted. */
  CALC_ATK_COUNT = 1 << 19,
  /** The number of plants of its kind is one that its skill requires. */
  BUFF_REFLECT = 1 << 20,
  /** Must be reinserted into the quad tree. */
  QUADTREE_CHANGED = 1 << 21,
  /** Rotated by 90 degrees: width and height are swapped. */
  BOUND_USE_HEIGHT = 1 << 22,
}

/** Bits of a buff's own flags. */
export enum BuffSpecialActionType {
  DIE_CALL = 1 << 0,
  STOP_SKILL = 1 << 1,
  IGNORE_ADD_BUFF = 1 << 2,
  PLAY_STAY_ANIM = 1 << 3,
  SET_FIX_SPEED = 1 << 4,
  FROZE_FLAG = 1 << 5,
  POISONED_FLAG = 1 << 6,
}
