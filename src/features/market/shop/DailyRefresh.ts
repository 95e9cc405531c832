/*
 * Offers two ways to replace the daily shop's goods, a video and a payment, and shows how many
 * refreshes are left or how long to wait. Shop, price and limits are read afresh through getters
 * at each use, so updateView() can run at any time and no copy goes stale. Both buttons pass
 * through confirm(), which checks the wait and the limit before anything is played or paid.
 */
import { Component, Label, register } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ShopType } from '../../../dataEnum/ShopEnum';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { UIUtil } from '../../../util/UIUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { PriceTag } from './PriceTag';
import { priceOfAsset } from './priceOf';
import { ShopController } from './ShopController';
import { ShopModel } from './ShopModel';
import { tellMissing } from './tellMissing';

/** The code for having used up the day's refreshes. */
const NO_REFRESH = 1168;
/** The position of the legendary plants. */
const LEGENDS = 6;
/** The height of the first of two lines. */
const ABOVE = 15;

/** Replaces the daily shop's goods early, for a video or diamonds, a few times a day. */
export class DailyRefresh extends Component {
  private readonly limitLabel = this.bind('limitLabel', Label);
  private readonly timesLabel = this.bind('timesLabel', Label);
  private readonly refreshNode = this.bind('refreshNode', PriceTag);
  private readonly assetRefreshNode = this.bind('assetRefreshNode', PriceTag);
  private readonly countdown = this.limitLabel.addComponent(CountdownCP);

  override onLoad(): void {
    UITouchListener.get(this.refreshNode.node).on('end', this.adRefresh, this);
    UITouchListener.get(this.assetRefreshNode.node).on('end', this.assetRefresh, this);
    // Where videos are off, the paid refresh is the only one offered.
    this.refreshNode.node.active = Config.IsAD;
    // VIPs have more refreshes, and the player may be short of diamonds.
    EventMgr.on(RoleEvent.UPDATE_BASE, this.updateView, this);
    EventMgr.on(RoleEvent.UPDATE_ASSET, this.updateView, this);
    EventMgr.on(RoleEvent.INIT_ASSET, this.updateView, this);
  }

  updateView(): void {
    const { shop, price } = this;
    // The events can arrive before the shop's data does.
    if (!shop) return;
    this.refreshNode.showVideo(gameUtil.getI18nString(langEnum.UI_SHOP_REFRESH_TIP));
    // Without a configured cost there is no price, and the paid refresh is hidden.
    this.assetRefreshNode.node.active = !!price;
    if (price) this.assetRefreshNode.show(price);
    const isWaiting = shop.refresh_timeout > ServerTime.now;
    for (const { node } of [this.refreshNode, this.assetRefreshNode]) {
      // Grey is only the look; confirm() tests the same timeout again, so a tap during the wait
      // has no effect.
      UIUtil.setGreys(node, isWaiting);
    }
    this.timesLabel.node.active = !ShopModel.isLocked(LEGENDS);
    // The label moves up to make room for the second line, and sits at 0 when it stands alone.
    this.limitLabel.node.y = this.timesLabel.node.active ? ABOVE : 0;
    this.timesLabel.text = gameUtil.getI18nString(langEnum.UI_SHOP_DESC_01, shop.times);
    if (isWaiting) {
      const format = gameUtil.getI18nString(langEnum.UI_SHOP_REFRESH_TIME);
      // When the time is up, updateView() runs again, finds the wait over and writes the number of
      // refreshes into the same label.
      this.countdown.setTimestamp(shop.refresh_timeout, format, () => this.updateView());
    } else this.updateLimitCount();
  }

  /** A former VIP may have used more refreshes than they now have: the last count stays. */
  updateLimitCount(): void {
    const { left, limitCount } = this;
    // The countdown writes into this label too, so it is stopped before the count is written.
    this.countdown.clear();
    if (left < 0) return;
    const name = gameUtil.getI18nString(langEnum.UI_SHOP_DAILY_TIME);
    const { UI_SHOP_REFRESHES } = langEnum;
    this.limitLabel.text = gameUtil.getI18nString(UI_SHOP_REFRESHES, name, left, limitCount);
  }

  private get shop() {
    return ShopModel.getShop(ShopType.Daily);
  }

  private get price() {
    const cost = EDataUtil.getAdCostByType(AdType.ShopDaily)?.cost?.[0];
    return cost && priceOfAsset(cost);
  }

  /**
   * The day's limit, with an extra for VIPs. With an ad_time of 5 and a vip_add_time of 3, a VIP
   * has 8 refreshes and others have 5.
   */
  private get limitCount(): number {
    const { ad_time = 0, vip_add_time = 0 } = EDataUtil.getAdStaticEData() ?? {};
    return ad_time + (RoleModel.hasVip ? vip_add_time : 0);
  }

  /**
   * Can be negative: after 6 refreshes, a limit that falls from 8 to 5 gives -1. Callers therefore
   * compare with 0 by order, not by equality.
   */
  private get left(): number {
    return this.limitCount - (this.shop?.refresh_times ?? 0);
  }

  private adRefresh(): void {
    this.confirm(() => AdController.watchVideo(AdType.ShopDaily));
  }

  private assetRefresh(): void {
    const { price } = this;
    if (!price) return;
    const what = gameUtil.getI18nString(langEnum.UI_SHOP_CHECK);
    const ask = () => ShopController.askFor(what, price, () => ShopController.payRefresh());
    // Being short of the currency is reported only after confirm() has found a refresh left, so a
    // player who has used up the day's refreshes hears about that first.
    this.confirm(price.isEnough ? ask : () => tellMissing(price.code));
  }

  /** Checks that a refresh is left before a video plays, and asks if a legendary good would go. */
  private confirm(refresh: () => void): void {
    // The order matters: a running wait ends it silently, then a used-up limit is reported, and
    // only then does the question about losing a good come up. The refresh itself runs at once or
    // on the player's consent.
    const { shop } = this;
    if (!shop || shop.refresh_timeout > ServerTime.now) return;
    if (this.left <= 0) EventMgr.emit(MessageEvent.MESSAGE_CODE, NO_REFRESH);
    else if (!ShopModel.isHaveQuality(shop.items)) refresh();
    else {
      uiManager.open(UIID.UINotify, {
        desc: gameUtil.getI18nString(langEnum.UI_SHOP_DESC_02),
        confirmCallback: refresh,
        cancelCallback() {},
      });
    }
  }
}

register({ DailyRefresh });
