import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { ShopType } from '../../../dataEnum/ShopEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ModModel } from '../../common/unlocks/ModModel';
import { JumpModel } from '../../main/jump/JumpModel';
import { ShopModel } from './ShopModel';
import { shopsOf, toShop } from './toShop';

/** The code of the message that there isn't enough of something. */
const TOO_LITTLE = 1062;
/** Jumps to where more can be had: friends give hearts, a chest of the daily tasks a ticket. */
const jumps: Readonly<Record<number, number | undefined>> = {
  [AssetVOCodeType.FRIEND_VALUE]: 10,
  [AssetVOCodeType.ARENA_TICKETS]: 7,
};

/** Whether one of today's goods is this currency and still for sale. */
const isSoldToday = (code: number): boolean =>
  ShopModel.getGoods(ShopType.Daily).some(
    (good) =>
      EDataUtil.getShopGoodEData(good.goods_id)?.item_bid === code &&
      !ShopModel.isSoldOut(good) &&
      !ShopModel.isLocked(good.index),
  );

/** Leads to where more of a currency can be had. */
function wayTo(code: number): (() => void) | undefined {
  const shop = shopsOf[code] ?? (isSoldToday(code) ? ShopType.Daily : undefined);
  if (shop) return ModModel.isOpen(CliModIndex.MAIN_SHOP) ? () => toShop(shop) : undefined;
  const jump = jumps[code];
  return jump && JumpModel.canJump(jump) ? () => JumpModel.jumpToBid(jump) : undefined;
}

/** Says what the player is short of, and offers the way to more. */
export function tellMissing(item: number): void {
  const desc = gameUtil.getI18nString(TOO_LITTLE, EDataUtil.getItemName(item) ?? '') ?? '';
  const way = wayTo(item);
  if (!way) {
    EventMgr.emit(MessageEvent.MESSAGE_TIP, desc);
    return;
  }
  uiManager.open(UIID.UINotify, {
    desc,
    confirmText: gameUtil.getI18nString(langEnum.UI_GO_TO),
    confirmCallback: way,
    cancelCallback() {},
  });
}
