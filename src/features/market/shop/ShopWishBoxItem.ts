/*
 * Draws one plant as a card, with a frame chosen by its quality and a mark if the player doesn't
 * own it yet. clickItem flips the selected flag and the tip together, and sets no limit itself:
 * WishBoxTipView calls it only after its own list of choices has changed. Each bindData creates
 * another PlantItem under the card, so a cell is bound once.
 */
import { Component, register, Sprite } from '../../../../engine';
import { EDataUtil } from '../../../util/EDataUtil';
import { PlantItem } from '../../garden/plant/PlantItem';
import { isNewPlant } from './isNewPlant';

const SCALE = 0.92;

/** A plant that can be chosen for the wish box. */
export class ShopWishBoxItem extends Component {
  private readonly card = this.bind('card');
  private readonly selectTip = this.bind('selectTip');
  private readonly frame = this.bind('selectTip/frame', Sprite);
  private readonly newIcon = this.bind('newIcon');
  selected = false;
  zw_bid = 0;

  bindData(bid: number): void {
    this.zw_bid = bid;
    const plant = PlantItem.create(this.card);
    plant.bindArgs({ bid }, false);
    plant.node.scale = this.selectTip.scale = SCALE;
    EDataUtil.setPlantSpriteFrame(this.frame, `bg_${EDataUtil.getPlantEData(bid)?.quality}`, false);
    this.selectTip.active = false;
    this.newIcon.active = isNewPlant(bid);
  }

  clickItem(): void {
    this.selected = !this.selected;
    this.selectTip.active = this.selected;
  }
}

register({ ShopWishBoxItem });
