import { Component, Node, register, Sprite, tween } from '../../../engine';
import { EDataUtil } from '../../util/EDataUtil';
import { assetsMgr } from '../AssetMgr';

/** Larger than in the deck, as the player is meant to look at them. */
const SCALE = 1.15;
/** Scales of the frame and the plant, as on the card. */
const FRAME = 0.95;
const PLANT = 0.66;

/** The copy of a card shown before the battle when both sides play the same deck. */
export class LevRoleCopyNode extends Component {
  /** Starts the flight; false if there is nothing to show and the node can be removed. */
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
