/*
 * Shows the wish box in the shop: its icon and name, the first plants on offer, and a bar of how
 * much wish value the player has against what the box costs. The constants are read once, when the
 * component is created, while the wish value is read afresh from RoleModel at every update. A tap
 * opens the choosing window, and the plants confirmed there go on to ShopController.
 */
import { Component, Label, Node, ProgressBar, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { WISHED_CARDS } from '../../../dataEnum/ShopEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { ShopController } from './ShopController';
import { ShopSubItem } from './ShopSubItem';

const CHOICES = 3;
const [WIDTH, SCALE] = [62, 0.58];

/** A box that the player fills with plants of their choice. Each super box fills up its bar. */
export class WishBox extends Component {
  private readonly wishBoxIcon = this.bind('wishBoxIcon', Sprite);
  private readonly wishBoxName = this.bind('wishBoxName', Label);
  private readonly wishValue = this.bind('wishValue', Label);
  private readonly wishBar = this.bind('wishBar', ProgressBar);
  /** Highlights the full box, which the player should see first. */
  private readonly shine = this.bind('shine');
  private readonly wishes = this.bind('wishes');
  private readonly data = EDataUtil.getShopGoodStaticEData() ?? {};

  override start(): void {
    const { wish_item_bid: bid } = this.data;
    EDataUtil.setItemSpriteFrame(this.wishBoxIcon, bid);
    this.wishBoxName.text = EDataUtil.getItemName(bid) ?? '';
    this.showWishes();
    UITouchListener.get(this.node).on('end', this.openWishBox, this);
    EventMgr.on(RoleEvent.UPDATE_ASSET_(AssetVOCodeType.WISH), this.updateFriendVal, this);
    EventMgr.on(RoleEvent.INIT_ASSET, this.updateFriendVal, this);
    // The events only report later changes, so the present value has to be drawn once by hand.
    this.updateFriendVal();
  }

  updateFriendVal(): void {
    const { wish } = RoleModel.asset;
    const { wish_value: needed = 1 } = this.data;
    this.wishValue.text = `${wish}/${needed}`;
    // With 30 of 100 the bar stands at 0.3. With 250 of 100 it is capped at 1, though the label
    // still reads 250/100.
    this.wishBar.progress = Math.min(1, wish / needed);
    this.shine.active = wish >= needed;
  }

  /** One slot for each plant the player can choose. */
  private showWishes(): void {
    // A table with fewer rows gives fewer slots, and a missing one gives none.
    const plants = Object.values(EDataUtil.getShopGoodWishEData() ?? {}).slice(0, CHOICES);
    for (const { zw_bid: bid } of plants) {
      const holder = new Node('wish');
      holder.setSize(WIDTH, WIDTH);
      this.wishes.addChild(holder);
      const item = ShopSubItem.create(holder);
      item.node.scale = SCALE;
      item.updateArgs({ bid, num: WISHED_CARDS, numPre: 'x' });
    }
  }

  openWishBox(): void {
    const { data } = this;
    uiManager.open(UIID.UIWishBoxTip, {
      bid: data.wish_item_bid ?? 0,
      data,
      // Runs only if the player confirms a full choice; closing the window any other way buys
      // nothing here.
      callback: (plants) => ShopController.boxShopBuyWishBox(plants),
    });
  }
}

register({ WishBox });
