import { clock, underWay } from '../../../../engine';
import { gameUtil } from '../../../util/gameUtil';

/** So long at most, since a file or an answer may be lost. */
const MOST = 8000;
/** Preloading and the battle's needs wait behind what builds the screen. */
const LAST = 100;
/** Under the loading view nobody sees that a frame takes longer. */
const CALLS_A_FRAME = 8;

const next = (call: () => void) => gameUtil.addPriorityLaterCallback(-1, call);

/** Calls back when the main screen stands, with all its parts and pictures. Until then it is to be covered. */
export function whenBuilt(reveal: () => void): void {
  const end = clock.now + MOST;
  let calm = 0;
  const build = () => {
    for (let i = 0; i < CALLS_A_FRAME && gameUtil.awaits(LAST); i++) gameUtil.stepLateUpdate();
    calm = gameUtil.awaits(LAST) || underWay.size > 0 ? 0 : calm + 1;
    // What has just arrived may ask for more as soon as it is drawn.
    if (calm > 2 || clock.now > end) reveal();
    else next(build);
  };
  // The view listens from its first frame on.
  next(() => next(build));
}
