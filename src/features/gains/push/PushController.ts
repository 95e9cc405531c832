import { clock, type EventName, type Timer } from '../../../../engine';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { ItemType } from '../../../dataEnum/ItemType';
import { protoLib } from '../../../proto/ProtoLib';
import type { SC10324 } from '../../../proto/ProtoMessages';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import type { BaseView } from '../../../ui/BaseView';
import { UIEvent } from '../../../ui/UIEvent';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { type Reward, tipWays } from '../../../util/data/openTip';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { PlantModel } from '../../garden/plant/PlantModel';
import { JumpModel } from '../../main/jump/JumpModel';
import { isMainFree } from '../../main/main/isMainFree';
import { MainEvent } from '../../main/main/MainEvent';
import { AdModel } from '../ad/AdModel';
import { claims } from '../claim/claims';
import { type Gain, PushEvent } from './PushEvent';
import { DISPLAYS, PushModel } from './PushModel';

/** How much of an item the player has. */
type Held = (bid: number) => number;

const events: Partial<Record<ItemType, EventName<[Gain]>>> = {
  [ItemType.Asset]: PushEvent.PUSH_ASSET,
  [ItemType.Plant]: PushEvent.PUSH_PLANT,
  [ItemType.Skin]: PushEvent.PUSH_SKIN,
};

const { DIAMOND, GOLD, WISH, ARENA_TICKETS, UNION_COIN, HAMMER, BOSS_MEDAL } = AssetVOCodeType;
const spendable: readonly number[] = [WISH, ARENA_TICKETS, UNION_COIN, HAMMER, BOSS_MEDAL];

/** In ms: answers may be lost with the connection. */
const LONGEST_GATHERING = 3000;
const amountOf: Held = (asset) => Number(RoleModel.asset.getSubVal(asset));

const inWords = (gains: readonly Gain[]): string =>
  gains
    .map(({ bid, cur, num }) => `${EDataUtil.getItemName(bid)} ${gameUtil.counted(num - cur)}`)
    .join(', ');

/** Decides how the player sees a gain. */
class Controller extends BaseController {
  private readonly held = new Map<ItemType, Held>([
    [ItemType.Asset, amountOf],
    [ItemType.Plant, (bid) => (PlantModel.hasPlant(bid) ? PlantModel.getPlantNum(bid) : -1)],
  ]);

  /** A key whose chest is offered once everything has been seen. */
  private newKey: Gain | null = null;
  /** The display whose view is on its way. */
  private asked: (() => void) | null = null;
  /** Ends the gathering even if an answer got lost. */
  private patience: Timer | null = null;

  initListener(): void {
    protoLib.on(10324, this.onRecv10324, this);
    EventMgr.on(PushEvent.PUSH_REWARD, this.onRecvReward, this);
    EventMgr.on(PushEvent.QUIET_GAIN, this.onQuietGain, this);
    for (const view of DISPLAYS) EventMgr.on(UIEvent.ON_CLOSE_(view), this.displayNext, this);
    EventMgr.on(MainEvent.MAIN_FREE, this.displayWaiting, this);
    tipWays.canOpenBox = (key) => this.checkOpenBoxTip(key);
  }

  /** Lets an item type's model report what the player had before a box gave more. */
  setHeld(type: ItemType, held: Held): void {
    this.held.set(type, held);
  }

  /** A box was opened: passes each gain to its model, then shows them all in one view. */
  private onRecv10324({ bid: box, rewards }: SC10324): void {
    const contents = JSON.stringify([box, rewards]);
    const isHeld = rewards.every(({ bid, num }) => this.heldOf(bid) >= num);
    // The player has seen these gains already, and hasn't spent any since.
    if (isHeld && PushModel.told.has(contents)) return;
    PushModel.told.add(contents);
    PushModel.isStoring = true;
    const gains = rewards.map(({ bid, num }) => this.receive({ bid, num, cur: this.heldOf(bid) }));
    PushModel.isStoring = false;
    this.takeOffer();
    const anim = EDataUtil.getItemEData(box)?.anim;
    const args = {
      bid: box,
      rewards: gains,
      postpone: () => PushModel.displays.add(open),
      preloadRes: ['idle', 'open'].map((state) => `anim/box/${anim}/${state}/`),
    };
    const open = () =>
      uiManager.open(UIID.UIBoxGain, args, (_error, view) => {
        if (!view) {
          EventMgr.emit(MessageEvent.MESSAGE_TIP, inWords(gains));
          PushModel.unpack(gains);
        }
        this.endDisplay(open, view);
      });
    this.display(open);
  }

  /** Displays take turns: one must not be visible through another. */
  private display(open: () => void): void {
    PushModel.displays.add(open);
    this.displayNext();
  }

  private displayNext(): void {
    if (PushModel.isDisplaying || PushModel.isUntimely) return;
    const [next] = PushModel.displays;
    if (!next) {
      EventMgr.emit(PushEvent.SEEN);
      this.offerChest();
      return;
    }
    if (next === this.asked) this.countPurse();
    this.asked = next;
    next();
  }

  /** The display's view has opened, or failed to. */
  private endDisplay(open: () => void, view: BaseView | null): void {
    PushModel.displays.delete(open);
    this.asked = null;
    if (!view) this.displayNext();
  }

