import { MatchType } from '../../proto/codes';
import { UIID } from '../../ui/UIID';
import { assetsMgr } from '../AssetMgr';
import { FightTypeResEnum } from '../enums';

const {
  BATTLE_TYPE_AGAINST,
  BATTLE_TYPE_COORDINATION,
  BATTLE_TYPE_TUTORIAL_A1,
  BATTLE_TYPE_TUTORIAL_A2,
  BATTLE_TYPE_TUTORIAL_A3,
  BATTLE_TYPE_TUTORIAL_C1,
  BATTLE_TYPE_MIRROR_IMAGE,
  BATTLE_TYPE_ADVENTURE,
  BATTLE_TYPE_ADVENTURE1,
  BATTLE_TYPE_CHAIN,
  BATTLE_TYPE_LIFE,
} = MatchType;

const TEAM: readonly MatchType[] = [BATTLE_TYPE_COORDINATION, BATTLE_TYPE_TUTORIAL_C1];
const RISK: readonly MatchType[] = [BATTLE_TYPE_ADVENTURE, BATTLE_TYPE_ADVENTURE1];
const GUILD: readonly MatchType[] = [BATTLE_TYPE_CHAIN, BATTLE_TYPE_LIFE];
const TUTORIALS: readonly MatchType[] = [
  BATTLE_TYPE_TUTORIAL_A1,
  BATTLE_TYPE_TUTORIAL_A2,
  BATTLE_TYPE_TUTORIAL_A3,
  BATTLE_TYPE_TUTORIAL_C1,
  BATTLE_TYPE_ADVENTURE1,
];

/** Two partners on joining paths. */
export const checkIsTeam = (type = assetsMgr.dungType): boolean => TEAM.includes(type);

export const checkIsRiskType = (type = assetsMgr.dungType): boolean => RISK.includes(type);

export const checkIsTutorials = (type = assetsMgr.dungType): boolean => TUTORIALS.includes(type);

export const checkIsGuildDungType = (type = assetsMgr.dungType): boolean => GUILD.includes(type);

/** The prefab of the battle's map. */
export function getMapName(type = assetsMgr.dungType) {
  if (assetsMgr.checkIsTeam(type)) return 'MapPVE';
  if (assetsMgr.checkIsRiskType(type)) return 'MapRisk';
  return assetsMgr.checkIsGuildDungType(type) ? 'MapGuild' : 'MapPVP';
}

/** The view that shows how the battle has ended. */
export function getResultView(type = assetsMgr.dungType) {
  if (assetsMgr.checkIsTeam(type)) return UIID.UIResultPVE;
  return assetsMgr.checkIsRiskType(type) ? UIID.UIRiskResult : UIID.UIResultPVP;
}

/** No battle is of this kind. */
export const checkIsUnionDungType = (_type = assetsMgr.dungType): boolean => false;

/** Whether skills may kill at once. */
export const canUseDeathSkill = (): boolean => !assetsMgr.checkIsGuildDungType();

/** Whether the battlefield is a row of `RiskLevelEData`. */
export const canUseMapBid = (type = assetsMgr.dungType): boolean =>
  assetsMgr.checkIsRiskType(type) || assetsMgr.checkIsGuildDungType(type);

/** Whether both sides play the same deck, which is shown at the start. */
export const playMirrorEffect = (): boolean => assetsMgr.dungType === BATTLE_TYPE_MIRROR_IMAGE;

export function getFightType(type = assetsMgr.dungType): FightTypeResEnum {
  if (type === BATTLE_TYPE_AGAINST) return FightTypeResEnum.PVP;
  return type === BATTLE_TYPE_COORDINATION ? FightTypeResEnum.PVE : FightTypeResEnum.COMMON;
}

/** Of pairs of a battle kind and a value: the value for this battle, else the last common one. */
export function getFightTypeRes<Value>(
  pairs: readonly (readonly [FightTypeResEnum, Value])[] | null | undefined,
  type = assetsMgr.dungType,
): Value | null {
  if (!pairs) return null;
  const kind = assetsMgr.getFightType(type);
  const of = (wanted: FightTypeResEnum) => (pair: readonly [FightTypeResEnum, Value]) =>
    pair[0] === wanted;
  const found = pairs.find(of(kind)) ?? pairs.findLast(of(FightTypeResEnum.COMMON));
  return found ? found[1] : null;
}
