/*
 * Lists the chests together with the number of keys held and buttons for the packs and the
 * conditions. The key count is shown at once, while the rows wait for their prefab; from then on,
 * status and key events refill the rows from the model. Pressing a row opens the chest's window,
 * or just emits a message if the chest is finished.
 */
import { Component, Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { loadSurely } from '../../../core/loadSurely';
import { MessageEvent } from '../../../core/MessageEvent';
import { EVOLUTION_KEY, FossilBoxStatus } from '../../../dataEnum/FossilEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { FossilEvent } from './FossilEvent';
import { FossilItem } from './FossilItem';
import { type FossilChest, FossilModel } from './FossilModel';

/** The evolution chests on the plant page. */
export class FossilChestListCP extends Component {
  private readonly items = this.bind('items');
  private readonly giftBtn = this.bind('giftBtn');
  private readonly keyNum = this.bind('keyNum/num', Label);
  private readonly _item: FossilItem[] = [];

  override start(): void {
    // Decided once at the start; later events don't change whether the button shows.
    this.giftBtn.active = uiManager.canOpen(UIID.UIFossilGift);
    EventMgr.on(FossilEvent.FOSSIL_UPDATE_BOX_KEY, this.updateKey, this);
    this.updateKey();
    // The row listeners are added inside the callback because updateView creates cells from this
    // prefab. The direct call at the end draws the chests the model already holds, whose event may
    // have passed before the listeners existed.
    loadSurely('ui/prefabs/fossil/FossilItem', this, () => {
      EventMgr.on(FossilEvent.FOSSIL_UPDATE_STATUS, this.updateView, this);
      // Keys affect the rows too, since isReady compares them with the price.
      EventMgr.on(FossilEvent.FOSSIL_UPDATE_BOX_KEY, this.updateView, this);
      this.updateView();
    });
  }

  updateView(): void {
    for (const [i, chest] of FossilModel.getFossilStatusDate().entries()) {
      if (!EDataUtil.getItemEData(chest.chest_id)) {
        FossilModel.note('没有该物品:', chest.chest_id);
        return;
      }
      const item = this._item[i] ?? FossilItem.create(this.items);
      this._item[i] = item;
      this.fill(item, chest);
    }
  }

  clickGiftBtn(): void {
    uiManager.open(UIID.UIFossilGift);
  }

  clickRuleBtn(): void {
    uiManager.open(UIID.UIFossilGiftCondition);
  }

  private updateKey(): void {
    this.keyNum.text = String(FossilModel.getFossilBoxKeyByBoxType(EVOLUTION_KEY));
  }

  private fill(item: FossilItem, chest: FossilChest): void {
    const { chest_id: bid, unlock } = chest;
    // A locked chest is dimmed and gets the lock text, but keeps its price and still opens the
    // window. A finished one is dimmed without a lock, has a null price and only shows the
    // message.
    const isLocked = unlock === FossilBoxStatus.Lock;
    const isOver = unlock === FossilBoxStatus.Over;
    const open = () => uiManager.open(UIID.UIFossilBox, bid);
    const tellOver = () => EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_FOSSIL_GIFT_OVER);
    item.bindArgs({
      bid,
      fossilExtType: EDataUtil.getItemEData(bid)?.quality ?? 0,
      mask: isLocked || isOver,
      ...(isLocked && { maskName: gameUtil.getI18nString(langEnum.UI_FOSSIL_CHECK_LOCK_CON) }),
      price: isOver ? null : FossilModel.getPrice(bid),
      isReady: FossilModel.canOpen(chest),
      clickFun: isOver ? tellOver : open,
    });
  }
}

register({ FossilChestListCP });
