import {
  Component,
  Label,
  ProgressBar,
  register,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { RollNumber } from '../../../ui/components/RollNumber';
import { breathe, spin } from '../../../ui/endless';
import { isShieldUI } from '../../../ui/isShieldUI';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { share } from '../../../util/share';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { Waiting } from '../../common/attention/Waiting';
import { RewardRow } from '../../common/components/RewardRow';
import { MilestoneModel } from '../../common/unlocks/MilestoneModel';
import { type Gain, PushEvent } from '../../gains/push/PushEvent';
import { InteAwardStatus, InteAwardType } from './IntegralEnum';
import { IntegralEvent } from './IntegralEvent';
import { IntegralModel, type RoadLane } from './IntegralModel';
import { paidLane } from './showLane';

const ROLL_SECONDS = 1;
const FADE = 0.5;
const CALLING = 1.2;
const [BELOW_BAR, BELOW_EMBLEM] = [23, 10];
/** Seconds. */
const RAYS_TURN = 12;

const showLane = (row: RewardRow, lane?: RoadLane) =>
  row.show(
    (lane?.item ?? []).slice(0, 1).map(({ id, item }) => [id, item] as const),
    false,
  );

/** The player's tier, and the progress towards the road's next reward. A tap leads there. */
export class IntegralEntryCP extends Component {
  private readonly tier = this.bind('tier', Label);
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly proBarLab = this.bind('bar/label', Label);
  private readonly trophy = this.bind('trophy');
  private readonly badge = this.bind('trophy/badge', Sprite);
  private readonly integraldRewardNode = this.bind('integraldRewardNode');
  private readonly generalNode = this.bind('general');
  private readonly general = this.bind('general/item', RewardRow);
  private readonly vipNode = this.bind('vip');
  private readonly vip = this.bind('vip/item', RewardRow);
  private readonly effect = this.bind('effect');
  private readonly vipEffect = this.bind('vipEffect');
  private readonly awardTip = this.bind('awardTip');
  private readonly tipLab = this.bind('tipLab', Label);
  /** Marks the start of the next tier on the bar. */
  private readonly next = this.bind('next');
  private readonly nextBadge = this.bind('next/badge', Sprite);
  private roll: RollNumber | null = null;
  private danLev: number | null = null;

  override start(): void {
    this.roll = this.proBarLab.addComponent(RollNumber);
    this.roll.setProgressCallback((score) => this.show(score));
    const { INIT_ASSET, UPDATE_BASE, UPDATE_ASSET_ } = RoleEvent;
    for (const event of [INIT_ASSET, UPDATE_BASE, UPDATE_ASSET_(AssetVOCodeType.SCORE)]) {
      EventMgr.on(event, this.updateView, this);
    }
    EventMgr.on(PushEvent.PUSH_FLY, this.onGain, this);
    EventMgr.on(IntegralEvent.INTEGRALVIEW_UPDATA, this.setAwardData, this);
    this.updateView();
    this.setAwardData();
    if (isShieldUI(UIID.UIIntegral)) return;
    const call = (on: boolean) => this.shine(on);
    Waiting.at(this, { turn: 20, count: () => IntegralModel.waiting, call }, UIID.UIIntegral);
    UITouchListener.get(this.node).on('end', this.onIntegralBtn, this);
    gameUtil.preLoadUIAssets(UIID.UIIntegral);
  }

  onIntegralBtn(): void {
    uiManager.open(UIID.UIIntegral);
  }

  /** Fades out during the search for a battle. */
  doPreThings(_type?: number, seconds = FADE): void {
    this.fade(0, seconds);
  }

  onCancelMatch(seconds = FADE): void {
    this.fade(255, seconds);
  }

  reset(): void {
    stopTweens(this.node);
    this.node.opacity = 255;
  }

  private fade(opacity: number, seconds: number): void {
    stopTweens(this.node);
    tween(this.node).to(seconds, { opacity }).start();
  }

  /** Shows the reward that is waiting, or else the next one. */
  setAwardData(): void {
    const { isDone } = IntegralModel;
    const step = IntegralModel.getGainAward();
    this.tipLab.node.active = !isDone;
    this.integraldRewardNode.active = !!step && !isDone && !isShieldUI(UIID.UIIntegral);
    if (!step) return;
    const free = step.gain[InteAwardType.General];
    const isWaiting = free?.status === InteAwardStatus.Gain;
    // At the end of the road, only VIP rewards may be left.
    const isFreeDone = free?.status === InteAwardStatus.Over;
    // VIPs may have claimed every free reward and skipped some of their own.
    const behind = isWaiting ? null : IntegralModel.firstWaiting;
    const paidStep = IntegralModel.getAwardArr()[behind ?? -1] ?? step;
    const paid = paidStep.gain[paidLane(paidStep)];
    showLane(this.general, free);
    this.generalNode.active = !isFreeDone;
    showLane(this.vip, paid);
    this.vipNode.active = !!paid?.item.length;
    this.tipLab.text =
      gameUtil.getI18nString(
        isWaiting || isFreeDone ? langEnum.UI_CUP_GAIN_AWARD_OK : langEnum.UI_CUP_GAIN_AWARD,
        step.score,
      ) ?? '';
    this.awardTip.active = isWaiting;
    this.show(RoleModel.shownScore ?? RoleModel.asset.score);
  }

  /** Trophies gained on the main screen are reported only as a gain. */
  private onGain({ bid }: Gain): void {
    if (bid === AssetVOCodeType.SCORE) this.updateView();
  }

  private updateView(): void {
    const { asset, shownScore } = RoleModel;
    // Only the next frame knows whether a new tier will be celebrated.
    if (this.danLev === null) this.showTier();
    else this.scheduleOnce(this.showTier, 0);
    const shown = shownScore ?? asset.score;
    RoleModel.shownScore = asset.score;
    if (shown !== asset.score) this.roll?.setValue(shown, asset.score, null, ROLL_SECONDS);
    else this.show(asset.score);
  }

  private readonly showTier = (): void => {
    const { danLev } = RoleModel;
    // The celebration will show the new tier.
    if (this.danLev !== null && MilestoneModel.tier !== null) return;
    const tier = EDataUtil.getLevelEData(danLev || 1);
    EDataUtil.setIntegralSprite(this.badge, danLev || 1);
    this.tier.text = (tier && gameUtil.getI18nConfigString(tier.name)) ?? '';
    if (this.danLev && danLev && danLev > this.danLev) this.cheer();
    this.danLev = danLev;
  };

  /** Shows the progress towards the next step, or towards the next tier without a road. */
  private show(score: number): void {
    const [, to] = this.bracketOf(score);
    this.bar.progress = share(score, 0, to);
    // There is no next step at the end of the road.
    const aim = score < to ? ` / ${gameUtil.grouped(to)}` : '';
    this.proBarLab.text = gameUtil.grouped(score) + aim;
    this.markNextTier(0, to);
  }

  /** The next tier's emblem hangs from the bar if that tier comes before the reward. */
  private markNextTier(from: number, to: number): void {
    const tier = (RoleModel.danLev || 1) + 1;
    const begins = EDataUtil.getLevelEData(tier)?.condition ?? 0;
    const isAhead = begins > from && begins < to;
    this.tipLab.node.y = isAhead ? BELOW_EMBLEM : BELOW_BAR;
    this.next.active = isAhead;
    if (!isAhead) return;
    this.next.x = (share(begins, from, to) - 0.5) * this.bar.node.width;
    EDataUtil.setIntegralSprite(this.nextBadge, tier);
  }

  private bracketOf(score: number): readonly [from: number, to: number, place: number] {
    const best = IntegralModel.getMaxIdData();
    if (!best) return RoleModel.getScoreArr(score);
    // While trophies roll past a step, the bar fills up there and then starts again.
    const isOnWay = score < best[0] && RoleModel.asset.score >= best[0];
    return isOnWay ? IntegralModel.getIdByScore(score) : best;
  }

  /** On its turn, the waiting reward sways in front of a turning light. */
  private shine(on: boolean): void {
    const { generalNode, vipNode, effect, vipEffect } = this;
    for (const part of [generalNode, vipNode, effect, vipEffect]) stopTweens(part);
    generalNode.scale = vipNode.scale = 1;
    const isFree = this.awardTip.active;
    effect.active = on && isFree;
    vipEffect.active = on && !isFree;
    if (!on) return;
    breathe(isFree ? generalNode : vipNode, CALLING);
    spin(isFree ? effect : vipEffect, RAYS_TURN);
  }

  /** Celebrates a new tier. */
  private cheer(): void {
    for (const node of [this.trophy, this.tier.node]) {
      stopTweens(node);
      const { scale } = node;
      tween(node)
        .to(0.15, { scale: 1.3 * scale }, 'sineOut')
        .to(0.3, { scale }, 'sineIn')
        .start();
    }
  }
}

register({ IntegralEntryCP });
