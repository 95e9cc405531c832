import { EventMgr } from '../../../core/EventMgr';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { ShopType } from '../../../dataEnum/ShopEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { UILayer } from '../../../ui/UILayer';
import { uiManager } from '../../../ui/uiManager';
import { ModModel } from '../../common/unlocks/ModModel';
import { tellWhenOpen } from '../../common/unlocks/tellWhenOpen';
import { ShopEvent } from './ShopEvent';

/** Where more of a currency is sold, by its code. */
export const shopsOf: Readonly<Record<number, ShopType | undefined>> = {
  [AssetVOCodeType.DIAMOND]: ShopType.Diamond,
  [AssetVOCodeType.GOLD]: ShopType.Gold,
};

/** Opens a shop and closes all windows. While the shops are locked, says what opens them. */
export function toShop(type: ShopType): void {
  if (!ModModel.isOpen(CliModIndex.MAIN_SHOP)) {
    tellWhenOpen(CliModIndex.MAIN_SHOP);
    return;
  }
  uiManager.closeLayer([UILayer.TopWindow, UILayer.Window]);
  EventMgr.emit(ShopEvent.TO_SHOP, { type });
}
