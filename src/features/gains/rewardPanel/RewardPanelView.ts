/*
 * Presents one gained bid and sends the player on to where it is put to use. Opening stores the
 * bid and its type, which choose between a skin cell and a plain sprite; the button handler reads
 * the same two fields again to choose the destination.
 */
import { Label, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ItemType } from '../../../dataEnum/ItemType';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { tipWays } from '../../../util/data/openTip';
import { EDataUtil } from '../../../util/EDataUtil';
import { HeadAdornEvent } from '../../account/headAdorn/HeadAdornEvent';
import { PlantSkinItem } from '../../garden/battlefield/PlantSkinItem';
import { SkinModel } from '../../garden/battlefield/SkinModel';

/** The jump to the battlefield skins. */
const SKIN_JUMP = 27;

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIRewardPanel]: { bid: number };
  }
}

/** Shows a new battlefield skin or adornment, and leads to where it can be used. */
export class RewardPanelView extends BaseView {
  private readonly nameLabel = this.bind('nameLabel', Label);
  private readonly rewardSprite = this.bind('rewardSprite', Sprite);
  private readonly itemNode = this.bind('itemNode');
  private readonly aureolelayout = this.bind('aureolelayout');
  private bid = 0;
  private type: ItemType | undefined;
  private _item: PlantSkinItem | null = null;

  override onOpen(_previous: number, { bid }: { bid: number }): void {
    this.bid = bid;
    this.type = EDataUtil.getItemType(bid);
    this.nameLabel.text = EDataUtil.getItemName(bid) ?? '';
    const isSkin = this.type === ItemType.Skin;
    this.itemNode.active = isSkin;
    // For a bid of any other type, both the cell and the sprite stay hidden.
    this.rewardSprite.node.active = this.type === ItemType.HeadAdorn;
    if (isSkin) {
      // The cell is created for the first skin and kept; later skins just fill it again.
      this._item ??= PlantSkinItem.create(this.itemNode);
      this._item.init(bid);
    } else EDataUtil.setItemSpriteFrame(this.rewardSprite, bid);
    // A skin lights the children 0 to 2, anything else just child 0.
    const halos = isSkin ? 3 : 1;
    for (const [i, halo] of this.aureolelayout.children.entries()) halo.active = i < halos;
  }

  checkBtnEvent(): void {
    const { bid } = this;
    if (this.type === ItemType.Skin) {
      // Has to be set before the jump: PlantSkinItem.isNext compares its own id with it to decide
      // which cell the arrow points at.
      SkinModel.wanted = bid;
      tipWays.jumpToBid(SKIN_JUMP);
    } else {
      uiManager.open(UIID.UIHeadAdorn, () =>
        EventMgr.emit(HeadAdornEvent.UPDATE_DATA, { is_new: true, bid }),
      );
    }
    this.close();
  }
}

register({ RewardPanelView });
