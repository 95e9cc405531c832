import {
  clock,
  EngineEvent,
  engineEvents,
  log,
  register,
  screen,
  type Timer,
  tween,
} from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { RoleModel } from '../../features/account/role/RoleModel';
import { LoginEvent } from '../../features/start/login/LoginEvent';
import { LoginModel } from '../../features/start/login/LoginModel';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import { CS10150, protoRegister, type SC10150 } from '../../proto/ProtoMessages';
import { SocketState } from '../../proto/socket/SocketClient';
import { BaseView } from '../../ui/BaseView';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { GameEvent } from '../../util/GameEvent';
import { assetsMgr, fightProtoMgr } from '..';

interface Args {
  type?: ClientSocketType;
  /** The number of attempts before the dialog, plus one. */
  timout?: number;
}

const ATTEMPTS = 5;
/**
 * Seconds between attempts while the dialog is open: there may be no event when the connection is
 * available again.
 */
const PATIENT = 3;
/** After this time the next attempt is due. It is also the limit for the answer to the login. */
const LIMIT_MS = 5000;
/** How long a socket may take to open. On slow networks, several round trips add up. */
const OPENING_MS = 8000;

const FAILURES = [
  GameEvent.SOCKET_CONN_FAIL,
  GameEvent.NORMAL_WEB_SOCKET_CLOSED,
  GameEvent.NORMAL_SOCKET_CONN_ERR,
];

declare module '../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIReconnection]: Args | undefined;
  }
}

/** Covers the screen while a lost connection is being restored. */
export class ReconnectionView extends BaseView {
  private readonly circleNode = this.bind('circle');
  private readonly turning = tween(this.circleNode).repeat(
    tween(this.circleNode).by(1, { angle: -360 }),
  );
  private _linkTime = 0;
  private _maxLink = 0;
  /** Timer for the next attempt. */
  private _linkIntervalId: Timer | null = null;
  /** Time limit for the current step. */
  private limit: Timer | null = null;
  /** When the latest socket began to open. */
  private openingMS = Number.NaN;

  override onOpen(_previous: number, { type, timout }: Args = {}): void {
    this.turning.start();
    this._maxLink = Math.max(Math.ceil(timout || ATTEMPTS) - 1, 1);
    this._linkTime = 0;
    if (type === ClientSocketType.BATTLE) {
      EventMgr.once(GameEvent.FIGHT_SOCKET_CONN_OPEN, this.onCloseHandler, this);
      fightProtoMgr.connectSocket(true);
      return;
    }
    EventMgr.on(GameEvent.SOCKET_CONN_OPEN, this.normalConnect, this);
    EventMgr.on(LoginEvent.LOGIN_ACCOUNT_SUCCESS, this.onCloseHandler, this);
    for (const event of FAILURES) EventMgr.on(event, this._doLinkServer, this);
    engineEvents.on(EngineEvent.HIDDEN, this.rest, this);
    engineEvents.on(EngineEvent.SHOWN, this.begin, this);
    // Also applies under the dialog shown after the last attempt.
    engineEvents.on(EngineEvent.ONLINE, this.begin, this);
    this.begin();
  }

  override onClose(): void {
    this.rest();
    this.turning.stop();
    EventMgr.offTarget(this);
    engineEvents.offTarget(this);
  }

  onCloseHandler(): void {
    uiManager.close(UIID.UIReconnection);
  }

  /** Starts over with the full number of attempts. */
  private begin(): void {
    this._linkTime = 0;
    this.openingMS = Number.NaN;
    this._doLinkServer(0);
  }

  private rest(): void {
    this.clearLinkInterval();
    this.setLimit(null);
  }

  /**
   * Counts an attempt and starts it after the delay, in seconds, unless one is already scheduled.
   * While hidden, the game receives no answers, so it doesn't try.
   */
  private _doLinkServer(delay: unknown = 1): void {
    if (this._linkIntervalId || screen.hidden) return;
    this.setLimit(null);
    this._linkTime++;
    log.info(`Reconnection ${this._linkTime} of ${this._maxLink}`);
    if (this._linkTime === this._maxLink + 1) assetsMgr.showDisconnectTips();
    // If opening fails, the callback gets a notification instead of a delay: try again at once.
    const wanted = typeof delay === 'number' ? delay : 0;
    const seconds = this._linkTime > this._maxLink ? PATIENT : wanted;
    if (seconds === 0) this._realLinkServer();
    else this._linkIntervalId = clock.after(seconds * 1000, () => this._realLinkServer());
  }

  private _realLinkServer(): void {
    this.clearLinkInterval();
    const { host, ports } = LoginModel.server ?? {};
    const port = Array.isArray(ports) ? ports[0] : ports;
    if (!host || !port) {
      this.onCloseHandler();
      return;
    }
    this.setLimit(() => this._doLinkServer());
    // A new socket would end the last one, which may still open.
    const isOpening = protoLib.getSocketState() === SocketState.CONNECTING;
    if (isOpening && clock.now - this.openingMS < OPENING_MS) return;
    this.openingMS = clock.now;
    protoLib.socketConn(host, port, true);
  }

  private clearLinkInterval(): void {
    this._linkIntervalId?.cancel();
    this._linkIntervalId = null;
  }

  /** Runs whenever the connection opens, as it may break again before the login is answered. */
  private normalConnect(): void {
    if (screen.hidden) return;
    this.clearLinkInterval();
    this.setLimit(() => this.socketClose());
    const { ticket } = LoginModel;
    if (!RoleModel.id || !ticket) {
      log.info('---还未收到服务端的 SC10100----');
      return;
    }
    protoLib.once(10150, this.onRecSC10150, this);
    protoLib.send(CS10150.of({ id: RoleModel.id, ticket }));
  }

  private onRecSC10150({ code }: SC10150): void {
    // The connection has broken again since the answer was sent: the next attempt is already
    // scheduled.
    if (protoRegister.isOK(code) && !protoLib.checkSocketIsOpen()) return;
    this.onCloseHandler();
    if (protoRegister.isOK(code)) return;
    assetsMgr.isSwitchAccount = true;
    assetsMgr.showDisconnectTips();
  }

  private socketClose(): void {
    this.onCloseHandler();
    assetsMgr.showDisconnectTips();
  }

  private setLimit(passed: (() => void) | null): void {
    this.limit?.cancel();
    this.limit = passed && clock.after(LIMIT_MS, passed);
  }
}

register({ ReconnectionView });
