/*
 * Sells the super box, whose contents and prices come from one static configuration row. The price
 * is worked out anew at each use: a video if one is ready in builds that allow it, otherwise the
 * month card price or the ordinary one. Events about videos, the month card and assets redraw the
 * button and the note. A tap opens a question, and its answer buys the box or plays the video.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ShopType, VIDEO } from '../../../dataEnum/ShopEnum';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { RoleEvent } from '../../account/role/RoleEvent';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { awaitVideo } from './nextVideo';
import { PriceTag } from './PriceTag';
import { isSamePrice, type Price, priceOfAsset } from './priceOf';
import { ShopController } from './ShopController';
import { ShopEvent } from './ShopEvent';
import { ShopModel } from './ShopModel';

/** The super box: ten draws at once. */
export class ShopBoxTenDrawsItem extends Component {
  private readonly icon = this.bind('icon', Sprite);
  private readonly title = this.bind('title', Label);
  private readonly suffix = this.bind('suffix', Label);
  private readonly desc = this.bind('desc', Label);
  private readonly tenDrawsBtn = this.bind('tenDrawsBtn', PriceTag);
  /** The price with a month card. */
  private readonly dpriceNode = this.bind('dpriceNode');
  private readonly monthLabel = this.bind('monthLabel', Label);
  private readonly dpriceIcon = this.bind('dpriceIcon', Sprite);
  private readonly discountPrice = this.bind('discountPrice', Label);
  private readonly timeLabel = this.bind('timeLabel', Label);
  private readonly countdown = this.timeLabel.addComponent(CountdownCP);
  /**
   * The fallback is an empty row, so each field may be undefined and is given a default or checked
   * where it is used.
   */
  private readonly data = EDataUtil.getShopGoodStaticEData() ?? {};

  /** Placed after all boxes, even if they load later. */
  static create(parent: Node | null): ShopBoxTenDrawsItem {
    return makeCell(ShopBoxTenDrawsItem, 'ui/prefabs/shop/ShopBoxTenDrawsItem', parent, 1);
  }

  override start(): void {
    const { data } = this;
    // Missing keys and missing texts both become an empty label.
    const text = (key = '') => gameUtil.getI18nConfigString(key) ?? '';
    EDataUtil.setItemSpriteFrame(this.icon, data.super_item_bid);
    this.title.text = EDataUtil.getItemName(data.super_item_bid) ?? '';
    this.suffix.text = text(data.super_desc_lang_code1);
    this.desc.text = text(data.super_desc_lang_code2);
    this.monthLabel.text = text(data.super_month_card_lang_code);
    EDataUtil.setItemSpriteFrame(this.dpriceIcon, data.super_asset_type);
    this.discountPrice.text = gameUtil.grouped(data.super_month_card_asset_val ?? 0);
    // Hidden by opacity, so the node itself stays active.
    this.dpriceNode.opacity = Config.IsWX ? 0 : 255;
    UITouchListener.get(this.bind('superBox')).on('end', this.clickTenDrawsBox, this);
    for (const event of [
      ShopEvent.UPDATE_TEN_BOX_AD,
      ShopEvent.UPDATE_MONTH,
      RoleEvent.UPDATE_ASSET,
      RoleEvent.INIT_ASSET,
    ]) {
      // Each of these can change the price, whether it can be paid, or the time of the next video.
      EventMgr.on(event, this.updateView, this);
    }
    this.updateView();
  }

  updateView(): void {
    const { left, price } = this;
    const { advertCD } = ShopModel;
    // Only a negative number means sold out. With -1 the button says so, with 0 there is no note,
    // and with 3 the note says 3.
    const isSoldOut = left < 0;
    if (isSoldOut) this.tenDrawsBtn.showSoldOut();
    else this.tenDrawsBtn.show(price);
    this.countdown.clear();
    // While the next video is awaited, the price getter already returns the ordinary price, so the
    // box can still be bought and the note counts down. The number left is shown again afterwards.
    if (!isSoldOut && this.isForVideo && advertCD > ServerTime.now) {
      awaitVideo(this.countdown, advertCD, () => this.updateView());
    } else if (left === 0) this.timeLabel.text = '';
    else this.timeLabel.text = gameUtil.getI18nString(langEnum.UI_SHOP_LEFT, Math.max(0, left));
  }

  clickTenDrawsBox(): void {
    // The price is fixed here for the question, to be compared with the current one when the
    // player agrees.
    const { price } = this;
    const bid = this.data.super_item_bid;
    // The button still shows when sold out, so the tap is turned away here.
    if (!bid || this.left < 0) return;
    ShopController.askForBox(bid, price, {
      // The month card may have expired while the question was open.
      buy: () =>
        isSamePrice(price, this.price)
          ? ShopController.boxShopBuyTenDrawsBox()
          : this.clickTenDrawsBox(),
      watch: () => AdController.watchVideo(AdType.TenDraws),
    });
  }

  /** How many are left today: negative for none, 0 for no limit. */
  private get left(): number {
    // Until the shop's data has arrived this gives 0, which reads as no limit.
    return ShopModel.getShop(ShopType.Box)?.times ?? 0;
  }

  /** In builds where videos replace money, this box also costs a video. */
  private get isForVideo(): boolean {
    return Config.PureAD && this.data.super_is_ad === 1;
  }

  private get price(): Price {
    const { super_asset_type, super_asset_val, super_month_card_asset_val } = this.data;
    // A ready video goes before any currency. The comparison mirrors the one in updateView(): when
    // advertCD equals the current time, the video is ready and no countdown runs.
    if (this.isForVideo && ShopModel.advertCD <= ServerTime.now) return priceOfAsset([VIDEO, 1]);
    // A month card that can't be bought is taken as one the player has. With prices of 100 and 80,
    // they pay 80, and 100 once it can be bought again.
    const hasCard = !ShopModel.monthCardCanBuy();
    const amount = hasCard ? super_month_card_asset_val : super_asset_val;
    return priceOfAsset([super_asset_type ?? 0, amount ?? 0]);
  }
}

register({ ShopBoxTenDrawsItem });
