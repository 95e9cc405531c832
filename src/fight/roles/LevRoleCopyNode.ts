import { Component, Node, register, Sprite, tween } from '../../../engine';
import { EDataUtil } from '../../util/EDataUtil';
import { assetsMgr } from '../AssetMgr';

/** Larger than in the deck, since the player is to look at them. */
const SCALE = 1.15;
/** Of its frame and its plant, as on the card. */
const FRAME = 0.95;
const PLANT = 0.66;

/** The copy of a card that is shown before the battle, when both play the same deck. */
export class LevRoleCopyNode extends Component {
  /** Starts the flight; false when there is nothing to show, and the node may go. */
  setShow(bid: number, x: number, y: number): boolean {
    const plant = EDataUtil.getPlantEData(bid);
    if (!plant) return false;
    this.addPicture(assetsMgr.getQualityBgURL(plant.quality), FRAME);
    this.addPicture(assetsMgr.getModelFrameURL(plant.res_bid), PLANT);
    const { node } = this;
    node.setScale(SCALE);
    tween(node)
      .to(1, { x })
      .wait(2)
      .to(1, { y, opacity: 100 })
      .call(() => node.destroy())
      .start();
    return true;
  }

  private addPicture(url: string, scale: number): void {
    const child = new Node('picture');
    child.setScale(scale);
    const sprite = child.addComponent(Sprite);
    this.node.addChild(child);
    EDataUtil.setSpriteFrame(sprite, url);
  }
}

register({ LevRoleCopyNode });
