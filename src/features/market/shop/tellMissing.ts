import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ModModel } from '../../common/unlocks/ModModel';
import { JumpModel } from '../../main/jump/JumpModel';
import { shopsOf, toShop } from './toShop';

/** The code whose text says that there is too little of something. */
const TOO_LITTLE = 1062;
/** The jump to the friends, who give hearts. */
const FRIENDS = 10;

/** To where more of a currency can be had. */
function wayTo(code: number): (() => void) | undefined {
  const shop = shopsOf[code];
  if (shop) return ModModel.isOpen(CliModIndex.MAIN_SHOP) ? () => toShop(shop) : undefined;
  const isHearts = code === AssetVOCodeType.FRIEND_VALUE && JumpModel.canJump(FRIENDS);
  return isHearts ? () => JumpModel.jumpToBid(FRIENDS) : undefined;
}

/** Says what the player has too little of, and offers the way to more. */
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
