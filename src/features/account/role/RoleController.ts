import { clock, EngineEvent, engineEvents } from '../../../../engine';
import { Config } from '../../../Config';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { assetsMgr } from '../../../fight/AssetMgr';
import { ChannelSDKClr, DataType } from '../../../platform/sdk/ChannelSDKClr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS10310,
  CS10311,
  CS10392,
  CS10393,
  type SC10150,
  type SC10300,
  type SC10301,
  type SC10302,
  type SC10303,
  type SC10304,
  type SC10308,
  type SC10310,
  type SC10311,
  type SC10327,
  type SC10328,
  type SC10392,
  type SC10393,
  type SC11301,
  type SC11302,
} from '../../../proto/ProtoMessages';
import { UIEvent } from '../../../ui/UIEvent';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { type Gain, PushEvent } from '../../gains/push/PushEvent';
import { LoginModel } from '../../start/login/LoginModel';
import { gameEntry } from './gameEntry';
import { RoleEvent } from './RoleEvent';
import { RoleModel } from './RoleModel';

/** A text that the server chose by its key, with its values. */
const textOf = ({ code, args }: SC11301 | SC11302) =>
  gameUtil.getI18nString(code, ...args.map(({ arg }) => arg)) ?? '';

const showDialog = (desc: string | undefined) => uiManager.open(UIID.UINotify, { desc });

/**
 * How soon after a level-up the window opens that shows its cause. That window announces the new
 * level when it closes.
 */
const RESULT_MS = 1000;

/** That window may never have opened: a lost connection or a missing file can prevent it. */
function announceLevel(): void {
  const id = UIID.UIPlantUpgrade;
  if (!uiManager.isOpen(id) && !uiManager.isComing(id)) RoleModel.checkLvUp();
}

