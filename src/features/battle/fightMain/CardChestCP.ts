/*
 * Shows how many cards the chest has out of the number it needs, and animates new ones. readChest
 * finds out which chest is due, and refresh compares the cards on hand with RoleModel.arg, the
 * shared record of what has already been shown. If there are more, they fly in and the count then
 * rolls up; otherwise the current count appears directly. isFlying holds refresh back during a
 * flight, and unscheduleAll drops a waiting or running animation before another takes over.
 */
import { Component, clock, Label, ProgressBar, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { playSoundEffects } from '../../../core/playSoundEffects';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { FlyIcons } from '../../../ui/components/FlyIcons';
import { UIEvent } from '../../../ui/UIEvent';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { beckon } from '../../common/attention/beckon';
import { Waiting } from '../../common/attention/Waiting';
import { ModLockCP } from '../../common/components/ModLockCP';
import { ModLockURL } from '../../common/unlocks/ModEnum';
import { TaskController } from '../../events/task/TaskController';
import { TaskEvent } from '../../events/task/TaskEvent';
import { TaskModel } from '../../events/task/TaskModel';
import { type Gain, PushEvent } from '../../gains/push/PushEvent';
import { MainMenuID } from '../../main/main/MainEnum';
import { MainEvent } from '../../main/main/MainEvent';
import { MainModel } from '../../main/main/MainModel';

const { CARD } = AssetVOCodeType;
/** The time between the steps of the count: one frame at 60 frames a second. */
const STEP_MS = 1000 / 60;

/** The chest that co-op battles fill with cards. New cards fly in, and the count rolls up. */
export class CardChestCP extends Component {
  private readonly boxIcon = this.bind('boxIcon', Sprite);
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly progress = this.bind('progress', Label);
  private readonly assetNodes = this.bind('assetNodes', Sprite);
  private m_id = 0;
  /**
   * Cards needed for the chest: below 0 until the server has sent the number, and 0 once today's
   * chests are used up.
   */
  private _edata = -1;
  /** The bar and the count as currently shown. */
  private readonly _oldProbar: [bar: number, count: number] = [0, 0];
  private fly: FlyIcons | null = null;
  /** Cards are flying in: the count waits for them. */
  private isFlying = false;

  override start(): void {
    this.addFlight();
    gameUtil.preLoadUIAssets(UIID.UIBoxTip);
    UITouchListener.get(this.node).on('end', this.click, this);
    const count = () => Number(this.isFull);
    Waiting.at(this, { turn: 72, count, call: beckon(this.boxIcon.node) }, UIID.UIBoxTip);
    EventMgr.on(RoleEvent.UPDATE_ASSET_(CARD), this.refresh, this);
    EventMgr.on(RoleEvent.INIT_ASSET, this.refresh, this);
    EventMgr.on(PushEvent.PUSH_FLY, this.onGain, this);
    EventMgr.on(UIEvent.ON_OPEN_(UIID.UIMain), this.refresh, this);
    EventMgr.on(MainEvent.ON_MENU_SELECT, this.refresh, this);
    EventMgr.on(TaskEvent.UPDATA_CARD_NUM, this.readChest, this);
    ModLockCP.create(this.node, CliModIndex.TEAM, ModLockURL.Lock2);
    this.readChest();
  }

  override onEnable(): void {
    if (RoleModel.arg.bid !== 0 && this.started) this.refresh();
  }

  private get count(): number {
    return RoleModel.asset.card;
  }

  private get isFull(): boolean {
    // The check for a positive number keeps 0 and -1 out: any count would reach them and make the
    // chest look full.
    return this._edata > 0 && this.count >= this._edata;
  }

  private addFlight(): void {
    const main = uiManager.getUI(UIID.UIMain)?.node;
    if (!main) return;
    this.fly = main.addComponent(FlyIcons);
    this.fly.target = this.assetNodes;
    this.fly.from = main;
  }

  private readChest(): void {
    const kinds = EDataUtil.getLevelCardboxConfigEData(RoleModel.danLev ?? 1) ?? {};
    // Without a chest id in TaskModel, the last kind listed for the player's level is used. With
    // no kinds either, the id becomes 0 and click ignores taps.
    this.m_id = TaskModel.cardBoxBid || (Object.values(kinds).at(-1)?.id ?? 0);
    this._edata = TaskModel.cardBoxConfId;
    if (this.m_id > 0) EDataUtil.setItemSpriteFrame(this.boxIcon, this.m_id);
    this.refresh();
  }

  private refresh(): void {
    const { count, _edata: needed } = this;
    const { arg } = RoleModel;
    // The server hasn't sent the number yet.
    this.node.opacity = needed >= 0 ? 255 : 0;
    if (needed < 0 || this.isFlying) return;
    this.unscheduleAll();
    if (needed === 0) this.showSoldOut();
    else if (arg.bid === 0 || arg.cur >= count) {
      // Nothing was recorded as shown yet, or the count hasn't grown. With 30 shown, 10 on hand
      // and 25 needed, 10/25 and a bar of 0.4 appear without a flight.
      this.show(count, count / needed);
      Object.assign(arg, { bid: CARD, cur: count, num: count });
    } else {
      arg.num = count;
      this.show(arg.cur, arg.cur / needed);
      // Wait: the player may be led straight on to another page.
      this.scheduleOnce(this.showNew);
    }
  }

  private get isSeen(): boolean {
    return uiManager.isOpen(UIID.UIMain) && MainModel.menuID === MainMenuID.Fight;
  }

  /** While the page is out of sight, cards wait for the player to return. */
  private readonly showNew = (): void => {
    if (this.isSeen) this.flyIn(RoleModel.arg);
  };

  private onGain(gain: Gain): void {
    if (gain.bid === CARD && this.isSeen) this.flyIn(gain);
  }

  private flyIn({ cur, num }: Gain): void {
    if (this.fly) {
      this.isFlying = true;
      this.fly.fly(() => {
        this.isFlying = false;
        // If the count has changed during the flight, num is out of date, and refresh compares
        // again with the count recorded at take-off.
        if (num === this.count) this.countUp(cur, num);
        else this.refresh();
      });
    }
    playSoundEffects('getOrdinary');
    // Marks all cards on hand as shown, so that the next refresh doesn't fly the same ones again.
    // The parameter may be this very object, but cur and num were read out of it beforehand.
    Object.assign(RoleModel.arg, { bid: CARD, cur: this.count, num: this.count });
  }

  private countUp(from: number, to: number): void {
    const needed = TaskModel.cardBoxConfId;
    if (needed < 0 || to === this._oldProbar[1]) return;
    if (needed === 0) {
      this.showSoldOut();
      return;
    }
    // The roll starts at the values on display; from only sets the pace. Going from 10 to 14 adds
    // 10 / 14, about 0.71, per step, while 1 to 20 would give 0.05 and is raised to 0.3.
    const step = from / to < 0.1 ? 0.3 : from / to;
    // At least 0.01 per step, so a gap of 0.16 fills in 16 steps instead of 100.
    const barStep = Math.max((to / needed - this._oldProbar[0]) / 100, 0.01);
    let [bar, count] = this._oldProbar;
    let last = clock.now;
    this.unscheduleAll();
    this.schedule(() => {
      // Elapsed time counted in steps keeps the speed independent of the frame rate: 50 ms make 3
      // steps.
      const steps = (clock.now - last) / STEP_MS;
      last = clock.now;
      count = Math.min(count + step * steps, to);
      bar = Math.min(bar + barStep * steps, to / needed);
      this.show(count, bar);
      // The exact comparison works because Math.min ends on the target values themselves. Count
      // and bar may arrive at different times, so both are checked.
      if (count === to && bar === to / needed) this.unscheduleAll();
    }, 0);
  }

  private show(count: number, bar: number): void {
    this.progress.text = `${Math.floor(count)}/${this._edata}`;
    // The drawn bar stops at 1, but the stored one may exceed it: 30 of 25 cards are kept as 1.2,
    // and countUp goes on from there.
    this.bar.progress = Math.min(bar, 1);
    this._oldProbar[0] = bar;
    this._oldProbar[1] = count;
  }

  /** All of today's chests are opened: tells when the next ones come. */
  private tellNext(): void {
    const pattern = gameUtil.getI18nString(langEnum.UI_CARD_BOX_NEXT);
    const desc = gameUtil.timeFormat(ServerTime.midnight - ServerTime.now, pattern);
    uiManager.open(UIID.UIDescTip, { node: this.node, desc });
  }

  private showSoldOut(): void {
    this.bar.progress = 1;
    this.progress.text = gameUtil.getI18nString(langEnum.UI_FOSSIL_GIFT_OVER);
  }

  /** Shows what is in the chest. Confirming opens it, or tells where cards come from. */
  private click(): void {
    // Opacity 0 hides the chest without disabling it, so taps are turned away here.
    if (this.m_id <= 0 || this.node.opacity === 0) return;
    if (this._edata === 0) {
      this.tellNext();
      return;
    }
    const { isFull } = this;
    uiManager.open(UIID.UIBoxTip, {
      bid: this.m_id,
      confirmText: gameUtil.getI18nString(langEnum.UI_BOX_OPEN_DESC),
      isQuiet: !isFull,
      callback: () => {
        EventMgr.emit(MainEvent.SHOW_TEAM_DESC);
        // Uses the fullness from when the dialog opened, the same value that set isQuiet.
        if (isFull) TaskController.send10806();
      },
    });
  }
}

register({ CardChestCP });
