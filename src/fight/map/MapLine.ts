import { Component, clock, EngineEvent, engineEvents, stopTweens, tween } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { leaveBattle } from '../../features/battle/result/leaveBattle';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import { CS10224 } from '../../proto/ProtoMessages';
import { SocketState } from '../../proto/socket/SocketClient';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { GameEvent } from '../../util/GameEvent';
import { assetsMgr } from '../AssetMgr';
import { fightProtoMgr } from '../FightProtoMgr';

/** After this many heartbeats without a quick answer, the battle is considered lost on this device. */
const LOST_BEATS = 20;
/** Likewise for the duration of an outage, in ms. */
const LOST_MS = 10_000;
/** After this many ms in the background, the connection can't be relied on any more. */
const HIDDEN_MS = 5000;
/** Seconds between two attempts to connect. */
const RETRY = 3;
/** How long an attempt may take, in ms. On slow networks, several round trips add up. */
const ATTEMPT_MS = 10_000;

/** Views to close at the end of the battle. */
const ABOUT_BOSSES = [UIID.UIBossRepressView, UIID.UIRandomBoss, UIID.UIBossInfo];

/** The map's connection to the battle server: heartbeat, outages and reconnecting. */
export class MapLine extends Component {
  protected readonly disconnectNode = this.bind('disconnectNode');
  protected readonly disconnectRootNode = this.bind('disconnectRootNode');
  protected readonly disconnectCircleNode = this.bind('disconnectCircleNode');
  _playWifiEffect = false;
  _preHeartBeatMS = Number.NaN;
  /** Heartbeats and slow answers since the last quick answer. */
  _wifiDisableTimes = 0;
  /** When the current outage began. */
  _disconnectMS = Number.NaN;
  /** When the app went to the background. */
  _hideMS = Number.NaN;
  /** Whether heartbeats and reconnecting are switched off. */
  _clientCheckClosed = false;
  /** When the attempt to connect that is under way began. */
  private attemptMS = Number.NaN;

  /** Starts monitoring the connection for a new battle. */
  protected openLine(): void {
    protoLib.on(10224, this.onRecHeartBeatHandler, this);
    protoLib.on(10391, this.onRecSC10391, this);
    EventMgr.on(GameEvent.BATTLE_WEB_SOCKET_RECONNECT_FAIL, this.onBattleGone, this);
    engineEvents.on(EngineEvent.HIDDEN, this.onHide, this);
    engineEvents.on(EngineEvent.SHOWN, this.onShow, this);
    this.hideLineState();
    this._clientCheckClosed = false;
    this._preHeartBeatMS = this._disconnectMS = this._hideMS = this.attemptMS = Number.NaN;
    this._wifiDisableTimes = 0;
    this.sendHeartBeat(clock.now);
  }

  /** Checks heartbeat and outage, once per frame. */
  protected updateLine(): void {
    if (this.disconnectRootNode.active) this.disconnectCircleNode.angle++;
    if (assetsMgr.isEnd || !(assetsMgr.dungId > 0) || this._clientCheckClosed) return;
    // If the main connection is down as well, the view for that is already on top and says the
    // same.
    if (this.isOut()) this.disconnectRootNode.active = !uiManager.isOpen(UIID.UIReconnection);
    const { now } = clock;
    if (now - this._disconnectMS >= LOST_MS) this.showDisConnect();
    else if (now - this._preHeartBeatMS >= assetsMgr.WIFI_DISABLE_MS) {
      this.addDisableWifiCount();
      this.sendHeartBeat(now);
    }
  }

  sendHeartBeat(now: number): void {
    this._preHeartBeatMS = now;
    if (this.isHidden() || this._clientCheckClosed) return;
    if (protoLib.send(new CS10224(), ClientSocketType.BATTLE)) this.endOutage();
    else if (assetsMgr.isSwitchAccount || assetsMgr.isEnd) {
      if (!uiManager.isOpen(UIID.UIMessage) && !protoLib.checkSocketIsOpen(true)) {
        this.showDisConnect();
      }
    } else this.beginOutage(now);
  }

  onRecHeartBeatHandler(): void {
    if (clock.now - this._preHeartBeatMS > assetsMgr.WIFI_DISABLE_MS) {
      this.addDisableWifiCount();
      return;
    }
    this._wifiDisableTimes = 0;
    if (!this._playWifiEffect) return;
    const { disconnectNode: icon } = this;
    stopTweens(icon);
    icon.opacity = 255;
    icon.scale = 1;
    tween(icon)
      .to(0.3, { opacity: 0, scale: 0 })
      .call(() => {
        this._playWifiEffect = false;
      })
      .start();
  }

  addDisableWifiCount(): void {
    this._wifiDisableTimes++;
    if (this._wifiDisableTimes >= LOST_BEATS) this.showDisConnect();
    else if (this._wifiDisableTimes >= assetsMgr.WIFI_DISABLE_TIME) this.showWeakLine();
  }

