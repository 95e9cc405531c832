/*
 * Runs the adventure's window on top of RiskModel, which holds the progress that the map, the
 * chest and the hint are drawn from. Opening it draws what is already known and asks the server
 * for news, whose events then redraw the parts concerned. Taps on the map come back through
 * onLevel and onReward. Starting a level, whether from the map, the play button or the
 * confirmation, ends in challenge, which checks the lock and the waiting time.
 */
import {
  clock,
  Label,
  type Node,
  register,
  stopTweens,
  type TouchEvent,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { reader } from '../../../util/data/reader';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { RewardRow } from '../../common/components/RewardRow';
import { countMails } from '../../main/email/countMails';
import { MainEvent } from '../../main/main/MainEvent';
import { RankController } from '../../people/rank/RankController';
import { RankEvent } from '../../people/rank/RankEvent';
import { RankModel } from '../../people/rank/RankModel';
import { fadeIn } from '../activity/approach';
import { ChestAhead } from './ChestAhead';
import { lockOf } from './lockOf';
import { RiskController } from './RiskController';
import { RiskEvent } from './RiskEvent';
import type { MapTaps } from './RiskItem';
import { RiskMap } from './RiskMap';
import { RiskModel, RiskStatus } from './RiskModel';
import { RiskRankItem } from './RiskRankItem';
import { winsToChest } from './winsToChest';

/** How long a battle may take to begin; further taps in that time would only be refused. */
const BEGINS_MS = 3000;

/** The window of the adventure: its map, and the leading players. */
export class RiskView extends BaseView implements MapTaps {
  private readonly map = this.bind('scrollView', RiskMap);
  private readonly tip = this.bind('tip');
  private readonly tipRewards = this.bind('tip/rewards', RewardRow);
  private readonly rankList = this.bind('rankListView').children;
  private readonly suggest = this.bind('suggest');
  private readonly suggestLabel = this.bind('suggest/suggestLabel', Label);
  private readonly chest = this.bind('chest', ChestAhead);
  private readonly head = this.bind('head');
  private readonly topMenu = this.bind('topMenu');
  private challengedAt = Number.NEGATIVE_INFINITY;

  /** The landscapes around the next level. */
  override get firstPictures(): readonly string[] {
    // The table gives each level the index of its landscape. For landscape 5 the slice takes 4, 5
    // and 6; for landscape 0 the lower bound is held at 0, so it takes 0 and 1. Without the table
    // the list is empty.
    const { indices, info = [] } = reader.getEData('RiskMainEData') ?? {};
    const chunk = indices?.[RiskModel.getLastIndex()] ?? 0;
    return info.slice(Math.max(0, chunk - 1), chunk + 2).map(({ url }) => url);
  }

  override start(): void {
    const badge = this.topMenu.child('RedPoint');
    if (badge) countMails(badge);
  }

  override onEnable(): void {
    EventMgr.on(RankEvent.RANK_RISK_UPDATE, this.renderRankList, this);
    EventMgr.on(RiskEvent.RISK_DATA_INIT, this.showAll, this);
    EventMgr.on(RiskEvent.RISK_DATA_STATUS_UPDATE, this.showAll, this);
    EventMgr.on(RiskEvent.RISK_REWARD_UPDATE, this.onRiskRewardUpdate, this);
    // Listening in the capture phase lets the window hear touches that land on its children. The
    // removal in onDisable must name the same phase.
    this.node.onTouch('start', this.hideTip, this, { capture: true });
    this.tip.active = false;
    RiskController.sendCS15800();
    RankController.send11103();
    // The answers to both requests come later as events, so until then the window shows what the
    // models hold.
    this.renderRankList();
    this.showAll();
  }

  /** Replaces the opening animation of windows. */
  override onOpenAniOver(): void {
    fadeIn(this.node);
  }

  override onDisable(): void {
    EventMgr.off(RankEvent.RANK_RISK_UPDATE, this.renderRankList, this);
    EventMgr.off(RiskEvent.RISK_DATA_INIT, this.showAll, this);
    EventMgr.off(RiskEvent.RISK_DATA_STATUS_UPDATE, this.showAll, this);
    EventMgr.off(RiskEvent.RISK_REWARD_UPDATE, this.onRiskRewardUpdate, this);
    this.node.offTouch('start', this.hideTip, this, { capture: true });
    this.map.clear();
  }

  onLevel(level: number): void {
    // If level 8 is next, a tap on 8 goes straight to the challenge, while a tap on 5, which is
    // already won, asks for confirmation first.
    if (level >= RiskModel.getLastIndex()) this.challenge(level);
    else {
      uiManager.open(UIID.UINotify, {
        desc: gameUtil.getI18nString(langEnum.UI_RISK_AGAIN),
        cancelText: gameUtil.getI18nString(langEnum.UI_CANCEL),
        // The confirmation goes through challenge too, so the lock and the waiting time are
        // checked when the player confirms.
        confirmCallback: () => this.challenge(level),
      });
    }
  }

  /** Claims the chest, or shows what is in it. */
  onReward(level: number, box: Node): void {
    if (this.map.isHidden(box)) return;
    // A won level with an unclaimed box sends the claim and shows no contents. An unwon level or a
    // claimed box falls through to the tip.
    if (RiskModel.rewardStatus(level) === RiskStatus.FINISH) {
      RiskController.sendCS15802(level);
      return;
    }
    const { tip } = this;
    this.tipRewards.show(EDataUtil.getRiskData(level)?.drop_view ?? []);
    // The tip may move this far from the middle before it crosses the window's side. In a window
    // 750 wide, a tip of 300 leaves 225, so a box at 300 gets its tip at 225.
    const room = (this.node.width - tip.width) / 2;
    tip.active = true;
    const { ceiling } = this;
    const half = box.height / 2;
    const isRoomAbove = box.y + half + tip.height < ceiling;
    // The tip's lower edge rests on the box if there is room below the ceiling. Otherwise its
    // upper edge hangs from the box's lower edge, or from the ceiling if that is lower. Take a box
    // at 900 with height 100, a tip 200 high and a ceiling of 1100: 950 + 200 is too much, so the
    // tip spans 650 to 850.
    const y = isRoomAbove ? box.y + half : Math.min(box.y - half, ceiling) - tip.height;
    tip.setPosition(Math.min(Math.max(box.x, -room), room), y);
    // A tip opened again while still growing must drop its old tween, or two would drive the scale
    // at once.
    stopTweens(tip);
    tip.scale = 0;
    tween(tip).to(0.2, { scale: 1 }, 'sineOut').start();
  }

  /** The waiting chest may be far below, and the next one may be hidden by the window's header. */
  seekChest(): void {
    const waiting = RiskModel.getLastRewardIndex();
    // winsToChest counts the next level itself, hence the - 1: with level 8 next and three wins
    // needed, the chest is at level 10. When no chest is left, it returns 0 and the map seeks the
    // level before the next one.
    this.map.seek(waiting > 0 ? waiting : RiskModel.getLastIndex() + winsToChest() - 1);
  }

  playCurrent(): void {
    this.onLevel(RiskModel.getLastIndex());
  }

  openRankView(): void {
    uiManager.open(UIID.UIRiskRank);
  }

  backActivityMain(): void {
    EventMgr.emit(MainEvent.SHOW_MAIN, true);
    this.close();
  }

  onApplyBtn(): void {
    uiManager.open(UIID.UIApplyBtnList, this.topMenu);
  }

  /** Anything on the map above this is covered by the window's header. */
  private get ceiling(): number {
    // The header and the tip have different parents, so the header's edge goes through world
    // coordinates into those of the tip's parent, where onReward compares it with the box.
    return this.tip.parent?.fromWorld({ x: 0, y: this.head.worldBox().y }).y ?? 0;
  }

  private showAll(): void {
    // This is read before the map is drawn, because it depends on seenIndex, the mark of what the
    // map has shown. Were the mark moved on first, the chest would no longer learn of the win.
    const { hasWon } = RiskModel;
    this.map.showAll(this);
    this.chest.show(hasWon);
    this.shoSuggestTip();
  }

  private onRiskRewardUpdate(level: number): void {
    // A claim changes no level, so redrawing the one box and the chest is enough.
    this.map.dressReward(level);
    this.chest.show();
  }

  /** Some levels need trophies to open. */
  private challenge(level: number): void {
    const lock = lockOf(level);
    if (!lock) {
      // The first tap passes, since the time starts at negative infinity. After a challenge at
      // 1000, a tap at 3999 is dropped and one at 4000 goes through. A locked level doesn't start
      // the wait.
      if (clock.now - this.challengedAt < BEGINS_MS) return;
      this.challengedAt = clock.now;
      RiskController.chanlenge(level);
    } else {
      const words = gameUtil.getI18nString(langEnum.UI_RISK_CHALLENGE_TIPS);
      EventMgr.emit(MessageEvent.MESSAGE_TIP, `${words} ${gameUtil.grouped(lock)}`);
    }
  }

  /** Warns if the player has fewer trophies than the next level recommends. */
  private shoSuggestTip(): void {
    const level = RiskModel.getLastIndex();
    const { score_show = 0 } = EDataUtil.getRiskData(level) ?? {};
    const lock = lockOf(level);
    // The lock is judged by the highest score ever reached, the recommendation by the current one.
    // With 450 trophies and 500 recommended, an open level still shows the hint.
    this.suggest.active = lock > 0 || RoleModel.asset.score < score_show;
    const words = gameUtil.getI18nString(langEnum.UI_RISK_SUGGEST);
    // lockOf gives the level's full requirement, not the difference, so a locked level shows the
    // total to reach.
    this.suggestLabel.text = lock
      ? `${gameUtil.getI18nString(langEnum.UI_RISK_CHALLENGE_TIPS)} ${gameUtil.grouped(lock)}`
      : `${gameUtil.grouped(score_show)} (${words})`;
  }

  private renderRankList(): void {
    const roles = RankModel.riskLocal?.roles ?? [];
    // The window has a fixed set of cells: roles beyond them aren't shown, and cells without a
    // role are hidden.
    for (const [i, cell] of this.rankList.entries()) {
      const role = roles[i];
      cell.active = !!role;
      if (role) cell.getComponent(RiskRankItem)?.updateData(role);
    }
  }

  /** A touch on the chest's contents explains them. */
  private hideTip({ target }: TouchEvent): void {
    if (!target.isBelow(this.tip)) this.tip.active = false;
  }
}

register({ RiskView });
