import { texts } from './Localisation';
import * as random from './random';
import * as format from './text/format';
import { taskFormat } from './text/taskFormat';
import * as time from './text/time';

export { BreakPreLoadType } from './LaterCallbacks';

/** General helpers for all features: texts, numbers, times, and work spread over frames. */
// A single source: with more than three, `Object.assign` loses the types.
export const gameUtil = Object.assign(texts, {
  ...format,
  ...random,
  ...time,
  taskFormat,

  /** For debugging; currently writes nothing. */
  log(_message: unknown, _tag?: string, _first = '#35495E', _second = '#409EFF'): void {},
});
