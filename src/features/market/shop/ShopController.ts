import { Config } from '../../../Config';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ShopType } from '../../../dataEnum/ShopEnum';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS10700,
  CS10701,
  CS10702,
  CS10704,
  CS10705,
  CS10706,
  CS10750,
  CS10751,
  type SC10689,
  type SC10700,
  type SC10701,
  type SC10702,
  type SC10704,
  type SC10705,
  type SC10706,
  type SC10707,
  type SC10750,
  type SC11303,
} from '../../../proto/ProtoMessages';
import { GameEvent } from '../../../util/GameEvent';
import { ServerTime } from '../../../util/ServerTime';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { MainMenuID } from '../../main/main/MainEnum';
import { MainEvent } from '../../main/main/MainEvent';
import { PurchaseQuestion, type Ways } from './PurchaseQuestion';
import { isSamePrice, type Price, priceOf } from './priceOf';
import { ShopEvent } from './ShopEvent';
import { type Good, ShopModel } from './ShopModel';
import { VideoOrder } from './VideoOrder';

/** Buys in the shops. */
class Controller extends BaseController {
  private readonly question = new PurchaseQuestion();
  /** What the current video pays for. */
  private adPurchase: CS10701 | null = null;
  private readonly boxOrder = new VideoOrder();
  private readonly freeOrder = new VideoOrder();

  initListener(): void {
    protoLib.on(10689, this.onRecv10689, this);
    protoLib.on(10700, this.onRecv10700, this);
    protoLib.on(10701, this.onRecv10701, this);
    protoLib.on(10702, this.onRecv10702, this);
    protoLib.on(10704, this.onRecv10704, this);
    protoLib.on(10705, this.onRecv10705, this);
    protoLib.on(10706, this.onRecv10706, this);
    protoLib.on(10707, this.onRecv10707, this);
    protoLib.on(10750, this.onRecv10750, this);
    protoLib.on(11303, this.onRecv11303, this);
    EventMgr.on(ShopEvent.TO_SHOP, this.seek, this);
    EventMgr.on(GameEvent.NORMAL_WEB_SOCKET_CLOSED, this.onLineLost, this);
    AdController.setClaim(AdType.ShopBox, () => this.adBuyItem());
    AdController.setClaim(AdType.ShopDaily, () => this.shopRefresh(ShopType.Daily));
    AdController.setClaim(AdType.ShopFree, () => this.takeFreeADReward());
    AdController.setClaim(AdType.TenDraws, () => this.boxShopBuyTenDrawsBox());
  }

  /** The page may still be loading; it looks up later what to show. */
  private seek({ type }: { type: ShopType }): void {
    // In builds where videos replace money, diamonds come from a free chest instead of a shop.
    ShopModel.sought = Config.PureAD && type === ShopType.Diamond ? ShopType.Free : type;
    EventMgr.emit(MainEvent.MAIN_MENU_SELECT, { id: MainMenuID.Shop });
  }

  /** Requests a shop's goods. */
  send10700(shop: ShopType): void {
    protoLib.ask(CS10700.of({ shop_id: shop }));
  }

  /** Asks the player about a good, then buys it. `index` counts from 1. */
  openTip(shop: ShopType, index: number): void {
    const good = ShopModel.getGood(shop, index);
    const price = good && priceOf(shop, good);
    if (!price || ShopModel.awaitsGoods(shop)) return;
    const buy = () => this.buyIfSame(shop, good, price);
    const watch = () => {
      // The connection may be lost during the video, but the goods stay the same.
      this.adPurchase = CS10701.of({ shop_id: shop, index, num: 1 });
      AdController.watchVideo(AdType.ShopBox);
    };
    this.question.ask(good, price, { buy, watch });
  }

  /** Asks for confirmation, then buys something that isn't in a shop's list. */
  askFor(what: string, price: Price, buy: () => void): void {
    this.question.askFor(what, price, buy);
  }

  /** The same for a box, showing the player what it can hold. */
  askForBox(box: number, price: Price, ways: Ways): void {
    this.question.askForBox(box, price, ways);
  }

  shopBuy(shop: ShopType, index: number, num = 1): void {
    protoLib.order(CS10701.of({ shop_id: shop, index, num }));
  }

  /** The video for a box has been watched. The next one has to wait from now on. */
  adBuyItem(): void {
    const order = this.adPurchase;
    this.adPurchase = null;
    if (order) this.boxOrder.give(order, () => ShopModel.advertCD <= ServerTime.nowInt);
  }

