/*
 * Shows one of up to two tiers at a time, with its final award, a bar of the days reached and a
 * list of the days' rewards. onOpen goes through updateView, which sorts the tiers into _menu,
 * draws the selected one and slides the rows in. A tab or an event from ConRechargeModel leads
 * back to selectToggle, which reads the tier again and keeps it in _targets for renderHandler and
 * gainBigAward.
 */
import {
  Label,
  type Node,
  ProgressBar,
  RichText,
  register,
  Toggle,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { ListView2 } from '../../../ui/lists/ListView2';
import { gameUtil } from '../../../util/gameUtil';
import { RewardRow } from '../../common/components/RewardRow';
import { ConRechargeController } from './ConRechargeController';
import { ConRechargeDay } from './ConRechargeDay';
import { ConRechargeEvent } from './ConRechargeEvent';
import { ConRechargeItemCP } from './ConRechargeItemCP';
import { ConRechargeModel, ConRechargeStatus, type ConTier } from './ConRechargeModel';

/** Rows slide in from here. */
const ASIDE = 1000;

/** Two tiers of rewards for buying something on several days in a row. */
export class ConRechargeView extends BaseView {
  private readonly timeDesc = this.bind('timeDesc', Label);
  private readonly proBar = this.bind('proBar', ProgressBar);
  private readonly dayItem = this.bind('dayItem');
  private readonly desc = this.bind('desc', RichText);
  private readonly listView = this.bind('listView', ListView2);
  private readonly award = this.bind('award', RewardRow);
  /**
   * The position here is also the position in _menu, so the first tab stands for the tier with the
   * lowest id.
   */
  private readonly toggles = [this.bind('toggle1', Toggle), this.bind('toggle2', Toggle)];
  private readonly _dayItems: Node[] = [];
  private _menu: readonly number[] = [];
  /**
   * An index into toggles and _menu, not the id of a tier.
   */
  private _nowtoggleId = 0;
  private _targets: ConTier | undefined;

  override onOpen(): void {
    this.updateView();
  }

  override start(): void {
    EventMgr.on(ConRechargeEvent.CONRECHARGE_UPDATE, this.selectToggle, this);
    EventMgr.on(ConRechargeEvent.CONRECHARGE_STATUS_CHANGE, this.updateStatus, this);
  }

  updateView(): void {
    // Fills _menu, from which selectToggle takes the tier's id, so it has to run first.
    this.setToggleLab();
    this.selectToggle();
    this.openViewAni();
  }

  clickFirst(): void {
    this.choose(0);
  }

  clickSecond(): void {
    this.choose(1);
  }

  selectToggle(): void {
    this._targets = ConRechargeModel.getChargeDate(this._menu[this._nowtoggleId] ?? 0);
    if (!this._targets) return;
    this.setBigAward(this._targets);
    this.updateBar(this._targets);
    this.listView.count = this._targets.target.length;
  }

  updateStatus(tier: number): void {
    if (tier === this._targets?.chargeid) this.selectToggle();
  }

  /** Fills a row. Rows are numbered from 1. */
  renderHandler(node: Node, index: number): void {
    const { _targets: tier } = this;
    if (!tier) return;
    const item = node.getComponent(ConRechargeItemCP);
    item?.bindArg(tier.target[index - 1], tier.price, tier.chargeid);
  }

  gainBigAward(): void {
    const { _targets: tier } = this;
    if (tier?.status === ConRechargeStatus.Gain) ConRechargeController.send12805(tier.chargeid);
  }

  private choose(tab: number): void {
    this._nowtoggleId = tab;
    this.selectToggle();
    this.openViewAni();
  }

  /** There may be only one tier. */
  private setToggleLab(): void {
    // The comparison is needed because a plain sort orders numbers as text and would put 10 before
    // 9.
    this._menu = [...ConRechargeModel.getChargeDates().keys()].sort((a, b) => a - b);
    for (const [i, { node }] of this.toggles.entries()) {
      const tier = ConRechargeModel.getChargeDate(this._menu[i] ?? 0);
      node.active = !!tier;
      const price = gameUtil.getI18nString(tier?.price ?? 0) ?? '';
      const label = node.find('label')?.getComponent(Label);
      if (label) label.text = gameUtil.getI18nString(langEnum.UI_CON_RECHARGE_TOGGLE_TITLE, price);
    }
  }

  private setBigAward({ a_gain, p_gain, status, day, price }: ConTier): void {
    // Takes at most one thing from each list; an empty list gives undefined, which is dropped.
    const things = [a_gain[0], p_gain[0]].filter((thing) => thing !== undefined);
    const cells = this.award.show(
      things.map(({ item_bid, num }) => [item_bid, num]),
      status !== ConRechargeStatus.Gain,
    );
    for (const cell of cells) cell.showEffect(status === ConRechargeStatus.Gain);
    this.timeDesc.text = gameUtil.getI18nString(langEnum.UI_CON_RECHARGE_REMAINING_TIME, day);
    const cost = gameUtil.getI18nString(price) ?? '';
    this.desc.text = gameUtil.getI18nString(langEnum.UI_CON_RECHARGE_TIP_DESC, cost);
    for (const [i, { node }] of this.toggles.entries()) {
      const red = node.find('red');
      const count = ConRechargeModel.getRedNumByPaging(this._menu[i] ?? 0) ?? 0;
      if (red) red.active = count > 0;
    }
  }

  private updateBar({ target, cur_proc, max_proc }: ConTier): void {
    const { width } = this.proBar.node;
    // One less than the number of days, so that the marks span the whole width: with 5 days they
    // stand at -0.5, -0.25, 0, 0.25 and 0.5 of it. The lower limit of 1 avoids a division by zero
    // for a single day.
    const steps = Math.max(target.length - 1, 1);
    for (const i of target.keys()) {
      this._dayItems[i] ??= copyCell(this.dayItem);
      this._dayItems[i].x = (i / steps - 0.5) * width;
      this._dayItems[i].getComponent(ConRechargeDay)?.bindArg(cur_proc > i);
    }
    // Marks are reused between tiers, so those left over from a longer tier are hidden.
    for (const [i, day] of this._dayItems.entries()) day.active = i < target.length;
    // With a single day the formula below gives 0 even when the day is reached, so that case fills
    // the bar directly.
    const isWhole = max_proc <= 1 && cur_proc >= max_proc;
    // 3 of 5 days give 2 / 4, which is where the third of five marks stands.
    this.proBar.progress = isWhole ? 1 : Math.max(cur_proc - 1, 0) / Math.max(max_proc - 1, 1);
  }

  /** The rows come in one after the other. */
  private openViewAni(): void {
    // Each row starts ASIDE further along and waits 0.05 seconds longer than the one before it, so
    // the third sets off after 0.1 seconds.
    for (const [i, row] of (this.listView.node.find('content')?.children ?? []).entries()) {
      const { x } = row;
      row.x = x + ASIDE;
      tween(row)
        .wait(0.05 * i)
        .to(0.25, { x })
        .start();
    }
  }
}

register({ ConRechargeView });
