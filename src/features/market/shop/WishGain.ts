import { Component, Label, ProgressBar, register, Sprite } from '../../../../engine';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleModel } from '../../account/role/RoleModel';

/** How near a super box has brought the wish box. */
export class WishGain extends Component {
  private readonly icon = this.bind('icon', Sprite);
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly value = this.bind('value', Label);

  /** Returns whether that box has brought it nearer. */
  show(box: number): boolean {
    const {
      super_item_bid,
      wish_item_bid,
      wish_value = 1,
    } = EDataUtil.getShopGoodStaticEData() ?? {};
    const { wish } = RoleModel.asset;
    EDataUtil.setItemSpriteFrame(this.icon, wish_item_bid);
    this.bar.progress = Math.min(1, wish / wish_value);
    this.value.text = `${wish}/${wish_value}`;
    this.node.active = box === super_item_bid;
    return this.node.active;
  }
}

register({ WishGain });
