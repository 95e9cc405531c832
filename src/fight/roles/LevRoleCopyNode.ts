import { Component, Node, register, Sprite, tween } from '../../../engine';
import { EDataUtil } from '../../util/EDataUtil';
import { assetsMgr } from '../AssetMgr';

const SCALE = 0.4;

/** The copy of a card that flies to the other side when both play the same deck. */
export class LevRoleCopyNode extends Component {
  /** Starts the flight; false when there is nothing to show, and the node may go. */
  setShow(bid: number, x: number, y: number): boolean {
    const plant = EDataUtil.getPlantEData(bid);
    if (!plant) return false;
    this.addPicture(assetsMgr.getQualityBgURL(plant.quality));
    this.addPicture(assetsMgr.getModelFrameURL(plant.res_bid));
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

  private addPicture(url: string): void {
    const child = new Node('picture');
    const sprite = child.addComponent(Sprite);
    this.node.addChild(child);
    EDataUtil.setSpriteFrame(sprite, url);
  }
}

register({ LevRoleCopyNode });
