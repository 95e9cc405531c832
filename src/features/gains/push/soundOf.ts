/*
 * Picks a sound name from the bid alone, so the size of the gain plays no part.
 */
import { ItemType } from '../../../dataEnum/ItemType';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { EDataUtil } from '../../../util/EDataUtil';
import type { Gain } from './PushEvent';

const LEGENDARY = 4;

/** The sound for a gain. */
export function soundOf({ bid }: Gain): string {
  const type = EDataUtil.getItemType(bid);
  if (bid === AssetVOCodeType.DIAMOND) return 'getDiamond';
  if (bid === AssetVOCodeType.GOLD) return 'getGlod';
  // A plant without data counts as ordinary, since its quality is then undefined.
  const legendary = type === ItemType.Plant && EDataUtil.getPlantEData(bid)?.quality === LEGENDARY;
  return legendary ? 'getLegend' : 'getOrdinary';
}
