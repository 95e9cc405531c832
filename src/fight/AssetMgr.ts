import { canvas, clock } from '../../engine';
import { Config } from '../Config';
import { EventMgr } from '../core/EventMgr';
import { HttpUtil } from '../core/HttpUtil';
import { langEnum } from '../dataEnum/LangEnum';
import type { ViewKey } from '../dataEnum/viewKeys';
import { LoginModel } from '../mod/login/LoginModel';
import { ClientSocketType, protoLib } from '../proto/ProtoLib';
import type { SC10370 } from '../proto/ProtoMessages';
import { UIID } from '../ui/UIID';
import { uiManager } from '../ui/uiManager';
import { animationPool } from '../util/AnimationPool';
import { EDataUtil } from '../util/EDataUtil';
import { GameEvent } from '../util/GameEvent';
import { gameUtil } from '../util/gameUtil';

/** The battle manager. It also answers for the line to the game server. */
export class AssetMgr {
  /** The account is lost to this client: it tries no reconnection until the game starts anew. */
  isSwitchAccount = false;
  /** The server has announced a battle to come back to. */
  readyInFight = false;
  private _roleReported = false;

  /** A whole number from `min` up to, but not with, `max`. The same within one ms. */
  randomRangeInt(min: number, max: number): number {
    const random = ((9301 * clock.now + 49297) % 233280) / 233280;
    return Math.floor(random * (max - min) + min);
  }

  /** Makes the battle's animations known. */
  initPool(): void {
    const table = EDataUtil.getEData('AniExEEData');
    if (table) animationPool.initConfig(table);
  }

  /** Tells the account service of the role, once in a run. */
  reportRole(): void {
    if (this._roleReported || !Config.AccountURL) return;
    this._roleReported = true;
    HttpUtil.xhrGet(Config.mixUrl(Config.AccountURL));
  }

  showConnectView(type: ClientSocketType = ClientSocketType.NORMAL): void {
    if (this.isSwitchAccount || uiManager.isOpen(UIID.UIReconnection)) return;
    uiManager.open(UIID.UIReconnection, { type });
  }

  /** Code 1: the account was used to log in elsewhere. */
  switchAccountHandler({ code }: SC10370): void {
    if (code !== 1) return;
    this.isSwitchAccount = true;
    this.showDisconnectTips(langEnum.UI_ACCOUNT_SWITCH);
  }

  /** A dialog whose only way out leads to the launcher. */
  showDisconnectTips(key: ViewKey = langEnum.UI_WEBSOCKETCONNECTFAIL): void {
    canvas.child('guide')?.destroy();
    // Above the loading view, which may wait for an answer that doesn't come.
    uiManager.open(UIID.UITopNotify, {
      desc: gameUtil.getI18nString(key),
      hideClose: true,
      confirmCallback: () => this.restart(),
    });
  }

  /** Leaves the battle. */
  unuse(): void {
    this.isSwitchAccount = false;
    this.readyInFight = false;
  }

  private restart(): void {
    this._roleReported = false;
    this.unuse();
    // Nothing may log the old account in again behind the launcher.
    LoginModel.clearData();
    protoLib.closeAllSockets();
    uiManager.closeAll();
    uiManager.open(UIID.UILauncher);
    uiManager.open(UIID.UIMessage);
    gameUtil.clearAllLaterCallBack();
    EventMgr.emit(GameEvent.GAME_RESTART);
  }
}

export const assetsMgr = new AssetMgr();
