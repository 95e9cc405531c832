import { clock } from '../../engine';
import { formatDate } from './text/time';

declare global {
  interface Date {
    /** For local times, e.g. `date.format('yyyy-MM-dd hh:mm:ss')`. */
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

/** The game server's clock: set at login and at each synchronisation, and extrapolated in between. */
export const ServerTime = {
  /** In seconds, as last received. */
  _timestamp: 0,
  /** The server's offset from UTC, in seconds; positive to the east. */
  _timezone: 0,
  /** `clock.now` at that moment. */
  _lastTime: 0,

  init(timestamp: number, timezone: number): void {
    this._timestamp = timestamp;
    this._timezone = timezone;
    this._lastTime = clock.now;
  },

  /** In seconds, with fractions. */
  get now(): number {
    return this._timestamp + (clock.now - this._lastTime) / 1000;
  },

  /** The time at which the next day begins, in seconds. */
  get midnight(): number {
    const local = this.now + this._timezone;
    return (Math.floor(local / DAY) + 1) * DAY - this._timezone;
  },

  get nowInt(): number {
    return this._timestamp + Math.trunc((clock.now - this._lastTime) / 1000);
  },
};
