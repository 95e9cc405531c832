/*
 * Connects the messages about notices, fight records and player reports with NoticeModel and the
 * views. Requests go out through protoLib, and the answers come back to the handlers registered in
 * initListener. Fight records go on to the model, which keeps them and opens their view; the
 * server's name is passed on as an event, and the result of a report becomes a notification.
 * Whether a notice is shown is decided in the model, from the configuration and the stored time.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { UpgradeEvent } from '../../../core/UpgradeEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS10305,
  CS10900,
  CS10901,
  type SC10305,
  type SC10900,
  type SC10901,
} from '../../../proto/ProtoMessages';
import { UIEvent } from '../../../ui/UIEvent';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { GameEvent } from '../../../util/GameEvent';
import { gameUtil } from '../../../util/gameUtil';
import { NoticeEvent } from './NoticeEvent';
import { NoticeModel } from './NoticeModel';

/** The notice at the start; fight records and reports of players. */
class Controller extends BaseController {
  /**
   * Runs as soon as the module is loaded, since the instance is created at its end, so this
   * listener doesn't depend on when initListener is called.
   */
  constructor() {
    super();
    // The event comes before the update has finished.
    EventMgr.on(UpgradeEvent.REMOTE_CONFIG_INIT, this.openNotice, this);
  }

  initListener(): void {
    protoLib.on(10305, this.onRecv10305, this);
    protoLib.on(10900, this.onRecv10900, this);
    protoLib.on(10901, this.onRecv10901, this);
    EventMgr.on(UIEvent.ON_OPEN_(UIID.UILoad), this.closeNotice, this);
    EventMgr.on(GameEvent.DUNG_COMPLIETE, this.onBattleOver, this);
  }

  openNotice(): void {
    NoticeModel.openNotice();
  }

  /**
   * An earlier postponement survives: the model writes '0' only where nothing is stored yet.
   */
  onBattleOver(): void {
    NoticeModel.battleOver();
  }

  closeNotice(): void {
    uiManager.close(UIID.UINoticeText);
  }

  /** Requests the server's name. */
  send10305(): void {
    protoLib.ask(new CS10305());
  }

  /** Requests the latest fights. */
  send10900(): void {
    protoLib.insist(new CS10900());
  }

  /** Reports a player. */
  send10901(id: string): void {
    protoLib.insist(CS10901.of({ id }));
  }

  /**
   * With an empty args list, listeners receive undefined instead of a name.
   */
  private onRecv10305({ args }: SC10305): void {
    EventMgr.emit(NoticeEvent.GET_NOW_SEVER, args[0]?.srv_name);
  }

  private onRecv10900(message: SC10900): void {
    NoticeModel.updateFightRecord(message);
  }

  private onRecv10901({ code }: SC10901): void {
    // A failure code serves as the key of its own text.
    const key = this.isOK(code) ? langEnum.UI_FIGHT_RECORD_REPORT_OK : code;
    uiManager.open(UIID.UINotify, { desc: gameUtil.getI18nString(key) });
  }
}

export const NoticeController = new Controller();
