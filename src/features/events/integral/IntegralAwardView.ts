/*
 * Draws one step of the road: the path with its mark, an optional gate for a tier, and the two
 * reward cells. `setStepData` does all of it, and can be called again with another step because
 * the cells and the head are created once and kept. Neighbouring steps divide the path between
 * them at the midpoints of their scores, which also decides which one shows the player's head.
 */
import { Component, Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { share } from '../../../util/share';
import { RoleModel } from '../../account/role/RoleModel';
import { HeadItemCP } from '../../common/components/HeadItemCP';
import { IntegralAwardItemCP } from './IntegralAwardItemCP';
import { InteAwardType } from './IntegralEnum';
import { IntegralModel, type RoadStep } from './IntegralModel';
import { paidLane, showLane } from './showLane';

/** The height of a step, without a tier's gate. */
const HEIGHT = 250;
const GATE = 216;
/** How far below or above the mark the player's own head stands. */
const BELOW_MARK = 66;
const ABOVE_MARK = 86;

/** A step of the season's road: its trophies on the path, with a reward on each side. */
export class IntegralAwardView extends Component {
  private readonly way = this.bind('way');
  private readonly done = this.bind('done');
  private readonly mark = this.bind('mark/bg', Sprite);
  private readonly score = this.bind('mark/score', Label);
  private readonly own = this.bind('own');
  private readonly face = this.bind('own/head');
  private readonly ownScore = this.bind('own/pill/num', Label);
  private readonly gate = this.bind('gate');
  private readonly emblem = this.bind('gate/emblem', Sprite);
  private readonly btnLabel = this.bind('gate/name', Label);
  private readonly titleLabel = this.bind('gate/condition', Label);
  private readonly stars = this.bind('gate/stars', Sprite);
  private readonly generalNode = this.bind('general');
  private readonly vipNode = this.bind('vip');
  private general: IntegralAwardItemCP | null = null;
  private vip: IntegralAwardItemCP | null = null;
  private head: HeadItemCP | null = null;
  private step: RoadStep | null = null;

  /** The neighbouring steps are needed to show the player's progress. */
  setStepData(step: RoadStep, before?: RoadStep, after?: RoadStep): void {
    this.step = step;
    // Set before `showWay`, which reads the node's height. A step with a gate is 250 + 216 = 466
    // high.
    this.node.height = step.level > 0 ? HEIGHT + GATE : HEIGHT;
    this.score.text = gameUtil.grouped(step.score);
    this.showGate(step);
    this.showWay(step.score, before?.score, after?.score);
    this.general ??= IntegralAwardItemCP.create(this.generalNode);
    this.vip ??= IntegralAwardItemCP.create(this.vipNode);
    showLane(this.general, step, InteAwardType.General);
    showLane(this.vip, step, paidLane(step), { noShowVipTag: true });
    // Checked only when a step is set, so a change of VIP status shows after the next call.
    this.vip.setLock(!RoleModel.hasVip);
  }

  /** Shows what the tier offers. */
  onGate(): void {
    // The tip describes the first item of the free lane; if the step, the lane or the item is
    // absent, the tap does nothing.
    const lane = this.step?.gain[InteAwardType.General];
    const [item] = lane?.item ?? [];
    if (!this.step || !lane || !item) return;
    const { level: inteNum } = this.step;
    const { id: shopId, status: gain } = lane;
    uiManager.open(UIID.UIIntegralTip, { bid: item.id, shopNum: item.item, inteNum, gain, shopId });
  }

  private showGate({ level, score }: RoadStep): void {
    this.gate.active = level > 0;
    const tier = level > 0 ? EDataUtil.getLevelDauanEData(level) : undefined;
    if (!tier) return;
    EDataUtil.setIntegralSprite(this.emblem, level);
    EDataUtil.setIntegralStarSprite(this.stars, tier.icon);
    this.btnLabel.text = gameUtil.getI18nConfigString(tier.name) ?? '';
    this.titleLabel.text = `${gameUtil.getI18nString(langEnum.UI_INTE_GAIN_TIPS)} ${gameUtil.grouped(score)}`;
  }

  /** Each step shows the path from halfway to the previous one to halfway to the next. */
  private showWay(score: number, before?: number, after = Number.POSITIVE_INFINITY): void {
    const { nowScore } = IntegralModel;
    const { height } = this.node;
    // With steps at 100, 200 and 300, the middle one covers 150 to 250. The first step begins at
    // 0, and the last has no upper end, so the head stays there however high the score climbs.
    const from = before === undefined ? 0 : (before + score) / 2;
    const to = (score + after) / 2;
    // The mark keeps its distance from the bottom, so a gate lengthens only the part above it: 466
    // - 125 = 341 instead of 125.
    const mark = HEIGHT / 2;
    const isDone = nowScore >= score;
    this.way.height = height;
    this.done.y = height;
    // The two parts fill separately, since their heights and score ranges differ. In the example,
    // a score of 200 fills the whole part above the mark and nothing below it, so the filled path
    // ends exactly at the mark.
    this.done.height =
      (height - mark) * share(nowScore, from, score) + mark * share(nowScore, score, to);
    EDataUtil.setSpriteFrame(this.mark, `ui/atlas/season/mark${isDone ? 'Done' : ''}`);
    // The lower end is included and the upper one isn't, so a score of 250 belongs to the step at
    // 300 alone and the head never appears twice.
    this.own.active = nowScore >= from && nowScore < to;
    if (!this.own.active) return;
    // A reached mark has the head below it and an unreached one above, because the road runs
    // downwards.
    this.own.y = mark + (isDone ? -BELOW_MARK : ABOVE_MARK);
    this.ownScore.text = gameUtil.grouped(nowScore);
    // Created only once the head is needed, as few steps ever show it.
    this.head ??= HeadItemCP.create(this.face);
    this.head.infoData(RoleModel.headAdorn, RoleModel.sex, false);
  }
}

register({ IntegralAwardView });
