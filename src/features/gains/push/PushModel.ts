import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { ItemType } from '../../../dataEnum/ItemType';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import type { AdType } from '../ad/AdEnum';
import { type Gain, PushEvent } from './PushEvent';

/** So many kinds of gains have room beside each other. */
const PAGE = 9;

/** The views that show gains. */
export const DISPLAYS = [UIID.UIBoxGain, UIID.UIObtainPlantSkin, UIID.UIPushGain];
/** What has the main view for itself: a new tier, won chests, and the search that leads into a battle. */
const SOLOS = [UIID.UIMilestone, UIID.UIFightBoxPushView, UIID.UIFightMatchView];

const isThere = (view: UIID) => uiManager.isOpen(view) || uiManager.isComing(view);

/** Gains that wait for the gain view, the oldest first. */
class Model extends BaseModel {
  /** The place whose video brings more of the gains that wait or are shown, until the player decides. */
  offer: AdType | null = null;
  /** Each opens a view with gains, and stays here until that is there: one after the other. */
  readonly displays = new Set<() => void>();
  /** What the server has told of boxes. After a lost line it may say the same again. */
  readonly told = new Set<string>();
  /** The contents of a box are just being stored. */
  isStoring = false;
  /** What is to be seen together: the gains of several claims. */
  private gathered: Gain[] | null = null;
  /** A page after the other. */
  private readonly queue: Gain[][] = [];

  clearData(): void {
    this.offer = this.gathered = null;
    this.told.clear();
    this.displays.clear();
    this.queue.length = 0;
  }

  /** One of the displays covers everything else. */
  get isDisplaying(): boolean {
    return DISPLAYS.some(isThere);
  }

  /** Gains that came now would hide something, or go unseen: they wait until the main view is free. */
  get isUntimely(): boolean {
    return !uiManager.isOpen(UIID.UIMain) || SOLOS.some(isThere);
  }

  /** The player owns what is in a box, but hasn't seen it: what shows it elsewhere waits. */
  get isSealed(): boolean {
    return this.isStoring || isThere(UIID.UIBoxGain);
  }

  /** The player has seen these: currencies leave for their counters. */
  unpack(gains: readonly Gain[]): void {
    for (const gain of gains) {
      const { bid, num } = gain;
      if (EDataUtil.getItemType(bid) !== ItemType.Asset) continue;
      if (EDataUtil.getItemEData(bid)?.is_push === 1) EventMgr.emit(PushEvent.PUSH_FLY, gain);
      else EventMgr.emit(RoleEvent.UPDATE_ASSET_(bid), num);
    }
    EventMgr.emit(PushEvent.UNPACKED);
  }

  get isGathering(): boolean {
    return this.gathered !== null;
  }

  /** From now on gains come onto one page, each kind once. */
  gather(): void {
    this.gathered ??= [];
  }

  /** That page is complete. Currencies stand first. */
  endGathering(): void {
    const gains = this.gathered?.sort((a, b) => a.bid - b.bid) ?? [];
    this.gathered = null;
    for (let i = 0; i < gains.length; i += PAGE) this.queue.push(gains.slice(i, i + PAGE));
  }

  /** Returns how many pages wait now. */
  enqueue(gain: Gain): number {
    const { gathered } = this;
    const same = gathered?.find(({ bid }) => bid === gain.bid);
    if (same) same.num = gain.num;
    else if (gathered) gathered.push({ ...gain });
    else this.queue.push([gain]);
    return this.queueLength();
  }

  /** The oldest gain. */
  dequeue(): Gain | undefined {
    const [page] = this.queue;
    const gain = page?.shift();
    if (page?.length === 0) this.queue.shift();
    return gain;
  }

  /** All that is shown together next. */
  dequeuePage(): readonly Gain[] | undefined {
    return this.queue.shift();
  }

  queueLength(): number {
    return this.queue.length;
  }
}

export const PushModel = new Model();
