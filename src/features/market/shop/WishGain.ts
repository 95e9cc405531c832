import { Component, Label, ProgressBar, register, Sprite } from '../../../../engine';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleModel } from '../../account/role/RoleModel';

/** How much a super box has added to the wish box's bar. */
export class WishGain extends Component {
  private readonly icon = this.bind('icon', Sprite);
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly value = this.bind('value', Label);

  /** Returns whether that box has added anything. */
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
