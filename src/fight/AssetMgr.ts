import { canvas } from '../../engine';
import { EventMgr } from '../core/EventMgr';
import { langEnum } from '../dataEnum/LangEnum';
import type { ViewKey } from '../dataEnum/viewKeys';
import { LoginModel } from '../mod/login/LoginModel';
import { ClientSocketType, protoLib } from '../proto/ProtoLib';
import type { SC10370 } from '../proto/ProtoMessages';
import { UIID } from '../ui/UIID';
import { uiManager } from '../ui/uiManager';
import { GameEvent } from '../util/GameEvent';
import { gameUtil } from '../util/gameUtil';

/** The battle manager. It also answers for the line to the game server. */
export class AssetMgr {
  /** The account is lost to this client: it tries no reconnection until the game starts anew. */
  isSwitchAccount = false;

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
    uiManager.open(UIID.UINotify, {
      desc: gameUtil.getI18nString(key),
      hideClose: true,
      confirmCallback: () => this.restart(),
    });
  }

  /** Leaves the battle. */
  unuse(): void {
    this.isSwitchAccount = false;
  }

  private restart(): void {
    this.unuse();
    // Nothing may log the old account in again behind the launcher.
    LoginModel.clearData();
    protoLib.closeAllSockets();
    uiManager.closeAll();
    uiManager.open(UIID.UILauncher);
    uiManager.open(UIID.UIAnnounceMent);
    gameUtil.clearAllLaterCallBack();
    EventMgr.emit(GameEvent.GAME_RESTART);
  }
}

export const assetsMgr = new AssetMgr();
