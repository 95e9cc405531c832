import { clock, underWay } from '../../../../engine';
import { gameUtil } from '../../../util/gameUtil';

/** The longest wait, since a file or an answer may be lost. */
const MOST_MS = 8000;
/** Preloading and the battle's assets come after everything that builds the screen. */
const LAST = 100;
/** Longer frames go unnoticed under the loading view. */
const CALLS_A_FRAME = 8;

const next = (call: () => void) => gameUtil.addPriorityLaterCallback(-1, call);

/** Calls back when the main screen is complete. Keep it covered until then. */
export function whenBuilt(reveal: () => void): void {
  const end = clock.now + MOST_MS;
  let calm = 0;
  const build = () => {
    for (let i = 0; i < CALLS_A_FRAME && gameUtil.awaits(LAST); i++) gameUtil.stepLateUpdate();
    calm = gameUtil.awaits(LAST) || underWay.size > 0 ? 0 : calm + 1;
    // Whatever has just arrived may request more when it is first drawn.
    if (calm > 2 || clock.now > end) reveal();
    else next(build);
  };
  // The view starts listening in its first frame.
  next(() => next(build));
}
