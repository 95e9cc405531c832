/*
 * Draws one reward cell, handles its taps and celebrates a claim. Everything starts with
 * `initArg`, which compares the new argument with the previous one: the same id going from
 * claimable to claimed means that the claim has just succeeded. The look is then derived from the
 * stored argument alone, so `updateView` can be repeated at any time. The celebration waits while
 * gains are on display, and is called off when the cell is given another reward.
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
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { Sparks } from '../../../ui/components/Sparks';
import { breathe } from '../../../ui/endless';
import { makeCell } from '../../../ui/makeCell';
import { FreshSense } from '../../../ui/taps/FreshSense';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { RewardItemCP } from '../../common/components/RewardItemCP';
import { PushEvent } from '../../gains/push/PushEvent';
import { PushModel } from '../../gains/push/PushModel';
import { IntegralController } from './IntegralController';
import { InteAwardStatus } from './IntegralEnum';

export interface AwardArg {
  readonly bid: number;
  /** Without it, no count is shown. */
  readonly num?: number | null;
  /** Whether it is on the paid lane. */
  readonly isVip: boolean;
  /** An `InteAwardStatus`, or the equivalent number of another track. */
  readonly gainStatus: number;
  /** A tier whose emblem replaces the reward; 0 for none. */
  readonly inteNum?: number;
  /** On the season's road, the id to claim; other tracks use any number of their own. */
  readonly shopId?: number;
  /** The trophies needed for it. */
  readonly score?: number;
  /**
   * Hides only the paid lane's tag; the cell's picture and the VIP message on a tap still follow
   * `isVip`.
   */
  readonly noShowVipTag?: boolean;
  /** Replaces the tap behaviour of the season's road. */
  readonly clickFun?: () => void;
}

const PREFAB = 'ui/prefabs/integral/IntegralAwardItem';
const FOLDER = 'ui/atlas/season/';
const { Gain, Over, inteOver } = InteAwardStatus;

/** While the reward can be claimed, its picture makes room for the button. */
const places = {
  waiting: { thing: { x: 0, y: 22 }, scale: 1, num: { x: 0, y: -56 } },
  claimable: { thing: { x: -38, y: 38 }, scale: 0.86, num: { x: 52, y: 40 } },
};

/** A reward on a season's track. */
export class IntegralAwardItemCP extends Component {
  private readonly body = this.bind('body');
  private readonly bg = this.bind('bg', Sprite);
  private readonly item = this.bind('item');
  private readonly emblem = this.bind('emblem', Sprite);
  private readonly num = this.bind('num', Label);
  private readonly claim = this.bind('claim');
  private readonly gain = this.bind('gain');
  private readonly lock = this.bind('lock');
  private readonly vipBg = this.bind('vipBg');
  private readonly effect = this.bind('effect');
  private readonly sparks = this.bind('sparks', Sparks);
  /**
   * Created on the first drawing and then reused for every reward the cell shows.
   */
  private thing: RewardItemCP | null = null;
  private arg: AwardArg | null = null;
  /**
   * Remembers the running pulse, so that a redraw doesn't restart it.
   */
  private isBreathing = false;
  private readonly sense = new FreshSense();

  static create(parent?: Node | null, path = PREFAB): IntegralAwardItemCP {
    return makeCell(IntegralAwardItemCP, path, parent);
  }

  initArg(arg: AwardArg): void {
    // An id that is missing or 0 can't identify a reward, so such cells count as new on each call
    // and never celebrate.
    const isSame = !!arg.shopId && this.arg?.shopId === arg.shopId;
    // Has to be read before the new argument replaces the old one.
    const wasClaimable = isSame && this.arg?.gainStatus === Gain;
    this.arg = arg;
    if (!isSame) this.endCheer();
    // Id and status together form the key, so a change of either counts as new content; `tap`
    // ignores touches as long as the sense reports it as new.
    this.sense.set(`${arg.shopId} ${arg.gainStatus}`);
    UITouchListener.get(this.node).on('end', this.tap, this);
    this.updateView();
    // Comes after the drawing, because ending the pulse there stops the tweens of `body` and would
    // cut the celebration short.
    if (wasClaimable && this.isClaimed) this.awaitCheer();
  }

  updateView(): void {
    const { arg } = this;
    if (!arg) return;
    const isClaimable = arg.gainStatus === Gain;
    const place = isClaimable ? places.claimable : places.waiting;
    this.num.node.setPosition(place.num.x, place.num.y);
    this.item.setPosition(place.thing.x, place.thing.y);
    this.item.scale = place.scale;
    // `update` turns the effect only while it is active, so this switch also starts and stops the
    // turning.
    this.claim.active = this.effect.active = isClaimable;
    this.gain.active = this.isClaimed;
    this.setMask(this.isClaimed);
    this.setVipBg(arg.isVip && !arg.noShowVipTag);
    EDataUtil.setSpriteFrame(this.bg, FOLDER + this.look);
    this.showThing(arg);
    this.breathe(isClaimable);
  }

