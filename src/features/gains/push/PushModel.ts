import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { ItemType } from '../../../dataEnum/ItemType';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import type { AdType } from '../ad/AdEnum';
import { type Gain, PushEvent } from './PushEvent';

/** How many kinds of gains fit on a page. */
const PAGE = 9;

/** The views that show gains. */
export const DISPLAYS = [UIID.UIBoxGain, UIID.UIObtainPlantSkin, UIID.UIPushGain];
/** Views that need the main view to themselves: a new tier, won chests, a search for a battle. */
const SOLOS = [UIID.UIMilestone, UIID.UIFightBoxPushView, UIID.UIFightMatchView];

const isThere = (view: UIID) => uiManager.isOpen(view) || uiManager.isComing(view);

/** Gains waiting for the gain view, oldest first. */
class Model extends BaseModel {
  /** The place whose video adds to the waiting or shown gains, until the player decides. */
  offer: AdType | null = null;
  /**
   * Functions that each open a view with gains, one after the other. Each stays here until its view
   * is open.
   */
  readonly displays = new Set<() => void>();
  /** The boxes that the server has reported. After a lost connection it may repeat itself. */
  readonly told = new Set<string>();
  /** The contents of a box are being stored. */
  isStoring = false;
  /** The gains of several claims, to be shown together. */
  private gathered: Gain[] | null = null;
  /** The gains by page. */
  private readonly queue: Gain[][] = [];

  clearData(): void {
    this.offer = this.gathered = null;
    this.told.clear();
    this.displays.clear();
    this.queue.length = 0;
  }

  /** Whether a display covers everything else. */
  get isDisplaying(): boolean {
    return DISPLAYS.some(isThere);
  }

  /** Whether gains would cover something or go unseen now: they wait for the main view. */
  get isUntimely(): boolean {
    return !uiManager.isOpen(UIID.UIMain) || SOLOS.some(isThere);
  }

  /** Whether the player owns a box's contents unseen: other views of them must wait. */
  get isSealed(): boolean {
    return this.isStoring || isThere(UIID.UIBoxGain);
  }

  /** The player has seen these gains: sends the currencies to their counters. */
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

  /** Starts collecting gains on one page, each kind once. */
  gather(): void {
    this.gathered ??= [];
  }

  /** Completes the page, with currencies first. */
  endGathering(): void {
    const gains = this.gathered?.sort((a, b) => a.bid - b.bid) ?? [];
    this.gathered = null;
    for (let i = 0; i < gains.length; i += PAGE) this.queue.push(gains.slice(i, i + PAGE));
  }

  /** Returns how many pages are waiting. */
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

  /** All gains to be shown together next. */
  dequeuePage(): readonly Gain[] | undefined {
    return this.queue.shift();
  }

  queueLength(): number {
    return this.queue.length;
  }
}

export const PushModel = new Model();
