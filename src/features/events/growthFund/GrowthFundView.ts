/*
 * Shows one day of the fund at a time, with a tab for each day and the big reward beside it. Model
 * events drive the drawing: new data rebuilds the tabs and selects one, the selection of a day
 * loads its targets, and the smaller updates redraw only their own part. The drawing methods share
 * the selected day and its sorted targets, so a selection has to store both before the rest is
 * drawn. Taps on the take buttons only send requests or show a message; the screen changes when
 * the model reports the result.
 */
import {
  Label,
  type Node,
  ProgressBar,
  register,
  ScrollView,
  Sprite,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { ListView2 } from '../../../ui/lists/ListView2';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RewardRow } from '../../common/components/RewardRow';
import { FundVine } from './FundVine';
import { GrowthFundClr } from './GrowthFundClr';
import { GrowthFundEvent } from './GrowthFundEvent';
import { GrowthFundItemCP } from './GrowthFundItemCP';
import { GrowthFundMenuCP } from './GrowthFundMenuCP';
import { type BigReward, FundStatus, type FundTarget, GrowthFundModel } from './GrowthFundModel';

const { READY, CLAIMED, NOT_REACHED } = FundStatus;
const HOP = 40;
const SCROLL_SECONDS = 1;

/**
 * Renames the message's `item_bid` to the `bid` that the reward rows are given here.
 */
const cellsOf = (items: BigReward['item']) => items.map(({ item_bid: bid, num }) => ({ bid, num }));

/** The targets of a player's first days, and the reward for completing them all. */
export class GrowthFundView extends BaseView {
  private readonly scrollView = this.bind('scrollView', ScrollView);
  private readonly menuContent = this.bind('scrollView/content');
  private readonly listView = this.bind('listView', ListView2);
  private readonly rewardsNode = this.bind('rewardsNode', RewardRow);
  private readonly rewardDesc = this.bind('rewardDesc', Label);
  private readonly rewardProgressLabel = this.bind('rewardProgressLabel', Label);
  private readonly dayBar = this.bind('dayBar', ProgressBar);
  private readonly takeNode = this.bind('takeNode', Sprite);
  private readonly takeRed = this.bind('takeNode/red');
  private readonly okBtn = this.bind('okBtn');
  private readonly title3 = this.bind('title3', Label);
  private readonly title4 = this.bind('title4', Label);
  private readonly title5 = this.bind('title5', Label);
  private readonly bigRewardLyout = this.bind('bigRewardLyout', RewardRow);
  private readonly vine = this.bind('vine', FundVine);
  private readonly bigTakeNode = this.bind('bigTakeNode');
  private readonly topMenu = this.bind('topMenu');
  private readonly bigState = this.bind('bigState', Label);
  private readonly bigTakeLabel = this.bind('bigTakeNode/label', Label);
  private readonly bigRed = this.bind('bigTakeNode/red');
  private readonly menus: GrowthFundMenuCP[] = [];
  /**
   * Whether the last drawing showed the vine. It starts as false, so opening the view on a reward
   * that is already claimable causes no jump.
   */
  private isGrowing = false;
  /**
   * The selected day, or 0 before the first selection.
   */
  private _day = 0;
  /**
   * The model's own array for the day, not a copy; rows look up their target here by position.
   */
  private _targets: FundTarget[] = [];

  override start(): void {
    EventMgr.on(GrowthFundEvent.UPDATE_DATA, this.updateView, this);
    EventMgr.on(GrowthFundEvent.SELECT_DAY, this.selectDay, this);
    EventMgr.on(GrowthFundEvent.UPDATE_TARGET, this.updateTarget, this);
    EventMgr.on(GrowthFundEvent.UPDATE_DAY, this.updateDay, this);
    EventMgr.on(GrowthFundEvent.UPDATE_BIGREWARD, this.updateBigReward, this);
    // The data may have arrived before this view existed, so the first drawing can't wait for an
    // event.
    this.updateView();
  }

  /** Creates a tab for each day, and selects one where something is waiting. */
  updateView(): void {
    const days = GrowthFundModel.getDays();
    while (this.menus.length < days.length)
      this.menus.push(GrowthFundMenuCP.create(this.menuContent));
    // Tabs are reused and never removed: if fewer days come than there are tabs, the surplus ones
    // are hidden.
    for (const [i, menu] of this.menus.entries()) {
      const day = days[i];
      menu.node.active = day !== undefined;
      if (day !== undefined) menu.initMenu(day);
    }
    const hasRed = GrowthFundModel.getRP() > 0;
    // With something to claim, the wanted day is the first with a claimable reward; otherwise it
    // is the first open day whose own reward isn't reached. The total also counts big rewards, so
    // if only one of those is waiting, no day matches and `wanted` is -1.
    const isWanted = (day: number) =>
      hasRed ? GrowthFundModel.dayHasRP(day) : GrowthFundModel.dayHs(day);
    const wanted = days.findIndex(isWanted);
    // The current day may still be waiting for trophies, and has nothing to show then.
    const last = days.findLastIndex((day) => GrowthFundModel.dayIsOpen(day) === true);
    // Without a wanted day, the last open one is selected, and without an open day the first tab.
    // For example, if days 1 to 3 of 7 are open and fully claimed, `last` is 2 and day 3 is
    // selected.
    this.menus[wanted >= 0 ? wanted : Math.max(last, 0)]?.select();
    this.updateBigReward();
  }