/** The player's own record. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(10150, this.onRecv10150, this);
    protoLib.on(10300, this.onRecv10300, this);
    protoLib.on(10301, this.onRecv10301, this);
    protoLib.on(10302, this.onRecv10302, this);
    protoLib.on(10303, this.onRecv10303, this);
    protoLib.on(10304, this.onRecv10304, this);
    protoLib.on(10308, this.onRecv10308, this);
    protoLib.on(10310, this.onRecv10310, this);
    protoLib.on(10311, this.onRecv10311, this);
    protoLib.on(10327, this.onRecv10327, this);
    protoLib.on(10328, this.onRecv10328, this);
    protoLib.on(10370, assetsMgr.switchAccountHandler, assetsMgr);
    protoLib.on(10392, this.onRecv10392, this);
    protoLib.on(10393, this.onRecv10393, this);
    protoLib.on(11301, this.onRecv11301, this);
    protoLib.on(11302, this.onRecv11302, this);
    EventMgr.on(PushEvent.PUSH_ASSET, this.onRecvPush, this);
    // A battle may have begun before a new level could be announced.
    EventMgr.on(UIEvent.ON_OPEN_(UIID.UIMain), RoleModel.checkLvUp, RoleModel);
    engineEvents.on(EngineEvent.SHOWN, this.onShown, this);
  }

  /** Starts the way to the main view after the login. */
  loadAsset(): void {
    gameEntry.begin();
  }

  getUrls(): string[] {
    return gameEntry.getUrls();
  }

  send10300(): void {
    gameEntry.send10300();
  }

  /** Asks how often the player has been renamed. */
  send10310(): void {
    protoLib.ask(new CS10310());
  }

  /** `sex`: 0 male, 1 female. */
  send10311(name: string, sex: number): void {
    protoLib.order(CS10311.of({ name, sex }));
  }

  /** Resets the win rate. */
  send10393(): void {
    protoLib.order(new CS10393());
  }

  /** The device may have slept, and its clock with it. */
  private onShown(): void {
    if (LoginModel.ticket && protoLib.checkSocketIsOpen()) protoLib.send(new CS10392());
  }

  private onRecv10150({ code }: SC10150): void {
    // The answer may come from a connection that has been lost again.
    if (!this.isOK(code) || !protoLib.checkSocketIsOpen()) return;
    assetsMgr.lineIsBack();
    gameEntry.resume();
    protoLib.askAgain();
    // The server holds the chest back until it is told; that message may have been lost with the
    // connection.
    if (uiManager.isOpen(UIID.UIMain)) assetsMgr.sendInBattle();
  }

  private onRecv10300(message: SC10300): void {
    gameEntry.onRecv10300(message);
  }

  onRecv10301(message: SC10301): void {
    const { danLev, id, name } = RoleModel;
    RoleModel.initRole(message);
    if (!id) ChannelSDKClr.submitExtraData(DataType.SELECT_SERVER);
    // Needed when the answer to the naming was lost with the connection.
    if (message.name !== name) uiManager.close(UIID.UILoginCreateRole);
    if (danLev !== null && message.lev > danLev) {
      EventMgr.emit(RoleEvent.DAN_LEVEL_UP, message.lev);
    }
  }

  private onRecv10302(message: SC10302): void {
    RoleModel.initAsset(message);
  }

  onRecv10303({ exp, real_lev }: SC10303): void {
    const { lev } = RoleModel;
    RoleModel.exp = exp;
    RoleModel.lev = real_lev;
    EventMgr.emit(RoleEvent.UPDATE_EXP);
    Config.RoleLev = real_lev;
    if (lev === null || real_lev <= lev) return;
    ChannelSDKClr.submitExtraData(DataType.LEVEL_UP);
    EventMgr.emit(RoleEvent.LEVEL_UP, real_lev);
    RoleModel.levUp = true;
    clock.after(RESULT_MS, announceLevel);
  }

  private onRecv10304({ args }: SC10304): void {
    RoleModel.updateAssets(args);
  }

  private onRecv10308({ args }: SC10308): void {
    RoleModel.updateAssets(args);
  }

  /** A gain from an opened box: the box's view shows it, then it flies to its counter. */
  onRecvPush({ bid, num }: Gain): void {
    RoleModel.asset.setSubVal(bid, num);
    EventMgr.emit(RoleEvent.UPDATE_ASSET_(bid));
    EventMgr.emit(RoleEvent.UPDATE_ASSET);
  }

  private onRecv10310({ rename_times }: SC10310): void {
    RoleModel.renameNum = rename_times;
    EventMgr.emit(RoleEvent.RENAME_NUM);
  }

  private onRecv10311({ code, num }: SC10311): void {
    if (this.succeeded(code)) {
      RoleModel.renameNum = num;
      uiManager.close(UIID.UILoginCreateRole);
      EventMgr.emit(RoleEvent.REFRESH_NAME);
    } else EventMgr.emit(RoleEvent.REFRESH_NAME_FAIL, code);
  }

  private onRecv10327({ list }: SC10327): void {
    const raised = RoleModel.addDungs(list);
    if (raised) EventMgr.emit(RoleEvent.ROLE_ADD_DUNG, raised);
  }

  private onRecv10328({ code }: SC10328): void {
    RoleModel.newRole = code === 1;
  }

  private onRecv10392({ timestamp, timezone }: SC10392): void {
    ServerTime.init(timestamp, timezone);
  }

  private onRecv10393({ code }: SC10393): void {
    if (this.isOK(code)) {
      showDialog(gameUtil.getI18nString(langEnum.UI_REFRESH_WIN_RATE_OK));
      EventMgr.emit(RoleEvent.REFRESH_WIN_RATE);
    } else showDialog(gameUtil.getI18nString(code));
  }

  private onRecv11301(message: SC11301): void {
    EventMgr.emit(MessageEvent.MESSAGE_TIP, textOf(message));
  }

  private onRecv11302(message: SC11302): void {
    showDialog(textOf(message));
  }
}

export const RoleController = new Controller();
