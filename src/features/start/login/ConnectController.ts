import { clock, type Timer } from '../../../../engine';
import { Config } from '../../../Config';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { protoLib } from '../../../proto/ProtoLib';
import { CS10400 } from '../../../proto/ProtoMessages';
import { ChannelSDKClr } from '../../../sdk/ChannelSDKClr';
import { GameEvent } from '../../../util/GameEvent';
import { gameUtil } from '../../../util/gameUtil';
import { AnswerLimit } from './AnswerLimit';
import { LoginEvent } from './LoginEvent';
import { LoginModel } from './LoginModel';
import { roadDialog } from './roadDialog';

const PING_MS = 10_000;

/** The first connection to the chosen game server, and the ping on it. */
class Controller extends BaseController {
  /** Logs the account in; `LoginController` sets it. */
  login = (): void => {};
  private readonly opening = new AnswerLimit();
  private pingTid: Timer | null = null;

  initListener(): void {
    protoLib.on(10400, this.onRecv10400, this);
    EventMgr.on(GameEvent.NORMAL_WEB_SOCKET_CLOSED, this.onConnectClose, this);
    EventMgr.on(GameEvent.GAME_RESTART, this.onConnectClose, this);
  }

  connect(): void {
    const { server } = LoginModel;
    if (!server) {
      this.refuse(gameUtil.getI18nString(langEnum.UI_NOT_SERVER));
      return;
    }
    const { num, name, host, ports, state, tip } = server;
    if (state === 0) {
      this.refuse(tip || gameUtil.getI18nString(langEnum.UI_SERVER_STATE0));
      return;
    }
    // Both stay until their event comes, even from a later attempt of the reconnection.
    EventMgr.once(GameEvent.SOCKET_CONN_OPEN, this.onConnected, this);
    EventMgr.once(GameEvent.SOCKET_CONN_FAIL, this.onConnectFailed, this);
    Config.SrvID = num;
    Config.SrvName = name;
    protoLib.socketConn(host, Array.isArray(ports) ? (ports[0] ?? 0) : ports);
    this.opening.start();
  }

  onConnected(): void {
    this.opening.answered();
    EventMgr.emit(LoginEvent.LOGIN_TIP, gameUtil.getI18nString(langEnum.UI_ENTER_GAME));
    this.login();
    this.pingTid ??= clock.every(PING_MS, () => this.loopPing());
  }

  onConnectFailed(): void {
    this.opening.answered();
    Config.SrvID = 0;
    Config.SrvName = '';
    this.refuse(gameUtil.getI18nString(langEnum.UI_WEBSOCKETCONNECTFAIL));
  }

  loopPing(): void {
    this.send10400();
  }

  send10400(): void {
    if (!protoLib.send(new CS10400())) this.onConnectClose();
  }

  /** Only keeps the line awake. */
  private onRecv10400(): void {}

  onConnectClose(): void {
    this.pingTid?.cancel();
    this.pingTid = null;
  }

  private refuse(text: string): void {
    roadDialog(text, () => ChannelSDKClr.restart());
  }
}

export const ConnectController = new Controller();
