import { clock } from '../../engine';
import { formatDate } from './text/time';

declare global {
  interface Date {
    /** In local time, such as `date.format('yyyy-MM-dd hh:mm:ss')`. */
    format(pattern: string): string;
  }
}

Object.defineProperty(Date.prototype, 'format', {
  configurable: true,
  value(this: Date, pattern: string): string {
    return formatDate(this, pattern);
  },
});

const DAY = 86_400;

/** The game server's clock: set at login and by each synchronisation, then it runs by itself. */
export const ServerTime = {
  /** Seconds, as last received. */
  _timestamp: 0,
  /** Seconds by which its midnight comes earlier than in UTC. */
  _timezone: 0,
  /** The program's running time at that moment, in milliseconds. */
  _lastTime: 0,

  init(timestamp: number, timezone: number): void {
    this._timestamp = timestamp;
    this._timezone = timezone;
    this._lastTime = clock.now;
  },

  /** Seconds, with a fraction. */
  get now(): number {
    return this._timestamp + (clock.now - this._lastTime) / 1000;
  },

  /** The second at which the next day begins. */
  get midnight(): number {
    const local = this.now + this._timezone;
    return (Math.floor(local / DAY) + 1) * DAY - this._timezone;
  },

  get nowInt(): number {
    return this._timestamp + Math.trunc((clock.now - this._lastTime) / 1000);
  },
};
