import { clock } from '../core/clock';
import { EngineEvent, engineEvents } from '../core/Emitter';
import { runStarts } from './lifecycle';
import { runSchedules } from './schedule';
import { settle } from './settle';
import { runTweens } from './tweens';
import { lateUpdates, updates } from './updates';

const LONGEST_SECONDS = 0.1;

/** Points in the frame where other parts of the engine hook in. */
export const frameHooks = {
  clips: (_dt: number): void => {},
  draw: (): void => {},
};

let last = 0;

/** One frame of the whole game. Every screen relies on this order. */
export function runFrame(): void {
  clock.renew();
  clock.frame++;
  const precise = clock.precise();
  const dt = Math.min(LONGEST_SECONDS, (precise - last) / 1000);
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
/** Screens don't tick exactly: a refresh this many ms early still counts as on time. */
const EARLY = 2;

/** Decides which screen refreshes become frames: at most 60 per second, whatever the refresh rate. */
export class FramePacer {
  private due = 0;

  isDue(now: number): boolean {
    if (now < this.due - EARLY) return false;
    // Missed frames aren't made up for after a pause.
    this.due = now - this.due > PERIOD ? now + PERIOD : this.due + PERIOD;
    return true;
  }
}