  setLock(visible: boolean): void {
    this.lock.active = visible;
  }

  /** Dims the contents. */
  setMask(visible: boolean): void {
    this.item.opacity = this.num.node.opacity = visible ? 128 : 255;
  }

  setVipBg(visible: boolean): void {
    this.vipBg.active = visible;
  }

  override update(dt: number): void {
    // Scaled by `dt`, so the speed doesn't depend on the frame rate.
    if (this.effect.active) this.effect.angle -= 30 * dt;
  }

  /**
   * Two statuses count as claimed, so code in this class should ask here instead of comparing with
   * one of them.
   */
  private get isClaimed(): boolean {
    const status = this.arg?.gainStatus;
    return status === Over || status === inteOver;
  }

  /**
   * The status goes before the lane: a claimable reward on the paid lane gets `cellNow`, and
   * `cellVip` is left for paid rewards that are neither claimed nor claimable.
   */
  private get look(): string {
    if (this.isClaimed) return 'cellDone';
    if (this.arg?.gainStatus === Gain) return 'cellNow';
    return this.arg?.isVip ? 'cellVip' : 'cell';
  }

  private showThing({ bid, num, isVip, inteNum = 0 }: AwardArg): void {
    // Only the free lane swaps its reward for the emblem; a paid reward with a tier number keeps
    // its own picture.
    const isTier = !isVip && inteNum > 0;
    this.emblem.node.active = isTier;
    if (isTier) EDataUtil.setIntegralSprite(this.emblem, inteNum);
    this.num.node.active = !isTier && num !== null && num !== undefined;
    if (num) this.num.text = gameUtil.counted(num);
    this.thing ??= RewardItemCP.create(this.item);
    this.thing.node.active = !isTier;
    this.thing.initArg({ bid }, false);
    this.thing.showBG(false);
  }

  private breathe(on: boolean): void {
    // Returning here when nothing changes also protects the celebration: redrawing a claimed cell
    // passes false again, and must not reach the line that stops the tweens of `body`.
    if (on === this.isBreathing) return;
    this.isBreathing = on;
    stopTweens(this.body);
    // A pulse that is stopped midway would leave the cell slightly enlarged.
    this.body.scale = 1;
    if (!on) return;
    breathe(this.body, 1.04);
  }

  /** Right after the claim, the display of the gains still covers the reward. */
  private awaitCheer(): void {
    // Keeps the claimed mark invisible until `cheer` stamps it on, even if the gains stay on
    // display for a while.
    this.gain.scale = 0;
    if (PushModel.isDisplaying) EventMgr.on(PushEvent.SEEN, this.cheer, this);
    else this.cheer();
  }

  private cheer(): void {
    // Makes the listener work once; otherwise the next display of gains would replay the
    // celebration.
    EventMgr.off(PushEvent.SEEN, this.cheer, this);
    this.sparks.play(8, 130);
    tween(this.body).set({ scale: 1.12 }).to(0.2, { scale: 1 }, 'sineIn').start();
    // The mark lands after 0.25 + 0.14 = 0.39 seconds, when `body` has already settled at 0.2.
    tween(this.gain).wait(0.25).set({ scale: 1.8 }).to(0.14, { scale: 1 }, 'sineIn').start();
  }

  /** The cell now holds another reward. */
  private endCheer(): void {
    // A celebration may still be pending or running for the former reward, so the listener goes,
    // and the mark gets back the size that `awaitCheer` or the tween took from it.
    EventMgr.off(PushEvent.SEEN, this.cheer, this);
    stopTweens(this.gain);
    this.gain.scale = 1;
  }

  private tap(): void {
    if (this.sense.isNew) return;
    // A track with its own handler skips `click` entirely, including its messages about trophies
    // and VIP.
    if (this.arg?.clickFun) this.arg.clickFun();
    else this.click();
  }

  private click(): void {
    const { arg } = this;
    if (!arg) return;
    const { bid, inteNum = 0, num, gainStatus, shopId = 0, score = 0 } = arg;
    // A tier opens its tip whatever the status is, so a claimable tier isn't claimed directly by
    // this tap.
    if (inteNum > 0) {
      uiManager.open(UIID.UIIntegralTip, { bid, inteNum, shopNum: num, gain: gainStatus, shopId });
    } else if (gainStatus === Gain) IntegralController.send10601(shopId);
    else EDataUtil.openTip({ bid });
    // Runs in addition to the action above. With a best of 420 trophies, a tap on a reward for 500
    // opens its tip and also names the 500. The trophies go first, so the VIP hint appears only
    // once they suffice.
    if (score > RoleModel.asset.max_score) {
      const condition = gameUtil.getI18nString(langEnum.UI_INTE_GAIN_TIPS);
      EventMgr.emit(MessageEvent.MESSAGE_TIP, `${condition} ${gameUtil.grouped(score)}`);
    } else if (arg.isVip && bid > 0 && !RoleModel.hasVip) {
      EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_BECOME_VIP_GAIN);
    }
  }
}

register({ IntegralAwardItemCP });
