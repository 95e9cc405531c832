import { Component, clock, EngineEvent, engineEvents, stopTweens, tween } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { leaveBattle } from '../../features/battle/result/leaveBattle';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import { CS10224 } from '../../proto/ProtoMessages';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { GameEvent } from '../../util/GameEvent';
import { assetsMgr } from '../AssetMgr';
import { fightProtoMgr } from '../FightProtoMgr';

/** So many beats without a quick answer between them end the battle on this device. */
const LOST_BEATS = 20;
/** The same for an outage. */
const LOST_MS = 10_000;
/** After so long in the background, nobody knows what the line still brings. */
const HIDDEN_MS = 5000;
/** Seconds from one attempt to connect to the next. */
const RETRY = 3;

/** What may stand open at the end of the battle. */
const ABOUT_BOSSES = [UIID.UIBossRepressView, UIID.UIRandomBoss, UIID.UIBossInfo];

/** The map's line to the battle server: heartbeat, outage, reconnection. */
export class MapLine extends Component {
  protected readonly disconnectNode = this.bind('disconnectNode');
  protected readonly disconnectRootNode = this.bind('disconnectRootNode');
  protected readonly disconnectCircleNode = this.bind('disconnectCircleNode');
  _playWifiEffect = false;
  _preHeartBeatMS = Number.NaN;
  /** Beats and slow answers since the last quick answer. */
  _wifiDisableTimes = 0;
  /** When the outage began. */
  _disconnectMS = Number.NaN;
  /** When the app went to the background. */
  _hideMS = Number.NaN;
  /** No heartbeat, no reconnection. */
  _clientCheckClosed = false;

  /** Opens the line's part of a battle. */
  protected openLine(): void {
    protoLib.on(10224, this.onRecHeartBeatHandler, this);
    protoLib.on(10391, this.onRecSC10391, this);
    EventMgr.on(GameEvent.BATTLE_WEB_SOCKET_RECONNECT_FAIL, this.onBattleGone, this);
    engineEvents.on(EngineEvent.HIDDEN, this.onHide, this);
    engineEvents.on(EngineEvent.SHOWN, this.onShow, this);
    this.hideLineState();
    this._clientCheckClosed = false;
    this._preHeartBeatMS = this._disconnectMS = this._hideMS = Number.NaN;
    this._wifiDisableTimes = 0;
    this.sendHeartBeat(clock.now);
  }

  /** Heartbeat and outage of one frame. */
  protected updateLine(): void {
    if (this.disconnectRootNode.active) this.disconnectCircleNode.angle++;
    if (assetsMgr.isEnd || !(assetsMgr.dungId > 0) || this._clientCheckClosed) return;
    // The notice about the game's own line lies over all, and says the same.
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

  /** Tries once, and goes on trying while there is an outage, also beneath the dialog that tells of it. */
  reConnectSocket(): void {
    if (assetsMgr.isEnd || assetsMgr.isSwitchAccount) return;
    fightProtoMgr.connectSocket(true);
    if (this.isOut()) this.scheduleOnce(this.reConnectSocket, RETRY);
  }

  onRecSC10391(): void {
    this.reConnectSocket();
  }

  /** The only way out leads to the launcher, unless the line is back first. */
  showDisConnect(): void {
    if (this._clientCheckClosed || assetsMgr.isEnd) return;
    this._clientCheckClosed = true;
    this.beginOutage(clock.now);
    assetsMgr.showDisconnectTips();
  }

  /** The server has told something of the battle: the line works. */
  lineStands(): void {
    this.endOutage();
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
    if (wasLong) this.takeUpLine();
  }

  /** The game's own line is back after an outage: so may be the battle's. */
  resumeLine(): void {
    if (!assetsMgr.isEnd && (this.isOut() || this._clientCheckClosed)) this.takeUpLine();
  }

  /** Leaves the network; `keep` leaves the socket open. */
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

  /** The server knows nothing of this battle any more, such as after its restart. */
  private onBattleGone(): void {
    if (assetsMgr.isEnd || assetsMgr.isSwitchAccount) return;
    this.lineStands();
    leaveBattle();
  }

  /** On a new one, at once, with all the time of an outage. The server then tells the whole battle. */
  private takeUpLine(): void {
    this.endOutage();
    this._clientCheckClosed = false;
    this._wifiDisableTimes = 0;
    this.beginOutage(clock.now);
    this.unschedule(this.reConnectSocket);
    this.reConnectSocket();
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
