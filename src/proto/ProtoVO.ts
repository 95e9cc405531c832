import { AssetVOCodeType, AttrVOCodeType, CAttrVOCodeType } from './codes';
import { valueObject } from './valueObject';

export * from './codes';

/** The attributes of a battle unit. */
export class AttrVO extends valueObject('AttrVO', AttrVOCodeType, {
  int64: 'HP_MAX',
  ratios: [
    AttrVOCodeType.FROZEN,
    AttrVOCodeType.PALSY,
    AttrVOCodeType.HURT,
    AttrVOCodeType.CRIT,
    AttrVOCodeType.CRIT_DMG,
    AttrVOCodeType.DE_HURT,
    AttrVOCodeType.ATK_SP_PER,
    AttrVOCodeType.DEATH,
    AttrVOCodeType.LINK,
    AttrVOCodeType.CALL_MINE,
    AttrVOCodeType.ATK_NOW_HP,
    AttrVOCodeType.MOVE_PER,
    AttrVOCodeType.CALL_SWORD,
    AttrVOCodeType.TRANSFER_HP,
    AttrVOCodeType.GAIN_SP,
    AttrVOCodeType.TEAM_CRIT_DMG,
    AttrVOCodeType.ASPD_PER,
    AttrVOCodeType.ATK_CALL_SWORD,
    AttrVOCodeType.CALL_ROCK,
    AttrVOCodeType.HURT_GAIN,
    AttrVOCodeType.ASPD_PER_GAIN,
    AttrVOCodeType.FROZEN_HURT_MIN,
    AttrVOCodeType.FROZEN_HURT_MAX,
    AttrVOCodeType.ATK_ALONE,
    AttrVOCodeType.ASPD_ALONE,
    AttrVOCodeType.ANGRY_ADD_PER,
    AttrVOCodeType.SP_CONSUME,
    AttrVOCodeType.SP_KILL_PROB,
    AttrVOCodeType.HURT_ENEMY,
    AttrVOCodeType.CRIT_ENEMY,
    AttrVOCodeType.ASPD_PER_ENEMY,
    AttrVOCodeType.HP_MAX_ENEMY,
    AttrVOCodeType.HIT,
    AttrVOCodeType.HIT_ENEMY,
    AttrVOCodeType.DODGE,
    AttrVOCodeType.DODGE_ENEMY,
    AttrVOCodeType.HURT_ADD,
    AttrVOCodeType.CALL_SHELL,
    AttrVOCodeType.HURT_ODD,
    AttrVOCodeType.HURT_BOSS,
    AttrVOCodeType.CRIT_AROUND,
    AttrVOCodeType.HURT_AROUND,
  ],
}) {}

/** The attributes of a monster. */
export class CAttrVO extends valueObject('CAttrVO', CAttrVOCodeType, {
  int64: 'HP_MAX',
  ratios: [CAttrVOCodeType.DE_HURT],
}) {}

/** The currencies and counters of an account. */
export class AssetVO extends valueObject('AssetVO', AssetVOCodeType, { float: 'MONEY_CHARGE' }) {}
