/*
 * Draws one level of the pass and handles its purchase and its two rewards. initArg is the entry
 * point: it sets the cell's height from the model's progress, then fills the buy button, the lock,
 * the ribbon and both rewards. A cell can be given another level later, and it animates only when
 * the level stays the same. Claims and purchases go to BossBoxController, and the cell shows their
 * effect when initArg runs again.
 */
import { Component, Label, register, Sprite, stopTweens, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { share } from '../../../util/share';
import { RoleModel } from '../../account/role/RoleModel';
import { priceColour } from '../../common/components/priceColour';
import { tellMissing } from '../../market/shop/tellMissing';
import { IntegralAwardItemCP } from '../integral/IntegralAwardItemCP';
import { BossBoxController } from './BossBoxController';
import { BossBoxEvent, BossBoxStatus, BossBoxType } from './BossBoxEvent';
import { BossBoxLockTipsCP } from './BossBoxLockTipsCP';
import { BossBoxModel, type MedalLevel } from './BossBoxModel';

const HEIGHT = 216;
/** Extra room above the medal for the buy button and the time until the level opens. */
const PRICE = 84;
const LOCK = 64;
/** Seconds for the ribbon to fill with colour. */
const RUN = 0.5;

/**
 * Having exactly the price is enough.
 */
const canPay = (item: number, amount: number) => Number(RoleModel.asset.getSubVal(item)) >= amount;

/** A level of the pass: its medal on the ribbon, with a reward on each side. */
export class BossBoxItemCP extends Component {
  private readonly ribbon = this.bind('ribbon');
  private readonly done = this.bind('done');
  private readonly medal = this.bind('medal', Sprite);
  private readonly levelLab = this.bind('levelLab', Label);
  private readonly levelBuy = this.bind('levelBuy', Sprite);
  private readonly buyLabel = this.bind('levelBuy/level', Label);
  private readonly buyPrice = this.bind('levelBuy/price/num', Label);
  private readonly lockHolder = this.bind('lockHolder');
  private readonly genItem = this.bind('genItem');
  private readonly vipItem = this.bind('vipItem');
  private _genItem: IntegralAwardItemCP | null = null;
  private _vipItem: IntegralAwardItemCP | null = null;
  /**
   * 0 until the first initArg, so a fresh cell does not count as showing the same level.
   */
  private lev = 0;
  /**
   * Whether the medal was reached at the last redraw; compared with the new state to find the
   * moment it is reached.
   */
  private isReached = false;
  private lockTips: BossBoxLockTipsCP | null = null;

  initArg(record: MedalLevel): void {
    const { lev, gain } = record;
    // Must be worked out before lev is overwritten.
    const isSame = lev === this.lev;
    this.lev = lev;
    const { level, gained, needed } = BossBoxModel.progress;
    const isNext = lev === level + 1;
    const isLocked = lev === BossBoxModel.getLockLev();
    // A plain level is 216 high, the next one to reach 216 + 84 = 300, and 364 if it is also the
    // locked one.
    this.node.height = HEIGHT + (isNext ? PRICE : 0) + (isLocked ? LOCK : 0);
    this.levelBuy.node.active = isNext;
    // Half the button's strip below the full height: 300 - 42 = 258, or 322 with the lock.
    this.levelBuy.node.y = this.node.height - PRICE / 2;
    this.showLock(isLocked ? lev : 0);
    if (isNext) this.showPrice(lev);
    this.levelLab.text = String(lev);
    // Progress as a fraction of levels: level 4 with 30 of 120 gained gives 4.25. At the highest
    // level nothing is needed and the fraction is 0.
    this.showRibbon(lev, level + (needed > 0 ? gained / needed : 0), isSame);
    for (const { privilege, status } of gain) {
      if (privilege === BossBoxType.General) this.setGenItem(lev, status);
      else this.setVipItem(lev, status);
    }
  }

  /** Asks for confirmation first. The level is the one shown, even if medals arrive meanwhile. */
  buyLevel(): void {
    const level = this.lev;
    // A level without a price cannot be bought, and the tap ends here.
    const [costType, costNum] = BossBoxModel.getLevelEData(level)?.lev_cost[0] ?? [];
    if (!costType || !costNum) return;
    // The button stays tappable when it is grey, so a player who cannot pay is told what is
    // missing.
    if (!canPay(costType, costNum)) {
      tellMissing(costType);
      return;
    }
    uiManager.open(UIID.UICostTip, {
      desc: gameUtil.getI18nString(langEnum.UI_BOSS_BOX_TIPS_DESC1),
      costType,
      costNum,
      callback: () => {
        // Medals may have reached it meanwhile, or the season may have ended.
        if (BossBoxModel.progress.level === level - 1) BossBoxController.send16303(level);
        else EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_BOSS_BOX_NOT_SOLD);
      },
    });
  }

  /** While the player watches, the colour advances and a newly reached medal flips over. */
  private showRibbon(lev: number, reached: number, isWatched: boolean): void {
    const { done, medal } = this;
    const { height } = this.node;
    const middle = HEIGHT / 2;
    this.ribbon.height = done.y = height;
    // The ribbon is split at the medal, 108 from the cell's base. One part follows the progress
    // from lev - 0.5 to lev, the other from lev to lev + 0.5. In a cell 300 high the first part is
    // 192 long, so shares of 0.5 and 0 give a colour height of 96.
    const colour =
      (height - middle) * share(reached, lev - 0.5, lev) + middle * share(reached, lev, lev + 0.5);
    // Needs the old isReached, so it comes before the update on the following line.
    const isNew = isWatched && reached >= lev && !this.isReached;
    this.isReached = reached >= lev;
    // Reads isReached when it runs, not when it is defined, so the flip shows the state known at
    // that moment.
    const show = () =>
      EDataUtil.setSpriteFrame(medal, `ui/atlas/season/medal${this.isReached ? '' : 'Ahead'}`);
    stopTweens(done);
    stopTweens(medal.node);
    // A flip stopped midway would otherwise leave the medal squeezed.
    medal.node.scaleX = 1;
    // Only growth is animated. A shorter ribbon, or one for another level, is set at once.
    if (isWatched && colour > done.height) tween(done).to(RUN, { height: colour }).start();
    else done.height = colour;
    if (!isNew) show();
    else
      tween(medal.node).wait(RUN).to(0.1, { scaleX: 0 }).call(show).to(0.1, { scaleX: 1 }).start();
  }

  private showLock(lev: number): void {
    // The lock display is created for the first cell state that needs it. Later calls with 0 still
    // reach it, so that a reused cell does not keep the old level's time.
    if (lev > 0) this.lockTips ??= BossBoxLockTipsCP.create(this.lockHolder);
    this.lockTips?.initArgs(lev);
  }

  private showPrice(lev: number): void {
    // Falls back to a price of 0 when the level has no cost entry.
    const [item, price] = BossBoxModel.getLevelEData(lev)?.lev_cost[0] ?? [0, 0];
    const isEnough = canPay(item, price);
    this.buyLabel.text = gameUtil.getI18nString(langEnum.UI_PLANT_LEV2, lev);
    this.buyPrice.text = gameUtil.grouped(price);
    this.buyPrice.node.color = priceColour(isEnough);
    EDataUtil.setSpriteFrame(this.levelBuy, `ui/frame/button/${isEnough ? 'green' : 'grey'}`);
  }

  /**
   * The click handler keeps the status passed in here, so the item has to be set again whenever
   * the status changes. Its shopId is ten times the level plus the lane: level 12 gives 120 here
   * and 121 for the privilege lane, so the two lanes differ.
   */
  private setGenItem(lev: number, status: BossBoxStatus): void {
    const [bid, num] = BossBoxModel.getLevelEData(lev)?.reward[0] ?? [0, 0];
    this._genItem ??= IntegralAwardItemCP.create(this.genItem);
    this._genItem.initArg({
      bid,
      num,
      isVip: false,
      gainStatus: status,
      shopId: 10 * lev + BossBoxType.General,
      clickFun: () => {
        // Only a reward that is ready is claimed; in the other states a tap shows what the item
        // is.
        if (status === BossBoxStatus.Gain) BossBoxController.send16302(BossBoxType.General, lev);
        else EDataUtil.openTip({ bid });
      },
    });
  }

  private setVipItem(lev: number, status: BossBoxStatus): void {
    const [bid, num] = BossBoxModel.getLevelEData(lev)?.privilege_reward[0] ?? [0, 0];
    this._vipItem ??= IntegralAwardItemCP.create(this.vipItem);
    this._vipItem.initArg({
      bid,
      num,
      isVip: true,
      noShowVipTag: true,
      gainStatus: status,
      shopId: 10 * lev + BossBoxType.Privilege,
      clickFun: () => this.onPrivileged(lev, bid, status),
    });
    // The lock follows the privilege alone, not the reward's status.
    this._vipItem.setLock(!BossBoxModel.getPrivilege());
  }

  /**
   * Ownership is read at the time of the tap, while the status dates from the last initArg. An
   * owner's tap on a ready reward claims it and opens no tip.
   */
  private onPrivileged(lev: number, bid: number, status: BossBoxStatus): void {
    const isOwned = BossBoxModel.getPrivilege();
    if (status === BossBoxStatus.Gain) {
      if (isOwned) BossBoxController.send16302(BossBoxType.Privilege, lev);
      return;
    }
    EDataUtil.openTip({ bid });
    if (!isOwned) {
      // Without the privilege the player gets a message, and VIP_TIPS lets other views react to
      // the tap.
      EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_BOSS_BOX_BUY_TIPS);
      EventMgr.emit(BossBoxEvent.VIP_TIPS);
    } else if (BossBoxModel.isUnreached(lev)) {
      const text = gameUtil.getI18nString(langEnum.UI_BOSS_BOX_OPEN_TIPS, lev);
      if (text) EventMgr.emit(MessageEvent.MESSAGE_TIP, text);
    }
  }
}

register({ BossBoxItemCP });
