/*
 * Chooses how to ask the player before a purchase. ask() picks a window by the kind of good and
 * its price, and the caller's callbacks do the buying or start the video, so this class sends
 * nothing itself. The window opened last is remembered, which lets close() remove a question that
 * no longer holds.
 */
import { ItemType } from '../../../dataEnum/ItemType';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ShopGoodType, VIDEO } from '../../../dataEnum/ShopEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import type { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { nextVideo } from './nextVideo';
import { type Price, videoTime } from './priceOf';
import { type Good, ShopModel } from './ShopModel';
import { tellMissing } from './tellMissing';

export interface Ways {
  /** The player agrees to the price. */
  buy(): void;
  /** The good costs a video. */
  watch(): void;
}

/** Shows a good and its price before it is bought. */
export class PurchaseQuestion {
  private view: BaseView | null = null;

  ask(good: Good, price: Price, ways: Ways): void {
    const row = EDataUtil.getShopGoodEData(good.goods_id);
    // Goods without a configuration row and sold-out goods raise no question.
    if (!row || ShopModel.isSoldOut(good)) return;
    const { item_bid: bid, num, type, name } = row;
    const { code: costType, amount: costNum, isEnough } = price;
    // Boxes come before the check for enough currency, because a box whose video is not ready yet
    // still gets its window.
    if (EDataUtil.getItemType(bid) === ItemType.Box) this.askForBox(bid, price, ways);
    else if (!isEnough) tellMissing(costType);
    else if (costNum <= 0) ways.buy();
    else if (type === ShopGoodType.Plant && costType !== AssetVOCodeType.DIAMOND) {
      const card = { bid, num, costType, costNum, callback: ways.buy };
      uiManager.open(UIID.UIItemCostTip, card, this.keep);
    } else this.askFor(gameUtil.getI18nConfigString(name) ?? '', price, ways.buy);
  }

  /** Also shows what the box can hold. */
  askForBox(bid: number, { code, amount, isEnough }: Price, { buy, watch }: Ways): void {
    // A video that can't be watched yet is not a missing currency: the window opens without a
    // callback and says when the next one is due.
    if (code === VIDEO && !isEnough) {
      uiManager.open(UIID.UIBoxTip, { bid, tip: nextVideo(videoTime()) }, this.keep);
    } else if (!isEnough) tellMissing(code);
    else if (code === VIDEO) {
      uiManager.open(UIID.UIBoxTip, { bid, isAd: true, callback: watch }, this.keep);
    } else {
      const box = { bid, costType: code, costNum: amount, callback: buy };
      uiManager.open(UIID.UIBoxTip, box, this.keep);
    }
  }

  /** A question without a picture. */
  askFor(what: string, { code, amount }: Price, buy: () => void): void {
    const price = EDataUtil.priceInWords(code, amount);
    const desc = `${what}\n${gameUtil.getI18nString(langEnum.UI_SHOP_BUY_TIP, price)}`;
    const answers = { confirmCallback: buy, cancelCallback() {} };
    uiManager.open(UIID.UINotify, { desc, ...answers }, this.keep);
  }

  /** The question may be out of date. */
  close(): void {
    uiManager.close(this.view);
    this.view = null;
  }

  /**
   * Passed to uiManager as a bare callback, so it is an arrow function that keeps its object. If
   * no view could be opened, null is stored.
   */
  private readonly keep = (_error: null, view: BaseView | null): void => {
    this.view = view;
  };
}
