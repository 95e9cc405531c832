/*
 * Shows one growth fund target with its progress, the rewards of both lanes and a button that
 * claims them or leads on. initItem keeps the target and draws it; after that, UPDATE_TARGET
 * redraws it from the same object, so a change shows only if it is made in that object or initItem
 * is called again.
 */
import { Component, Label, log, ProgressBar, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { showLoud } from '../../../ui/showLoud';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { RewardRow } from '../../common/components/RewardRow';
import { JumpModel } from '../../main/jump/JumpModel';
import { GrowthFundClr } from './GrowthFundClr';
import { GrowthFundEvent } from './GrowthFundEvent';
import { FundStatus, type FundTarget } from './GrowthFundModel';

const { NOT_REACHED, READY, CLAIMED } = FundStatus;
/** The opacity of what is done. */
const PALE = 128;

/** A target, with a lane for everybody and one for VIPs. */
export class GrowthFundItemCP extends Component {
  private readonly title = this.bind('title', Label);
  private readonly desc = this.bind('desc', Label);
  private readonly progress = this.bind('progress', Label);
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly body = this.bind('body');
  private readonly readyBg = this.bind('readyBg');
  private readonly rewards = this.bind('rewards', RewardRow);
  private readonly takeSprite = this.bind('takeSprite', Sprite);
  private readonly takeLabel = this.bind('takeSprite/label', Label);
  private readonly tagNode = this.bind('tagNode');
  private readonly red = this.bind('red');
  private _data: FundTarget | null = null;

  override start(): void {
    EventMgr.on(GrowthFundEvent.UPDATE_TARGET, this.updateView, this);
  }

  initItem(target: FundTarget | undefined): void {
    if (!target) return;
    this._data = target;
    const cellOf = ({ item_bid: bid, num }: FundTarget['item'][number]) => ({ bid, num });
    this.rewards.show([
      ...target.item.map((item) => ({ ...cellOf(item), vip: false })),
      ...target.vip_item.map((item) => ({ ...cellOf(item), vip: true })),
    ]);
    this.updateView(target.id);
  }

  /**
   * Each item hears the event for every target, so those with another id return early. A target
   * without a table row is logged and not drawn.
   */
  updateView(id: number): void {
    const { _data: target } = this;
    const row = target && EDataUtil.getGrowthFundSubEData(target.id);
    if (target && !row) log.error('GrowthFundSubEData is null', target.id);
    if (!target || !row || target.id !== id) return;
    const text = (key: string) => gameUtil.getI18nConfigString(key) ?? '';
    this.title.text = text(row.title);
    this.desc.text = gameUtil.taskFormat(text(row.desc), row.con);
    // At least 1, so that a goal of 0 can't cause a division by zero. Progress beyond the goal is
    // cut off: 12 of 10 shows as 10/10 with a full bar.
    const most = Math.max(target.max_proc, 1);
    const reached = Math.min(target.cur_proc, most);
    const [[kind] = ['']] = row.con;
    const isRatio = EDataUtil.attrIsRatio(kind);
    // Ratio attributes are converted for the text alone; the bar divides the raw values.
    const shown = (value: number) => (isRatio ? EDataUtil.convertAttr(kind, value) : value);
    this.progress.text = `${shown(reached)}/${shown(most)}`;
    this.bar.progress = reached / most;
    this.showState(target);
  }

  /** Claims the target, or leads to where it can be met. */
  click(): void {
    // Before initItem both states are undefined, so a tap does nothing; nor does it once the
    // target is claimed and neither lane is READY.
    const { id = 0, status, vip_status } = this._data ?? {};
    if (status === READY || vip_status === READY) GrowthFundClr.send11501(id);
    else if (status === NOT_REACHED) this.goThere(id);
  }

  private goThere(id: number): void {
    const jump = EDataUtil.getGrowthFundSubEData(id)?.jump_id;
    uiManager.close(UIID.UIGrowthFund);
    // Without a jump id the tap just closes the fund.
    if (jump) JumpModel.jumpToBid(jump);
  }

  private showState({ status, vip_status }: FundTarget): void {
    const { hasVip } = RoleModel;
    // The VIP lane counts only for a VIP. With status CLAIMED and vip_status READY, a VIP sees the
    // target as ready, anybody else as done.
    const isReady = status === READY || (hasVip && vip_status === READY);
    const isDone = status === CLAIMED && !isReady;
    this.tagNode.active = isDone;
    this.takeSprite.node.active = !isDone;
    this.red.active = isReady;
    this.readyBg.active = isReady;
    this.body.opacity = isDone ? PALE : 255;
    EDataUtil.setSpriteFrame(this.takeSprite, isReady ? 'ui/frame/button/green' : 'ui/frame/chip');
    showLoud(this.takeLabel, isReady);
    // Being ready although the free lane is claimed means that just the VIP reward is left, which
    // has its own caption.
    const late = status === CLAIMED ? langEnum.UI_GROWTHFUND_DEC4 : langEnum.UI_CLAIM;
    this.takeLabel.text = gameUtil.getI18nString(isReady ? late : langEnum.UI_GO_TO);
  }
}

register({ GrowthFundItemCP });
