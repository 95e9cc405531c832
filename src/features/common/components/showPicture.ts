import type { Sprite } from '../../../../engine';
import { ItemType } from '../../../dataEnum/ItemType';
import { EDataUtil } from '../../../util/EDataUtil';

/** The pictures of all other kinds are drawn larger than they are shown. */
const wholeScale = new Set<ItemType | undefined>([
  ItemType.Talent,
  ItemType.HeadAdorn,
  ItemType.Plant,
  ItemType.Gem,
  ItemType.FossilKey,
]);
const SMALL = 0.6;

/** Shows the picture of anything that can be owned, scaled to this width. */
export function showPicture(icon: Sprite, bid: number | string, width: number): void {
  const scale = wholeScale.has(EDataUtil.getItemType(bid)) ? 1 : SMALL;
  icon.node.scale = scale;
  icon.node.setSize(width / scale, width / scale);
  EDataUtil.setItemSpriteFrame(icon, bid);
}