  /** Reconnects once, and keeps trying during an outage, even while the dialog about it is open. */
  reConnectSocket(): void {
    if (assetsMgr.isEnd || assetsMgr.isSwitchAccount) return;
    this.attemptMS = clock.now;
    fightProtoMgr.connectSocket(true);
    if (this.isOut()) this.scheduleOnce(this.retry, RETRY);
  }

  /** A new attempt would end the one under way, which may still succeed. */
  private retry(): void {
    const hasFailed = protoLib.getSocketState(true) === SocketState.CLOSED;
    const isUnderWay = !hasFailed && clock.now - this.attemptMS < ATTEMPT_MS;
    if (isUnderWay) this.scheduleOnce(this.retry, RETRY);
    else this.reConnectSocket();
  }

  onRecSC10391(): void {
    this.reConnectSocket();
  }

  /** The dialog can only lead back to the launcher, unless the connection is restored first. */
  showDisConnect(): void {
    if (this._clientCheckClosed || assetsMgr.isEnd) return;
    this._clientCheckClosed = true;
    this.beginOutage(clock.now);
    assetsMgr.showDisconnectTips();
  }

  /** Called when the server has sent battle data: the connection works. */
  lineStands(): void {
    this.endOutage();
    this.attemptMS = Number.NaN;
    this._clientCheckClosed = false;
    this._wifiDisableTimes = 0;
    if (protoLib.checkSocketIsOpen()) assetsMgr.lineIsBack();
  }

  onHide(): void {
    if (!this.isHidden() && !assetsMgr.isEnd) this._hideMS = clock.now;
  }

  onShow(): void {
    if (!this.isHidden() || assetsMgr.isEnd) return;
    const wasLong = clock.now - this._hideMS >= HIDDEN_MS;
    this._hideMS = Number.NaN;
    if (!wasLong) return;
    // An attempt may have failed unnoticed.
    this.attemptMS = Number.NaN;
    this.takeUpLine();
  }

  /** The main connection has been restored after an outage, so the battle's probably can be, too. */
  resumeLine(): void {
    if (assetsMgr.isEnd || !(this.isOut() || this._clientCheckClosed)) return;
    // An attempt older than the main connection's would have succeeded by now, too.
    const { since = 0 } = protoLib.getSocket() ?? {};
    if (this.attemptMS < since) this.attemptMS = Number.NaN;
    this.takeUpLine();
  }

  /** Stops listening to the network; `keep` leaves the socket open. */
  closeSocket(keep = false): void {
    this._clientCheckClosed = true;
    protoLib.off(10224, this.onRecHeartBeatHandler, this);
    protoLib.off(10391, this.onRecSC10391, this);
    EventMgr.off(GameEvent.BATTLE_WEB_SOCKET_RECONNECT_FAIL, this.onBattleGone, this);
    engineEvents.offTarget(this);
    this.unscheduleAll();
    this.hideLineState();
    if (keep) return;
    protoLib.closeSocket(ClientSocketType.BATTLE);
    for (const view of ABOUT_BOSSES) uiManager.close(view);
  }

  private isHidden(): boolean {
    return !Number.isNaN(this._hideMS);
  }

  private isOut(): boolean {
    return !Number.isNaN(this._disconnectMS);
  }

  /** The server no longer knows this battle, for example after a restart. */
  private onBattleGone(): void {
    if (assetsMgr.isEnd || assetsMgr.isSwitchAccount) return;
    this.lineStands();
    leaveBattle();
  }

  /**
   * Opens a new connection at once, unless one is already opening, and allows the full time of an
   * outage. The server then resends the whole battle.
   */
  private takeUpLine(): void {
    this.endOutage();
    this._clientCheckClosed = false;
    this._wifiDisableTimes = 0;
    this.beginOutage(clock.now);
    this.unschedule(this.reConnectSocket);
    this.retry();
  }

  private beginOutage(now: number): void {
    if (this.isOut()) return;
    this._disconnectMS = now;
    this.scheduleOnce(this.reConnectSocket, RETRY);
  }

  private endOutage(): void {
    if (!this.isOut()) return;
    this._disconnectMS = Number.NaN;
    this.disconnectRootNode.active = false;
    this.unschedule(this.reConnectSocket);
    this.unschedule(this.retry);
  }

  private showWeakLine(): void {
    if (this._playWifiEffect) return;
    this._playWifiEffect = true;
    const { disconnectNode: icon } = this;
    icon.active = true;
    icon.opacity = icon.scale = 0;
    const blinking = tween(icon).to(0.7, { opacity: 0 }).to(0.7, { opacity: 255 });
    tween(icon).to(0.3, { opacity: 255, scale: 1 }).repeat(blinking).start();
  }

  private hideLineState(): void {
    stopTweens(this.disconnectNode);
    this.disconnectNode.active = this.disconnectRootNode.active = false;
    this._playWifiEffect = false;
  }
}
