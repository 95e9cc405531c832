import { Config } from '../../../Config';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { LoginWelfareStae } from '../../../dataEnum/LoginWelfareEnum';
import type { Row } from '../../../dataEnum/tables';
import { assetsMgr } from '../../../fight';
import type { SC12400, SC12401 } from '../../../proto/ProtoMessages';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { isMainFree } from '../../main/main/isMainFree';
import { RechargeGiftModel } from '../../market/rechargeGift/RechargeGiftModel';
import { LoginWelfareEvent } from './LoginWelfareEvent';

type DayState = SC12400['day_info']['list'][number];
type DayRow = Row<'LoginRewardEData', 'LoginRewardLoginRewardsEData'>;

export interface DayInfo extends DayRow {
  readonly state: number | undefined;
  readonly isDouble: boolean;
}

/** The track ends with this day. */
const LAST_DAY = 14;

const { notPick, canReceive, normalReceive, doubleReceive } = LoginWelfareStae;

/** Rewards for the days when the player logs in. */
class Model extends BaseModel {
  currDay = 1;
  currType = 0;
  /** The day last claimed or tapped, which a video doubles. */
  choeseDay = 0;
  loginWelfareList: DayState[] = [];
  /** The window hasn't opened by itself yet. */
  isFrist = true;

  clearData(): void {
    this.currDay = 0;
    this.currType = 0;
    this.loginWelfareList = [];
    this.isFrist = true;
  }

  updateDays({ day, type_id, day_info }: SC12400): void {
    this.currDay = day;
    this.currType = type_id;
    this.loginWelfareList = day_info.list;
    this.cheackOpenWinQueue();
    this.tell();
  }

  updateDay({ day_id, is_reward }: Pick<SC12401, 'day_id' | 'is_reward'>): void {
    for (const day of this.loginWelfareList) if (day.day_id === day_id) day.is_reward = is_reward;
    this.tell();
  }

  itemInfo(day: number): DayInfo | undefined {
    const row = EDataUtil.getloginWeflareEdata(day);
    return row && { ...row, state: this.getRewardState(day), isDouble: this.getIsDouble(day) };
  }

  getIsDouble(day: number): boolean {
    return !!EDataUtil.getAdLoginAdRewardsEData(day)?.reward;
  }

  getRewardState(day: number): number | undefined {
    return this.loginWelfareList.find(({ day_id }) => day_id === day)?.is_reward;
  }

  getStaueText(day: number, state: number | undefined): string {
    const claimed = gameUtil.getI18nString(langEnum.UI_LOGIN_WELFARE_RECBTN);
    if (state === notPick) return gameUtil.getI18nString(langEnum.UI_LOGIN_WELFARE_NOTREACH);
    if (state === canReceive) return gameUtil.getI18nString(langEnum.UI_LOGIN_WELFARE_DESC2);
    if (state === normalReceive) return Config.IsAD ? this.getDoubleText(day) : claimed;
    return state === doubleReceive ? claimed : '';
  }

  /** The text of the button that doubles the day's reward. */
  getDoubleText(day: number): string {
    const key = EDataUtil.getAdLoginAdRewardsEData(day)?.desc;
    return (key && gameUtil.getI18nConfigString(key)) || '缺少配置';
  }

  /** The first claimable day, or else today. */
  getCurrRewardDay(): number {
    const next = this.loginWelfareList.find(({ is_reward }) => is_reward === canReceive);
    return next?.day_id ?? this.currDay;
  }

  getChossDayIsDoubke(): boolean {
    return this.getIsDouble(this.choeseDay) && this.getRewardState(this.choeseDay) === canReceive;
  }

  getRedNum(): number {
    return this.loginWelfareList.filter(({ is_reward }) => is_reward === canReceive).length;
  }

  /** False once the track is done. */
  isGetReward(): boolean {
    const { loginWelfareList, currDay } = this;
    return loginWelfareList.length === 0 || this.getRedNum() > 0 || currDay < LAST_DAY;
  }

  checkVisible(): boolean {
    return this.isGetReward();
  }

  tryShowLoginWelfareOpen(): boolean {
    return this.getRedNum() > 0 && RoleModel.asset.score !== 0 && this.isFrist;
  }

  /** Opens what is due after the login: once per session, while the player isn't busy. */
  cheackOpenWinQueue(): void {
    const busy = assetsMgr.dungId !== 0 || !RoleModel.name || !isMainFree();
    if (busy) return;
    if (this.tryShowLoginWelfareOpen()) {
      this.openAlone(UIID.UILoginWelfareWin, () => {
        this.isFrist = false;
      });
    } else if (RechargeGiftModel.isShowWin()) {
      const id = UIID.UIRechargeGiftView;
      const done = () => {
        RechargeGiftModel.firstLogin = false;
      };
      // With the feature closed, leave it for the next session.
      if (uiManager.canOpen(id)) this.openAlone(id, done);
      else done();
    }
  }

  /** The player may have moved on while the view was loading: then it waits for another time. */
  private openAlone(id: UIID, done: () => void): void {
    if (uiManager.isComing(id)) return;
    uiManager.open<number>(id, () => {
      if (uiManager.isTopUI(id) && !uiManager.isOpening) done();
      else uiManager.close(id);
    });
  }

  private tell(): void {
    EventMgr.emit(LoginWelfareEvent.UPDATE_LOGINWELFAREINFO);
    EventMgr.emit(LoginWelfareEvent.UPDATERED);
  }
}

export const LoginWelfareModel = new Model();
