import { clock, type Timer } from '../../../../engine';
import { Config } from '../../../Config';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ChannelSDKClr } from '../../../platform/sdk/ChannelSDKClr';
import { protoLib } from '../../../proto/ProtoLib';
import { CS10400 } from '../../../proto/ProtoMessages';
import { roadDialog } from '../../../ui/roadDialog';
import { GameEvent } from '../../../util/GameEvent';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { AnswerLimit } from './AnswerLimit';
import { LoginEvent } from './LoginEvent';
import { LoginModel, type ServerInfo } from './LoginModel';

const PING_MS = 10_000;

/** From then on, the reconnection handles a lost connection. */
const isKnown = () => RoleModel.id !== '' && LoginModel.ticket !== null;

/** The player's server, for error reports. */
function noteServer(server: ServerInfo | null): void {
  Config.SrvID = server?.num ?? 0;
  Config.SrvName = server?.name ?? '';
}

/** The first connection to the chosen game server, and the ping on it. */
class Controller extends BaseController {
  /** Logs the account in; set by `LoginController`. */
  login = (): void => {};
  private readonly opening = new AnswerLimit();
  private pingTid: Timer | null = null;
  /** Closes the dialog about a failed connection attempt. */
  private forgive = (): void => {};

  initListener(): void {
    protoLib.on(10400, this.onRecv10400, this);
    EventMgr.on(GameEvent.SOCKET_CONN_OPEN, this.onConnected, this);
    EventMgr.on(GameEvent.SOCKET_CONN_FAIL, this.onConnectFailed, this);
    EventMgr.on(GameEvent.NORMAL_WEB_SOCKET_CLOSED, this.onConnectClose, this);
    EventMgr.on(GameEvent.GAME_RESTART, this.onConnectClose, this);
  }

  connect(): void {
    const { server } = LoginModel;
    if (!server) {
      this.refuse(gameUtil.getI18nString(langEnum.UI_NOT_SERVER));
      return;
    }
    const { host, ports, state, tip } = server;
    if (state === 0) {
      this.refuse(tip || gameUtil.getI18nString(langEnum.UI_SERVER_STATE0));
      return;
    }
    noteServer(server);
    protoLib.socketConn(host, Array.isArray(ports) ? (ports[0] ?? 0) : ports);
    this.opening.start();
    EventMgr.emit(LoginEvent.CONNECTING);
  }

  /** Also runs after a later attempt to reconnect, until the server has sent who is playing. */
  onConnected(): void {
    if (isKnown()) return;
    this.opening.answered();
    this.forgive();
    noteServer(LoginModel.server);
    EventMgr.emit(LoginEvent.LOGIN_TIP, gameUtil.getI18nString(langEnum.UI_ENTER_GAME));
    this.login();
    this.pingTid ??= clock.every(PING_MS, () => this.loopPing());
  }

  onConnectFailed(): void {
    if (isKnown()) return;
    this.opening.answered();
    this.forgive();
    noteServer(null);
    this.forgive = this.refuse(gameUtil.getI18nString(langEnum.UI_WEBSOCKETCONNECTFAIL));
  }

  loopPing(): void {
    this.send10400();
  }

  send10400(): void {
    if (!protoLib.send(new CS10400())) this.onConnectClose();
  }

  /** Only keeps the connection alive. */
  private onRecv10400(): void {}

  onConnectClose(): void {
    this.pingTid?.cancel();
    this.pingTid = null;
  }

  private refuse(text: string): () => void {
    return roadDialog(text, () => ChannelSDKClr.restart());
  }
}

export const ConnectController = new Controller();