  /**
   * This view asks for the sorted targets only here, so a later update doesn't itself reorder the
   * rows under the player's finger.
   */
  selectDay(day: number): void {
    const record = GrowthFundModel.getDay(day);
    if (!record) return;
    // Has to come before the two updates below: one reads the selected day, and the other ignores
    // any day that isn't selected.
    this._day = day;
    const days = GrowthFundModel.getDays();
    // Aims at the middle of the tab. For day 3 of 7 the index is 2, which gives 2.5 / 7, or about
    // 0.36 of the width.
    this.scrollView.scrollToAnchor({ x: (days.indexOf(day) + 0.5) / days.length }, SCROLL_SECONDS);
    this.rewardsNode.show(cellsOf(record.item));
    // Stored before the count is set, because `renderHandler` fills the rows from this array.
    this._targets = GrowthFundModel.getTargets(day);
    this.listView.count = this._targets.length;
    this.updateTarget();
    this.updateDay(day);
  }

  /** Shows how many of the day's targets have been met. */
  updateTarget(): void {
    const targets = GrowthFundModel.getDay(this._day)?.target;
    if (!targets) return;
    const row = EDataUtil.getGrowthFundEData(this._day);
    // A target counts as met whether or not its reward has been claimed, and only the free lane's
    // status matters. Statuses 0, 0, 1, 2 and 2 give 3/5 and a bar at 0.6.
    const reached = targets.filter(({ status }) => status !== NOT_REACHED).length;
    this.rewardDesc.text = gameUtil.getI18nConfigString(row?.desc ?? '') ?? '';
    this.rewardProgressLabel.text = `${reached}/${targets.length}`;
    // The lower limit of 1 keeps an empty list from dividing 0 by 0, which would give NaN.
    this.dayBar.progress = reached / Math.max(targets.length, 1);
  }

  /**
   * Updates for other days are dropped, since the buttons belong to the selected day alone.
   */
  updateDay(day: number): void {
    if (day !== this._day) return;
    const status = GrowthFundModel.getDay(day)?.status;
    const isReady = status === READY;
    // The take button stays visible, in grey, while the reward is out of reach; after the claim
    // `okBtn` takes its place.
    this.takeNode.node.active = status !== CLAIMED;
    this.okBtn.active = status === CLAIMED;
    this.takeRed.active = isReady;
    EDataUtil.setSpriteFrame(this.takeNode, `ui/frame/button/${isReady ? 'green' : 'grey'}`);
  }

  updateBigReward(): void {
    const reward = GrowthFundModel.getBigRewardInfo();
    if (!reward) return;
    const row = EDataUtil.getGrowthBigEData(reward.id);
    const { status, cur_proc, max_proc } = reward;
    this.title3.text = gameUtil.getI18nConfigString(row?.title ?? '') ?? '';
    this.title4.text = gameUtil.getI18nConfigString(row?.desc ?? '') ?? '';
    // Progress beyond the goal is cut off, so 9 of 7 is shown as 7/7.
    const progress = gameUtil.punctuate(`（${Math.min(cur_proc, max_proc)}/${max_proc}）`);
    this.title5.text = status === CLAIMED ? '' : progress;
    this.bigTakeLabel.text = gameUtil.getI18nString(GrowthFundModel.getBigBtnText(status)) ?? '';
    const isReady = status === READY;
    // The vine was showing until now, so the last day has just been completed.
    if (isReady && this.isGrowing) jump(this.bigRewardLyout.node);
    // Updated only after the jump has been decided, because that test needs the value from the
    // previous drawing.
    this.isGrowing = !isReady;
    this.bigTakeNode.active = isReady;
    // The same text appears either on the button or as plain text, so the button's label must be
    // set first.
    this.bigState.text = isReady ? '' : this.bigTakeLabel.text;
    this.vine.node.active = !isReady;
    this.vine.show(Math.min(cur_proc, max_proc), max_proc);
    // Counts all big rewards, not just the one on display.
    this.bigRed.active = GrowthFundModel.getBigRewardRedNum() > 0;
    this.bigRewardLyout.show(cellsOf(reward.item));
  }

  /** Fills a row. Rows are numbered from 1. */
  renderHandler(node: Node, index: number): void {
    node.getComponent(GrowthFundItemCP)?.initItem(this._targets[index - 1]);
  }

  /**
   * Nothing is marked as claimed here; the buttons change when `updateDay` runs.
   */
  take(): void {
    if (this._day) GrowthFundClr.send11502(this._day);
  }

  onApplyBtn(): void {
    uiManager.open(UIID.UIApplyBtnList, this.topMenu);
  }

  bigTake(): void {
    // Looks up the reward anew, by the same choice as the drawing, so the id sent matches the
    // model's present state.
    const reward = GrowthFundModel.getBigRewardInfo();
    if (reward?.status === READY) GrowthFundClr.send11505(reward.id);
    else EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_LOGIN_WELFARE_NOTREACH);
  }
}

/**
 * Both moves are relative, so the node ends at the height where it began, after 0.3 seconds.
 */
function jump(plant: Node): void {
  tween(plant).by(0.15, { y: HOP }, 'sineOut').by(0.15, { y: -HOP }, 'sineIn').start();
}

register({ GrowthFundView });
