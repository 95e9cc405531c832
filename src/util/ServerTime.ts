import { clock } from '../../engine';

/** The game server's clock: set at login and by each synchronisation, then it runs by itself. */
export class ServerTime {
  /** Seconds, as last received. */
  static _timestamp = 0;
  static _timezone = 0;
  /** The program's running time at that moment, in milliseconds. */
  static _lastTime = 0;

  static init(timestamp: number, timezone: number): void {
    ServerTime._timestamp = timestamp;
    ServerTime._timezone = timezone;
    ServerTime._lastTime = clock.now;
  }

  /** Seconds, with a fraction. */
  static get now(): number {
    return ServerTime._timestamp + (clock.now - ServerTime._lastTime) / 1000;
  }

  static get nowInt(): number {
    return ServerTime._timestamp + Math.trunc((clock.now - ServerTime._lastTime) / 1000);
  }
}
