import type { MatchType } from '../../proto/codes';
import { assetsMgr } from '../AssetMgr';

/** The prefab of the map on which a kind of battle is fought. */
export function getMapURL(type: MatchType = assetsMgr.dungType): string {
  if (assetsMgr.checkIsTeam(type)) return 'fight/prefabs/map/MapPVE';
  if (assetsMgr.checkIsRiskType(type)) return 'fight/prefabs/map/MapRisk';
  return `fight/prefabs/map/${assetsMgr.checkIsGuildDungType(type) ? 'MapGuild' : 'MapPVP'}`;
}
