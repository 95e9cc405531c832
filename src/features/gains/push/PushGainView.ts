import { register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { playSoundEffects } from '../../../core/playSoundEffects';
import { HeadAdornType } from '../../../dataEnum/HeadAdornType';
import { ItemType } from '../../../dataEnum/ItemType';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { AdType } from '../ad/AdEnum';
import { AdOffer } from '../ad/AdOffer';
import { GainItem } from '../box/GainItem';
import { NewPlant } from './NewPlant';
import { type Gain, PushEvent } from './PushEvent';
import { PushModel } from './PushModel';
import { soundOf } from './soundOf';

const ITEM_SCALE = 0.6;
/** The layout of several gains on a page. */
const GRID = { columns: 3, width: 164, height: 172, scale: 0.36 };

/** Shows the waiting gains one after the other. A tap leads to the next, buttons end the last. */
export class PushGainView extends BaseView {
  private readonly rewardNode = this.bind('rewardNode');
  private readonly next = this.bind('next');
  private readonly btns = this.bind('btns');
  private readonly more = this.bind('adNode', AdOffer);
  private readonly title = this.bind('rewardNode/title');
  private readonly newPlant = this.bind('newPlant', NewPlant);
  private page: readonly Gain[] = [];
  private items: GainItem[] = [];

  override start(): void {
    this.more.node.active = false;
    // The previous view may already have shown all gains.
    if (PushModel.queueLength() === 0) {
      this.close();
      return;
    }
    this.node.onTouch('end', this.showGain, this);
    this.showGain();
  }

  showGain(): void {
    this.flyAway();
    const page = PushModel.dequeuePage();
    if (!page) return;
    this.page = page;
    this.tryEnd();
    const shown = page.filter(({ bid }) => EDataUtil.getItemType(bid) !== ItemType.Skin);
    this.rewardNode.active = shown.length > 0;
    for (const { node } of this.items) node.active = false;
    this.items = shown.map((gain, i) => this.place(gain, i, shown.length));
    for (const { bid } of shown) {
      if (EDataUtil.getItemType(bid) === ItemType.Asset)
        EventMgr.emit(RoleEvent.UPDATE_ASSET_(bid));
    }
    if (shown[0]) playSoundEffects(soundOf(shown[0]));
    const plant = this.newOne;
    this.title.active = !plant;
    this.newPlant.node.active = !!plant;
    if (!plant) return;
    this.newPlant.show(plant.bid);
    // The title already says that the plant is new.
    for (const { newIcon } of this.items) newIcon.active = false;
  }

  /** A plant that is shown alone and is new to the player. */
  private get newOne(): Gain | undefined {
    const [gain, another] = this.page;
    const isPlant = gain && EDataUtil.getItemType(gain.bid) === ItemType.Plant;
    return isPlant && gain.cur < 0 && !another ? gain : undefined;
  }

  private place(gain: Gain, index: number, count: number): GainItem {
    const item = GainItem.create(this.rewardNode);
    item.node.scale = count > 1 ? GRID.scale : ITEM_SCALE;
    const row = Math.floor(index / GRID.columns);
    const inRow = Math.min(GRID.columns, count - row * GRID.columns);
    const rows = Math.ceil(count / GRID.columns);
    const x = ((index % GRID.columns) - (inRow - 1) / 2) * GRID.width;
    item.node.setPosition(x, ((rows - 1) / 2 - row) * GRID.height);
    item.init(gain, this.btns.active);
    return item;
  }

  /** The last gain is shown. */
  tryEnd(): void {
    if (PushModel.queueLength() > 0) return;
    this.node.offTouch('end', this.showGain, this);
    this.next.active = false;
    this.btns.active = true;
    // The next display, the box, offers more of everything the expedition brought.
    if (PushModel.offer === AdType.AdventureExt && PushModel.displays.size > 0) return;
    this.more.show(() => this.onOK());
  }

  /** The player has seen all gains, or has watched the video. */
  onOK(): void {
    this.more.end();
    const { newOne } = this;
    const [item] = this.items;
    if (newOne && item) EventMgr.emit(PushEvent.CLAIMED, [newOne], item.node.toWorld(), 0);
    this.close();
    const worn = this.page.find(({ bid }) => EDataUtil.getItemType(bid) === ItemType.HeadAdorn);
    if (!worn || EDataUtil.getAdornEData(worn.bid)?.type === HeadAdornType.head) return;
    uiManager.open(UIID.UIRewardPanel, { bid: worn.bid });
  }

  override onClose(): void {
    this.flyAway();
  }

  /** Sends the currencies to their counters. */
  private flyAway(): void {
    const { page } = this;
    this.page = page.filter(({ bid }) => EDataUtil.getItemType(bid) !== ItemType.Asset);
    for (const gain of page) {
      const isAsset = !this.page.includes(gain);
      if (isAsset && EDataUtil.getItemEData(gain.bid)?.is_push) {
        EventMgr.emit(PushEvent.PUSH_FLY, gain);
      }
    }
  }
}

register({ PushGainView });
