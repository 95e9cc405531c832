import { Localisation } from './Localisation';
import * as random from './random';
import * as format from './text/format';
import { taskFormat } from './text/taskFormat';
import * as time from './text/time';

export { BreakPreLoadType } from './LaterCallbacks';

/** General help for every feature: texts, numbers, times, and work spread over frames. */
class GameUtil extends Localisation {
  readonly stringFormat = format.stringFormat;
  readonly _stringFormat = format._stringFormat;
  readonly stringFormat2 = format.stringFormat2;
  readonly numberFormat = format.numberFormat;
  readonly taskFormat = taskFormat;
  readonly mix = format.mix;
  readonly toDecimal = format.toDecimal;
  readonly toDecimalRound = format.toDecimalRound;
  readonly strLength = format.strLength;
  readonly getStr = format.getStr;

  readonly random = random.random;
  readonly randomFloat = random.randomFloat;
  readonly randomInt = random.randomInt;
  readonly randomVec2 = random.randomVec2;
  readonly randomSort = random.randomSort;
  readonly unique = random.unique;

  readonly toTime = time.toTime;
  readonly timeFormat = time.timeFormat;
  readonly getCountdown = time.getCountdown;
  readonly toDate = time.toDate;
  readonly getTimeFormat = time.getTimeFormat;

  /** For debugging; writes nothing. */
  log(_message: unknown, _tag?: string, _first = '#35495E', _second = '#409EFF'): void {}
}

export const gameUtil = new GameUtil();
