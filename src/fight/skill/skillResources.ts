import { EDataUtil } from '../../util/EDataUtil';
import { assetsMgr } from '../AssetMgr';
import { FightResType } from '../enums';

/** Queues the sound of a skill for loading. */
export function addSkillRes(id: number): void {
  const { AUDIO } = FightResType;
  assetsMgr.addFightPreloadRes(assetsMgr.getSkillData(id)?.sound, AUDIO);
}

/** The same for a plant and all its skills. */
export function addPlantRes(bid: number): void {
  const row = EDataUtil.getPlantEData(bid);
  if (!row) return;
  assetsMgr.addFightPreloadRes(row.res_bid, FightResType.PLANT);
  assetsMgr.addFightPreloadRes(row.sound2, FightResType.AUDIO);
  for (const id of row.cskill) addSkillRes(id);
}
