/*
 * Draws one battle chest slot and turns a tap on it into a request, an event or a dialog. initData
 * redraws the cell in place from a ChestSlot: the state picks a row of the looks table, and a
 * clock runs on the ribbon while a chest unlocks or a claim deadline lies ahead. Two callers
 * registered in start report whether this slot wants attention, and their animations share the
 * rays node. onLoad has to run first, since it creates the countdown and records the resting
 * heights.
 */
import {
  Component,
  Label,
  type Node,
  register,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { ChestAction, ChestState } from '../../../dataEnum/ChestEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { spin } from '../../../ui/endless';
import { makeCell } from '../../../ui/makeCell';
import { FreshSense } from '../../../ui/taps/FreshSense';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import type { Caller } from '../../common/attention/Turns';
import { Waiting } from '../../common/attention/Waiting';
import { chestPrice, payChest } from './chestPrice';
import { FightBoxController } from './FightBoxController';
import { FightBoxEvent } from './FightBoxEvent';
import { type ChestSlot, FightBoxModel } from './FightBoxModel';

export const CHEST_PREFAB = 'ui/prefabs/fightBox/FightBox';

/** The position of a countdown on its ribbon, next to the clock. */
const BESIDE_CLOCK = 12;
const GREEN = '#3f7a22';
const BROWN = '#9a7850';
const WHITE = '#ffffff';
const READY_SCALE = 1.28;
const LEAN = 6;
/** Seconds. */
const RAYS_TURN = 12;
/** When each state calls on the main screen. Without a free slot, the next win earns no chest. */
const [TO_OPEN, TO_UNLOCK, TO_MAKE_ROOM] = [10, 80, 25];

/**
 * An absent field hides or clears its part of the cell: no ribbon hides the title node, no title
 * leaves its label empty for a countdown, and no state hides the state label.
 */
interface Look {
  readonly bg: string;
  /** The ribbon above the chest, with a fixed text or a countdown. */
  readonly ribbon?: string;
  readonly title?: ViewKey;
  /** Below the chest, before its time or price. */
  readonly state?: ViewKey;
}

const looks: Readonly<Record<number, Look>> = {
  [ChestState.EMPTY]: { bg: 'bg0' },
  [ChestState.LOCKED]: { bg: 'bg1', ribbon: 'title1', title: langEnum.UI_FIGHT_BOX_UNLOCK },
  [ChestState.UNLOCKING]: { bg: 'bg1', ribbon: 'title2', state: langEnum.UI_FIGHT_BOX_OPEN },
  [ChestState.WAITING]: { bg: 'bg1', state: langEnum.UI_FIGHT_BOX_LINE_UP1 },
  [ChestState.QUEUED]: { bg: 'bg1', state: langEnum.UI_FIGHT_BOX_LINE_UP },
  [ChestState.READY]: { bg: 'bg3', ribbon: 'title2' },
  [ChestState.BLOCKED]: { bg: 'bg1', state: langEnum.UI_FIGHT_BOX_NO_LINE },
};

/** How long a chest takes, in the largest fitting unit. */
function duration(seconds: number): string {
  // The bounds belong to the larger unit: 59 uses UI_FIGHT_BOX_TIME2, 60 and 3599 use
  // UI_FIGHT_BOX_TIME1, and 3600 uses UI_FIGHT_BOX_TIME3.
  const { UI_FIGHT_BOX_TIME1, UI_FIGHT_BOX_TIME2, UI_FIGHT_BOX_TIME3 } = langEnum;
  const minutes = seconds < 3600 ? UI_FIGHT_BOX_TIME1 : UI_FIGHT_BOX_TIME3;
  const pattern = gameUtil.getI18nString(seconds < 60 ? UI_FIGHT_BOX_TIME2 : minutes);
  return gameUtil.timeFormat(seconds, pattern);
}

/** A slot for a battle chest: its contents, its state, and what a tap does. */
export class FightBoxCP extends Component {
  static readonly guideChecks = ['isNext'];

  readonly icon = this.bind('icon', Sprite);
  private readonly bg = this.bind('bg', Sprite);
  private readonly title = this.bind('title', Sprite);
  private readonly clock = this.bind('clock');
  private readonly titleLabel = this.bind('titleLabel', Label);
  private readonly rays = this.bind('rays');
  private readonly free = this.bind('free', Label);
  private readonly open = this.bind('open', Label);
  private readonly stateLabel = this.bind('stateLabel', Label);
  private readonly foot = this.bind('foot');
  private readonly assetIcon = this.bind('cost/icon', Sprite);
  private readonly numLabel = this.bind('cost/num', Label);
  private countdown: CountdownCP | null = null;
  data: ChestSlot | null = null;
  /** The item that stands for the chest. */
  itemID = 0;
  /** The current price of opening it at once. */
  num = 0;
  private readonly places = { title: 0, icon: 0 };
  private readonly sense = new FreshSense();
  private readonly toOpen: Caller = {
    turn: TO_OPEN,
    count: () => Number(this.data?.chest_state === ChestState.READY),
    call: (on) => this.shine(on),
  };
  private readonly toUnlock: Caller = {
    // A getter, because slots fill up and empty after this object is built: the turn is 25 while
    // every slot holds a chest and 80 otherwise.
    get turn() {
      return FightBoxModel.isFull ? TO_MAKE_ROOM : TO_UNLOCK;
    },
    count: () => Number(this.data?.chest_pos === FightBoxModel.getPos()),
    call: (on) => this.bob(on),
  };

  static create(parent: Node, z: number): FightBoxCP {
    return makeCell(FightBoxCP, CHEST_PREFAB, parent, z);
  }

  override onLoad(): void {
    this.countdown = this.titleLabel.addComponent(CountdownCP);
    this.places.title = this.title.node.y;
    this.places.icon = this.icon.node.y;
  }

  override start(): void {
    UITouchListener.get(this.node).on('end', this.clickBox, this);
    this.free.text = gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_DESC);
    this.open.text = gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_GET);
    Waiting.at(this, this.toOpen);
    Waiting.at(this, this.toUnlock, UIID.UIFightBoxTipView);
  }

  initData(data: ChestSlot): void {
    const { chest_state: state, chest_id, time } = data;
    const look = looks[state] ?? (looks[ChestState.EMPTY] as Look);
    const [isEmpty, isReady] = [state === ChestState.EMPTY, state === ChestState.READY];
    const isUnlocking = state === ChestState.UNLOCKING;
    this.data = data;
    // The key holds the chest and its state but not its time, so a new time alone leaves it the
    // same. clickBox ignores taps while the sense reports isNew.
    this.sense.set(`${chest_id} ${state}`);
    // Must come before the clock is set up again below. A price callback left from unlocking would
    // otherwise go on writing into numLabel once a ready chest shows its deadline through the same
    // countdown.
    this.stopClock();
    this.itemID = EDataUtil.getFightBoxEdata(chest_id)?.reward ?? 0;
    this.icon.node.active = !isEmpty;
    if (!isEmpty) EDataUtil.setItemSpriteFrame(this.icon, this.itemID);
    this.icon.node.scale = isReady ? READY_SCALE : 1;
    EDataUtil.setFightBoxSprite(this.bg, look.bg);
    EDataUtil.setFightBoxSprite(this.title, look.ribbon);
    this.titleLabel.text = look.title ? gameUtil.getI18nString(look.title) : '';
    this.titleLabel.node.color = look.title ? GREEN : WHITE;
    this.title.node.active = !!look.ribbon;
    this.free.node.active = isEmpty;
    this.open.node.active = isReady;
    this.foot.active = !isEmpty && !isReady;
    this.stateLabel.node.active = !!look.state;
    if (look.state) {
      const state = gameUtil.getI18nString(look.state);
      this.stateLabel.text = isUnlocking ? state : `${state} ·`;
    }
    for (const { node } of [this.stateLabel, this.numLabel]) {
      node.color = isUnlocking ? GREEN : BROWN;
    }
    this.assetIcon.node.active = isUnlocking;
    // Before the unlocking starts, time is a length in seconds, such as 10800 for three hours.
    // While unlocking it is an end time instead, and showPrice replaces this text when the
    // countdown calls it.
    this.numLabel.text = duration(time);
    if (isUnlocking) this.countDown(time);
    else if (isReady) this.showDeadline(time);
  }

  clickBox(): void {
    const { data } = this;
    if (!data || this.sense.isNew) return;
    const { chest_state: state, chest_id, chest_pos } = data;
    if (state === ChestState.EMPTY) EventMgr.emit(FightBoxEvent.FightBoxTip);
    else if (state === ChestState.READY) {
      FightBoxController.send16401(chest_id, chest_pos, ChestAction.CLAIM);
    } else if (state === ChestState.UNLOCKING && this.hasNoVideo(data)) this.askPayment();
    else {
      // Locked, waiting, queued and blocked chests end up here, and so does an unlocking one that
      // still has videos left or when ads are off.
      const args = { bid: this.itemID, num: 1, costNum: 0, data };
      uiManager.open(UIID.UIFightBoxTipView, args);
    }
  }

  private stopClock(): void {
    this.countdown?.clear();
    this.countdown?.setCallback(null);
    this.clock.active = false;
    this.titleLabel.node.x = 0;
  }

  private countDown(end: number): void {
    this.countdown?.setCallback((left) => this.showPrice(left));
    this.showClock(end);
  }

  private showClock(end: number): void {
    this.clock.active = true;
    this.titleLabel.node.x = BESIDE_CLOCK;
    this.countdown?.setTimestamp(end);
  }

  private showPrice(seconds: number): void {
    // The price falls in whole units of time. With a unit of 600 seconds at 5 each, 1201 seconds
    // cost 15 and 1200 cost 10.
    const { item, amount } = chestPrice(seconds);
    this.num = amount;
    this.numLabel.text = amount;
    EDataUtil.setItemSpriteFrame(this.assetIcon, item);
  }

  /** A ready chest has a ribbon only if it must be claimed by a certain time. */
  private showDeadline(end: number): void {
    // Overrules the ribbon that initData has just switched on from the table: once the time has
    // passed, neither ribbon nor clock is shown.
    this.title.node.active = end > ServerTime.now;
    if (this.title.node.active) this.showClock(end);
  }

  /** Makes a ready chest hop in front of a turning light. */
  private shine(on: boolean): void {
    const { places } = this;
    const { node } = this.icon;
    this.light(on);
    // A tween stopped halfway leaves the icon squashed or in the air, so height, angle and scale
    // are reset before anything else, also when switching off.
    stopTweens(node);
    node.y = places.icon;
    node.angle = on ? LEAN : 0;
    // Read from the current data, since the call to stop may come after the slot has changed: a
    // ready chest rests at 1.28, any other at 1.
    node.scale = this.data?.chest_state === ChestState.READY ? READY_SCALE : 1;
    if (!on) return;
    const size = (scaleX: number, scaleY: number) => ({
      scaleX: scaleX * READY_SCALE,
      scaleY: scaleY * READY_SCALE,
    });
    // One round takes 1.92 seconds, 1.4 of them at rest. The squash is relative to the ready
    // scale: 1.1 wide becomes 1.1 × 1.28 = 1.408.
    const hop = tween(node)
      .to(0.1, size(1.1, 0.88))
      .to(0.16, { y: places.icon + 16, ...size(0.95, 1.06) }, 'sineOut')
      .to(0.14, { y: places.icon, ...size(1.06, 0.94) }, 'sineIn')
      .to(0.12, size(1, 1))
      .wait(1.4);
    tween(node).repeat(hop).start();
  }

  /**
   * Both shine and bob switch this one node, so the last call decides. The old turn is stopped
   * first, or two of them could run on it at once.
   */
  private light(on: boolean): void {
    const { rays } = this;
    stopTweens(rays);
    rays.active = on;
    if (on) spin(rays, RAYS_TURN);
  }

  /** Points out the chest that can be unlocked next. */
  private bob(on: boolean): void {
    const { title: y } = this.places;
    const { node } = this.title;
    this.light(on);
    stopTweens(node);
    node.y = y;
    if (!on) return;
    const swing = tween(node)
      .to(0.6, { y: y + 5 }, 'sineOut')
      .to(0.6, { y: y - 5 }, 'sineIn');
    tween(node).repeat(swing).start();
  }

  /** The arrow points here: this chest is the most worthwhile now. */
  isNext(): boolean {
    return this.data?.chest_pos === FightBoxModel.nextPos;
  }

  private hasNoVideo({ chest_id, times }: ChestSlot): boolean {
    // With 3 videos allowed and 3 watched, 0 are left and a tap goes straight to the payment
    // question. With ads off the result is false, and the tap opens the dialog.
    const videos = EDataUtil.getFightBoxEdata(chest_id)?.ad_times ?? 0;
    return Config.IsAD && videos - times <= 0;
  }

  private askPayment(): void {
    uiManager.open(UIID.UINotify, {
      desc: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_OPEN_DESC),
      cancelText: gameUtil.getI18nString(langEnum.UI_CANCEL),
      // Reads the slot's data when the player confirms, not when the question opens, so the price
      // follows from the time left at that moment.
      confirmCallback: () => this.data && payChest(this.data),
    });
  }
}

register({ FightBoxCP });
