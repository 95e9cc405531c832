import { canvas } from '../../../engine';
import { Config } from '../../Config';
import { EventMgr } from '../../core/EventMgr';
import { HttpUtil } from '../../core/HttpUtil';
import { langEnum } from '../../dataEnum/LangEnum';
import type { ViewKey } from '../../dataEnum/viewKeys';
import { LoginModel } from '../../features/start/login/LoginModel';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import type { SC10370 } from '../../proto/ProtoMessages';
import { roadDialog } from '../../ui/roadDialog';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { GameEvent } from '../../util/GameEvent';
import { gameUtil } from '../../util/gameUtil';
import { assetsMgr } from '../AssetMgr';

/** Reports the role to the account service, once per run. */
export function reportRole(): void {
  if (assetsMgr._roleReported || !Config.AccountURL) return;
  assetsMgr._roleReported = true;
  HttpUtil.xhrGet(Config.mixUrl(Config.AccountURL));
}

export function showConnectView(type: ClientSocketType = ClientSocketType.NORMAL): void {
  if (assetsMgr.isSwitchAccount || uiManager.isOpen(UIID.UIReconnection)) return;
  uiManager.open(UIID.UIReconnection, { type });
}

/** Code 1 means that the account was logged in elsewhere. */
export function switchAccountHandler({ code }: SC10370): void {
  if (code !== 1) return;
  assetsMgr.isSwitchAccount = true;
  assetsMgr.showDisconnectTips(langEnum.UI_ACCOUNT_SWITCH);
}

let hideDisconnectTips = () => {};

/** A dialog that can only lead back to the launcher. */
export function showDisconnectTips(key: ViewKey = langEnum.UI_WEBSOCKETCONNECTFAIL): void {
  canvas.child('guide')?.destroy();
  hideDisconnectTips = roadDialog(gameUtil.getI18nString(key), restart);
}

/** The player is logged in again: closes the message about the lost connection and resumes a battle. */
export function lineIsBack(): void {
  if (assetsMgr.isSwitchAccount) return;
  hideDisconnectTips();
  assetsMgr.getMapNode()?.resumeLine();
}

function restart(): void {
  assetsMgr._roleReported = false;
  assetsMgr.unuse(false, true);
  // Otherwise the old account might be logged in again behind the launcher.
  LoginModel.clearData();
  protoLib.closeAllSockets();
  uiManager.closeAll();
  uiManager.open(UIID.UILauncher);
  uiManager.open(UIID.UIMessage);
  gameUtil.clearAllLaterCallBack();
  EventMgr.emit(GameEvent.GAME_RESTART);
}
