/*
 * Shows one box of the shop with its picture, price and a note about how many are left. The cell
 * keeps only an index and reads the good from the model at each update, so changes to the good or
 * to the player's assets just trigger updateView(). A tap hands the index to the controller, which
 * opens the question.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ShopType, VIDEO } from '../../../dataEnum/ShopEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { GoodCell } from './GoodCell';
import { awaitVideo } from './nextVideo';
import { type Price, priceOf, videoTime } from './priceOf';
import { ShopController } from './ShopController';
import { ShopEvent } from './ShopEvent';
import { type Good, ShopModel } from './ShopModel';

/** A box in the shop. Of its several prices, the player sees one they can pay. */
export class ShopBoxItem extends Component {
  private readonly cell = GoodCell.of(this);
  private readonly desc = this.bind('desc', Label);
  private readonly icon = this.bind('icon', Sprite);
  /** How many more boxes can be had, or when one is available for a video again. */
  private readonly adCountdown = this.bind('adCountdown', Label);
  private readonly countdown = this.adCountdown.addComponent(CountdownCP);
  private index = 0;

  static create(parent: Node | null): ShopBoxItem {
    return makeCell(ShopBoxItem, 'ui/prefabs/shop/ShopBoxItem', parent);
  }

  override onLoad(): void {
    // The index is read at the time of the tap, so a cell that has been given another good opens
    // the right one.
    this.cell.onTap(() => ShopController.openTip(ShopType.Box, this.index));
    EventMgr.on(ShopEvent.UPDATE_GOOD, this.updateGood, this);
    EventMgr.on(RoleEvent.UPDATE_ASSET, this.updateView, this);
    EventMgr.on(RoleEvent.INIT_ASSET, this.updateView, this);
  }

  updateArgs(index: number): void {
    this.index = index;
    this.updateView();
  }

  updateView(): void {
    const good = ShopModel.getGood(ShopType.Box, this.index);
    const row = good && EDataUtil.getShopGoodEData(good.goods_id);
    // The index may point to nothing yet, as asset events can come before updateArgs() or the
    // goods.
    if (!good || !row) return;
    this.desc.text = gameUtil.getI18nConfigString(row.name) ?? '';
    EDataUtil.setItemSpriteFrame(this.icon, row.item_bid);
    const price = priceOf(ShopType.Box, good);
    // It costs only a video, and there are none.
    this.node.active = !!price;
    // A hidden cell stays subscribed, so a later event can bring it back once there is a price.
    if (!price) return;
    this.cell.price.show(price);
    this.cell.sell(!ShopModel.isSoldOut(good));
    this.showNote(good, price);
  }

  private updateGood({ type, index }: { type: number; index: number }): void {
    // The event names a single good of some shop, so both the shop and the index must match.
    if (type === ShopType.Box && index === this.index) this.updateView();
  }

  /** How many more the player can have at that price. */
  private showNote(good: Good, { code }: Price): void {
    const { assets = [], buy = 0 } = EDataUtil.getShopGoodEData(good.goods_id) ?? {};
    // Each entry of assets starts with the code of a means of payment.
    const hasVideo = Config.IsAD && assets.some(([way]) => way === VIDEO);
    const { UI_SHOP_LEFT, UI_SHOP_BY_KEY } = langEnum;
    // Stops an earlier countdown, which would otherwise write over the note set below.
    this.countdown.clear();
    // The box can be had for a video, yet another price is shown: the note then counts down to the
    // next video. At its end updateView() chooses the price again.
    if (hasVideo && code !== VIDEO && !ShopModel.isSoldOut(good)) {
      awaitVideo(this.countdown, videoTime(), () => this.updateView());
    } else if (buy > 0 || code === AssetVOCodeType.DIAMOND) {
      // A limit in buy counts down with purchases: with buy at 3 and bought_times at 1, 2 are
      // left. Without such a limit, the good's own goods_num is shown.
      const left = buy > 0 ? Math.max(0, buy - good.bought_times) : good.goods_num;
      // A 0 has two meanings. With a buy limit it means that none are left and is shown; without
      // one it means no limit, and the note stays empty.
      const isLimited = buy > 0 || left !== 0;
      this.adCountdown.text = isLimited ? gameUtil.getI18nString(UI_SHOP_LEFT, left) : '';
    } else this.adCountdown.text = gameUtil.getI18nString(UI_SHOP_BY_KEY);
  }
}

register({ ShopBoxItem });
