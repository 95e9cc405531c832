import { texts } from './Localisation';
import * as random from './random';
import * as format from './text/format';
import { taskFormat } from './text/taskFormat';
import * as time from './text/time';

export { BreakPreLoadType } from './LaterCallbacks';

/** General help for every feature: texts, numbers, times, and work spread over frames. */
// One source: of more than three, nobody would know the types any more.
export const gameUtil = Object.assign(texts, {
  ...format,
  ...random,
  ...time,
  taskFormat,

  /** For debugging; writes nothing. */
  log(_message: unknown, _tag?: string, _first = '#35495E', _second = '#409EFF'): void {},
});