  /** Replaces the goods. */
  shopRefresh(shop: ShopType): void {
    if (protoLib.order(CS10702.of({ shop_id: shop }))) ShopModel.awaitGoods(shop);
  }

  /** The same for diamonds instead of a video. */
  payRefresh(): void {
    ShopModel.awaitGoods(ShopType.Daily);
    AdController.send10689(AdType.ShopDaily);
  }

  boxShopBuyTenDrawsBox(): void {
    protoLib.order(new CS10704());
  }

  /** With the three chosen plants. */
  boxShopBuyWishBox(plants: readonly number[]): void {
    protoLib.order(CS10705.of({ item_bids: [...plants] }));
  }

  buyHighEmoji(): void {
    protoLib.order(new CS10706());
  }

  send10708(shop: ShopType): void {
    ShopModel.lookedShop(shop);
  }

  /** A video for a box has been watched, which may complete it. */
  send10750(goods: number): void {
    const stateOf = () => {
      const { bought_times, ad_times } = ShopModel.getFreeGood(goods) ?? {};
      return `${bought_times} ${ad_times}`;
    };
    const before = stateOf();
    this.freeOrder.give(CS10750.of({ goods_id: goods }), () => stateOf() === before);
  }

  /** Claims a box whose videos have all been watched. There is no answer of its own. */
  send10751(goods: number): void {
    protoLib.send(CS10751.of({ goods_id: goods }));
  }

  /** Plays a video for one of the boxes that cost videos. */
  showFreeAD(goods: number): void {
    if (!goods) return;
    ShopModel.freeID = goods;
    AdController.watchVideo(AdType.ShopFree);
  }

  takeFreeADReward(): void {
    const { freeID } = ShopModel;
    ShopModel.freeID = null;
    if (freeID) this.send10750(freeID);
  }

  /**
   * While the question was open, the shop may have got new goods, with a different one at this
   * index. Or the price has changed, for example because a key has arrived: then the player is
   * asked again.
   */
  private buyIfSame(shop: ShopType, { index, goods_id }: Good, agreed: Price): void {
    const good = ShopModel.getGood(shop, index);
    if (good?.goods_id !== goods_id || ShopModel.awaitsGoods(shop)) {
      EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_REFRESH_SHOP_OVER);
    } else if (isSamePrice(agreed, priceOf(shop, good))) this.shopBuy(shop, index);
    else this.openTip(shop, index);
  }

  /** It isn't known whether an order has arrived: the player first sees what they have. */
  private onLineLost(): void {
    this.question.close();
    ShopModel.awaitGoods();
    this.boxOrder.loseLine();
    this.freeOrder.loseLine();
  }

  private onRecv10689({ type, code }: SC10689): void {
    if (type === AdType.ShopDaily && !this.isOK(code)) ShopModel.keepGoods(ShopType.Daily);
  }

  private onRecv10700(message: SC10700): void {
    ShopModel.note(message);
    ShopModel.updateShop(message);
    if (message.shop_id === ShopType.Box) this.boxOrder.renew();
    EventMgr.emit(ShopEvent.UPDATE_SHOPREAD);
  }

  private onRecv10701(message: SC10701): void {
    if (message.shop_id === ShopType.Box) this.boxOrder.answered();
    ShopModel.note(message);
    if (!this.tellResult(message.code)) return;
    ShopModel.updateGood(message);
    EventMgr.emit(ShopEvent.UPDATE_SHOPREAD);
  }

  private onRecv10702({ code }: SC10702): void {
    if (!this.tellResult(code)) ShopModel.keepGoods(ShopType.Daily);
    EventMgr.emit(ShopEvent.UPDATE_SHOPREAD);
  }

  private onRecv10704({ code }: SC10704): void {
    this.tellResult(code);
  }

  private onRecv10705({ code }: SC10705): void {
    this.tellResult(code);
  }

  private onRecv10706({ code }: SC10706): void {
    this.tellResult(code);
  }

  private onRecv10707({ is_buy }: SC10707): void {
    ShopModel.getHighEmoji = is_buy === 1;
    EventMgr.emit(ShopEvent.BUY_EMOJI);
  }

  private onRecv10750(message: SC10750): void {
    ShopModel.note(message);
    ShopModel.updateFreeShop(message);
    this.freeOrder.renew();
  }

  private onRecv11303({ month_card_timeout }: SC11303): void {
    ShopModel.updateMonth(month_card_timeout);
  }
}

export const ShopController = new Controller();
