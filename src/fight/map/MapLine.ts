import { Component, clock, Label } from '../../../engine';

/** The map's line to the battle server: heartbeat, outage, reconnection. */
export class MapLine extends Component {
  protected readonly disconnectNode = this.bind('disconnectNode');
  protected readonly disconnectRootNode = this.bind('disconnectRootNode');
  protected readonly disconnectCircleNode = this.bind('disconnectCircleNode');
  protected readonly disconnectTipLabel = this.bind('disconnectTipLabel', Label);
  _playWifiEffect = false;
  _preHeartBeatMS = Number.NaN;
  /** Slow answers in a row. */
  _wifiDisableTimes = 0;
  /** When the outage began. */
  _disconnectMS = Number.NaN;
  /** When the app went to the background. */
  _hideMS = Number.NaN;
  /** No heartbeat, no reconnection. */
  _clientCheckClosed = false;

  /** Opens the line's part of a battle. */
  protected openLine(): void {
    this.disconnectNode.active = this.disconnectRootNode.active = false;
    this._clientCheckClosed = this._playWifiEffect = false;
    this._preHeartBeatMS = this._disconnectMS = this._hideMS = Number.NaN;
    this._wifiDisableTimes = 0;
    this.sendHeartBeat(clock.now);
  }

  /** Heartbeat and outage of one frame. */
  protected updateLine(_dt: number): void {}

  sendHeartBeat(_now: number): void {}
  onRecHeartBeatHandler(): void {}
  addDisableWifiCount(): void {}
  reConnectSocket(): void {}
  onRecSC10391(): void {}
  showDisConnect(): void {}
  onHide(): void {}
  onShow(): void {}

  /** Leaves the network; `keep` leaves the socket open. */
  closeSocket(_keep = false): void {
    this._clientCheckClosed = true;
  }
}