  /** The player has moved on before seeing the gains, and may want to spend them. */
  private countPurse(): void {
    for (const code of [DIAMOND, GOLD]) {
      EventMgr.emit(RoleEvent.UPDATE_ASSET_(code), amountOf(code));
    }
  }

  private displayWaiting(): void {
    if (!isMainFree()) return;
    // A battle may have interrupted them.
    if (PushModel.queueLength() > 0) this.showGains();
    else if (PushModel.displays.size > 0) this.displayNext();
  }

  private offerChest(): void {
    const key = this.newKey;
    this.newKey = null;
    if (key && this.checkOpenBoxTip(key)) EDataUtil.openTip(key);
  }

  /** A model reports a gain. */
  onRecvReward(gain: Gain): void {
    const { bid } = gain;
    const type = EDataUtil.getItemType(bid);
    const isAsset = type === ItemType.Asset;
    if (!uiManager.isOpen(UIID.UIMain)) {
      // At the end of a battle: the main view's counters must be right when it returns.
      if (isAsset) EventMgr.emit(RoleEvent.UPDATE_ASSET_(bid), gain.num);
      return;
    }
    if (!this.needsView(gain) && claims.take(gain)) {
      if (isAsset) EventMgr.emit(RoleEvent.UPDATE_ASSET_(bid));
      return;
    }
    if (isAsset && uiManager.isTopUI(UIID.UIMain) && EDataUtil.getItemEData(bid)?.is_push === 1) {
      this.fly(gain);
      return;
    }
    if (this.checkOpenBoxTip(gain)) this.newKey = gain;
    if (isAsset && bid === AssetVOCodeType.FRIEND_VALUE) this.fly(gain);
    else if (type === ItemType.Skin) {
      const open = () =>
        uiManager.open(UIID.UIObtainPlantSkin, bid, (_error, view) => this.endDisplay(open, view));
      this.display(open);
    } else {
      this.takeOffer();
      PushModel.enqueue(gain);
      if (!PushModel.isGathering) this.showGains();
    }
  }

  /** Shown only where it was claimed. Other amounts merely count what the player has done. */
  private onQuietGain(gain: Gain): void {
    if (spendable.includes(gain.bid)) claims.take(gain);
  }

  /** Whether the player should stop and look: at something new, or at an offer of more. */
  private needsView({ bid, cur }: Gain): boolean {
    return AdModel.extraADType !== null || cur < 0 || EDataUtil.getItemType(bid) === ItemType.Skin;
  }

  /**
   * Several claims are about to start. Their gains are shown together, on `showGathered` or after a
   * short wait.
   */
  gather(): void {
    PushModel.gather();
    this.patience?.cancel();
    this.patience = clock.after(LONGEST_GATHERING, this.showGathered);
  }

  readonly showGathered = (): void => {
    if (!PushModel.isGathering) return;
    PushModel.endGathering();
    if (PushModel.queueLength() > 0) this.showGains();
  };

  /** One view shows all gains. If it is open already, it starts over with the remaining ones. */
  private showGains(): void {
    const view = UIID.UIPushGain;
    if (uiManager.isOpen(view) || uiManager.isComing(view)) this.openGains();
    else this.display(this.openGains);
  }

  private readonly openGains = (): void => {
    uiManager.open(UIID.UIPushGain, (_error, view) => {
      if (!view) this.flyAll();
      this.endDisplay(this.openGains, view);
    });
  };

  /** Sends a gain straight to its counter. */
  private fly(gain: Gain): void {
    AdModel.endOffer();
    EventMgr.emit(PushEvent.PUSH_FLY, gain);
  }

  /** The offer of more belongs only to the gains that came with it. */
  private takeOffer(): void {
    PushModel.offer = AdModel.extraADType ?? PushModel.offer;
    AdModel.extraADType = null;
  }

  /** If the view can't be opened, currencies still reach their counters. */
  private flyAll(): void {
    for (let page = PushModel.dequeuePage(); page; page = PushModel.dequeuePage()) {
      for (const gain of page) EventMgr.emit(PushEvent.PUSH_FLY, gain);
    }
  }

  /** Whether this is a key, its box is available, and the player now has enough keys for it. */
  checkOpenBoxTip({ bid = 0 }: Reward): boolean {
    const { key_box: box, jump = 0 } = EDataUtil.getItemEData(bid) ?? {};
    const cost = box ? EDataUtil.getShopGoodEData(box)?.assets : undefined;
    if (!cost || !JumpModel.canJump(jump)) return false;
    const needed = cost.find(([asset]) => asset === Number(bid))?.[1] ?? 0;
    return amountOf(Number(bid)) >= needed;
  }

  private heldOf(bid: number): number {
    const type = EDataUtil.getItemType(bid);
    return (type !== undefined && this.held.get(type)?.(bid)) || 0;
  }

  private receive(gain: Gain): Gain {
    const type = EDataUtil.getItemType(gain.bid);
    if (type !== undefined) EventMgr.emit(events[type] ?? PushEvent.PUSH_ITEM_(type), gain);
    return gain;
  }
}

export const PushController = new Controller();
