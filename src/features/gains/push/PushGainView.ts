import { register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { playSoundEffects } from '../../../core/playSoundEffects';
import { HeadAdornType } from '../../../dataEnum/HeadAdornType';
import { ItemType } from '../../../dataEnum/ItemType';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { AdType } from '../ad/AdEnum';
import { AdOffer } from '../ad/AdOffer';
import { GainItem } from '../box/GainItem';
import { type Gain, PushEvent } from './PushEvent';
import { PushModel } from './PushModel';

const ITEM_SCALE = 0.6;
const LEGENDARY = 4;

function soundOf({ bid }: Gain, type: ItemType | undefined): string {
  if (bid === AssetVOCodeType.DIAMOND) return 'getDiamond';
  if (bid === AssetVOCodeType.GOLD) return 'getGlod';
  const legendary = type === ItemType.Plant && EDataUtil.getPlantEData(bid)?.quality === LEGENDARY;
  return legendary ? 'getLegend' : 'getOrdinary';
}

/** Shows the waiting gains one after the other; a tap leads to the next, buttons come with the last. */
export class PushGainView extends BaseView {
  private readonly rewardNode = this.bind('rewardNode');
  private readonly next = this.bind('next');
  private readonly btns = this.bind('btns');
  private readonly more = this.bind('adNode', AdOffer);
  private reward: Gain | null = null;
  private type: ItemType | undefined;
  private _item: GainItem | null = null;

  override start(): void {
    this.btns.active = this.more.node.active = false;
    // The player may have seen all gains in the view before this one.
    if (PushModel.queueLength() === 0) {
      this.close();
      return;
    }
    this.node.onTouch('end', this.showGain, this);
    this.showGain();
  }

  showGain(): void {
    this.flyAway();
    const gain = PushModel.dequeue();
    if (!gain) return;
    this.reward = gain;
    this.type = EDataUtil.getItemType(gain.bid);
    this.tryEnd();
    this.rewardNode.active = this.type !== ItemType.Skin;
    if (!this.rewardNode.active) return;
    if (this._item) this._item.node.active = false;
    this._item = GainItem.create(this.rewardNode);
    this._item.node.scale = ITEM_SCALE;
    this._item.init(gain, this.btns.active);
    if (this.type === ItemType.Asset) EventMgr.emit(RoleEvent.UPDATE_ASSET_(gain.bid));
    playSoundEffects(soundOf(gain, this.type));
  }

  /** The last gain is shown. */
  tryEnd(): void {
    if (PushModel.queueLength() > 0) return;
    this.node.offTouch('end', this.showGain, this);
    this.next.active = false;
    this.btns.active = true;
    // The box behind it offers more of all that an expedition brought.
    if (PushModel.offer === AdType.AdventureExt && PushModel.displays.length > 0) return;
    this.more.show(() => this.onOK());
  }

  /** The player has seen it all, or has watched the video. */
  onOK(): void {
    this.more.end();
    this.close();
    const { reward, type } = this;
    if (!reward || type !== ItemType.HeadAdorn) return;
    if (EDataUtil.getAdornEData(reward.bid)?.type === HeadAdornType.head) return;
    uiManager.open(UIID.UIRewardPanel, { bid: reward.bid });
  }

  override onClose(): void {
    this.flyAway();
  }

  /** Currencies leave for their counters. */
  private flyAway(): void {
    const { reward, type } = this;
    if (!reward || type !== ItemType.Asset) return;
    if (EDataUtil.getItemEData(reward.bid)?.is_push !== 1) return;
    this.type = undefined;
    EventMgr.emit(PushEvent.PUSH_FLY, reward);
  }
}

register({ PushGainView });
