import { clock } from '../core/clock';
import { EngineEvent, engineEvents } from '../core/Emitter';
import { runStarts } from './lifecycle';
import { runSchedules } from './schedule';
import { settle } from './settle';
import { runTweens } from './tweens';
import { lateUpdates, updates } from './updates';

const LONGEST = 0.1;

/** Places in the frame that other parts of the engine fill. */
export const frameHooks = {
  clips: (_dt: number): void => {},
  draw: (): void => {},
};

let last = 0;

/** One turn of the whole game. The order is what every screen relies on. */
export function runFrame(): void {
  clock.renew();
  clock.frame++;
  const precise = clock.precise();
  const dt = Math.min(LONGEST, (precise - last) / 1000);
  last = precise;
  settle();
  runStarts();
  updates.run(dt);
  runSchedules(dt);
  runTweens(dt);
  frameHooks.clips(dt);
  runStarts();
  lateUpdates.run(dt);
  runStarts();
  settle();
  engineEvents.emitGuarded(EngineEvent.AFTER_UPDATE);
  runStarts();
  settle();
  frameHooks.draw();
}

const PERIOD = 1000 / 60;
/** Screens don't tick exactly: a frame this little early is the due one. */
const EARLY = 2;

/** Decides which screen refreshes are frames: 60 a second at most, whatever the screen's rate. */
export class FramePacer {
  private due = 0;

  isDue(now: number): boolean {
    if (now < this.due - EARLY) return false;
    // After a pause there is no catching up.
    this.due = now - this.due > PERIOD ? now + PERIOD : this.due + PERIOD;
    return true;
  }
}
