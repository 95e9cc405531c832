import { Component, Label, ProgressBar, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { ShopController } from './ShopController';

/** A box that the player fills with what he wishes for. Each super box brings it nearer. */
export class WishBox extends Component {
  private readonly wishBoxIcon = this.bind('wishBoxIcon', Sprite);
  private readonly wishBoxName = this.bind('wishBoxName', Label);
  private readonly wishValue = this.bind('wishValue', Label);
  private readonly wishBar = this.bind('wishBar', ProgressBar);
  /** The full box is what the player should see first. */
  private readonly shine = this.bind('shine');
  private readonly data = EDataUtil.getShopGoodStaticEData() ?? {};

  override start(): void {
    const { wish_item_bid: bid } = this.data;
    EDataUtil.setItemSpriteFrame(this.wishBoxIcon, bid);
    this.wishBoxName.text = EDataUtil.getItemName(bid) ?? '';
    UITouchListener.get(this.node).on('end', this.openWishBox, this);
    EventMgr.on(RoleEvent.UPDATE_ASSET_(AssetVOCodeType.WISH), this.updateFriendVal, this);
    EventMgr.on(RoleEvent.INIT_ASSET, this.updateFriendVal, this);
    this.updateFriendVal();
  }

  updateFriendVal(): void {
    const { wish } = RoleModel.asset;
    const { wish_value: needed = 1 } = this.data;
    this.wishValue.text = `${wish}/${needed}`;
    this.wishBar.progress = Math.min(1, wish / needed);
    this.shine.active = wish >= needed;
  }

  openWishBox(): void {
    const { data } = this;
    uiManager.open(UIID.UIWishBoxTip, {
      bid: data.wish_item_bid ?? 0,
      data,
      callback: (plants) => ShopController.boxShopBuyWishBox(plants),
    });
  }
}

register({ WishBox });
