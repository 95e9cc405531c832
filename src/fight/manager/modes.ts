import type { MatchType } from '../../proto/codes';
import { FightTypeResEnum, kindOf } from '../../rules/battleKinds';
import { UIID } from '../../ui/UIID';
import { assetsMgr } from '../AssetMgr';

const formOf = (type: MatchType) => kindOf(type).form;

/** Whether two partners play together, on paths that join. */
export const checkIsTeam = (type = assetsMgr.dungType): boolean => formOf(type) === 'coop';

export const checkIsRiskType = (type = assetsMgr.dungType): boolean => formOf(type) === 'level';

export const checkIsTutorials = (type = assetsMgr.dungType): boolean =>
  kindOf(type).isTutorial === true;

export const checkIsGuildDungType = (type = assetsMgr.dungType): boolean =>
  formOf(type) === 'dungeon';

/** Always false: there are no such battles. */
export const checkIsUnionDungType = (_type?: MatchType): boolean => false;

const MAPS = { versus: 'MapPVP', coop: 'MapPVE', level: 'MapRisk', dungeon: 'MapGuild' } as const;

/** The name of the battle's map prefab. */
export const getMapName = (type = assetsMgr.dungType) => MAPS[formOf(type)];

const RESULTS = {
  versus: UIID.UIResultPVP,
  coop: UIID.UIResultPVE,
  level: UIID.UIRiskResult,
  dungeon: UIID.UIResultPVP,
} as const;

/** The view that shows the outcome of the battle. */
export const getResultView = (type = assetsMgr.dungType) => RESULTS[formOf(type)];

/** Whether skills may kill instantly. */
export const canUseDeathSkill = (): boolean => !assetsMgr.checkIsGuildDungType();

/** Whether the battlefield comes from a row in `RiskLevelEData`. */
export const canUseMapBid = (type = assetsMgr.dungType): boolean =>
  assetsMgr.checkIsRiskType(type) || assetsMgr.checkIsGuildDungType(type);

/** Whether both sides play the same deck, which is then shown at the start. */
export const playMirrorEffect = (): boolean => kindOf(assetsMgr.dungType).isMirror === true;

export const getFightType = (type = assetsMgr.dungType): FightTypeResEnum => kindOf(type).values;

/** Given pairs of battle kind and value, returns the value for this battle, or else the last common one. */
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
