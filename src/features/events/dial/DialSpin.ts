import { type Component, stopTweens, tween } from '../../../../engine';
import { playSoundEffects } from '../../../core/playSoundEffects';
import { gameUtil } from '../../../util/gameUtil';
import type { DialItemCP } from './DialItemCP';

/** Seconds per step: at first, at the fastest, at the slowest. */
const START = 0.2;
const FASTEST = 0.01;
const SLOWEST = 0.3;
/** What each step takes off while the wheel speeds up, and adds afterwards. */
const FASTER = 0.05;
const SLOWER = 0.03;
/** The wheel may stop once its steps take this long. */
const STOPS_AT = SLOWEST - 0.08;
/** Faster steps can't be heard apart. */
const AUDIBLE = 0.05;

/** Seconds per step between draws. */
const IDLE = 0.55;
const BLINKS = 3;

/** The light that runs round the wheel. */
export class DialSpin {
  private index = 0;
  private interval = START;
  /** How often the light has passed the place that counts its rounds, and how often it has to. */
  private rounds = 0;
  private mostRounds = 0;
  private counted = 0;
  private end = 0;
  private isIdle = false;

  /** `stopped` is called once the player has seen where the light stopped. */
  constructor(
    private readonly view: Component,
    private readonly slots: readonly DialItemCP[],
    private readonly stopped: () => void,
  ) {}

  /** Puts the light anywhere, if it has no place yet. */
  place(): void {
    if (this.index === 0 && !this.slots[0]?.selectSp.active) {
      this.index = gameUtil.randomInt(0, this.slots.length);
    }
  }

  idle(on: boolean): void {
    if (on === this.isIdle) return;
    this.isIdle = on;
    if (on) this.view.schedule(this.turn, IDLE);
    else this.view.unschedule(this.turn);
  }

  /** Runs to the slot with this number, or stops at once if there is none. */
  start(end: number): void {
    this.halt();
    this.end = end;
    this.interval = START;
    this.rounds = 0;
    this.counted = gameUtil.randomInt(2, 6);
    this.mostRounds = gameUtil.randomInt(5, 10);
    if (this.slots.some((slot) => slot.isWinIndex(end))) this.step();
    else this.stopped();
  }

  halt(): void {
    this.idle(false);
    this.view.unschedule(this.step);
    const light = this.slots[this.index]?.selectSp;
    if (!light) return;
    stopTweens(light);
    light.opacity = 255;
  }

  private readonly turn = (): void => {
    this.slots[this.index]?.noSelect();
    this.index = (this.index + 1) % this.slots.length;
    this.slots[this.index]?.selectItem();
  };

  private readonly step = (): void => {
    this.interval =
      this.rounds < this.mostRounds
        ? Math.max(this.interval - FASTER, FASTEST)
        : Math.min(this.interval + SLOWER, SLOWEST);
    this.turn();
    if (this.interval >= AUDIBLE) playSoundEffects('click');
    if (this.index === this.counted) this.rounds++;
    const slot = this.slots[this.index];
    if (slot?.isWinIndex(this.end) && this.interval >= STOPS_AT) this.blink(slot);
    else this.view.scheduleOnce(this.step, this.interval);
  };

  private blink(slot: DialItemCP): void {
    const light = slot.selectSp;
    slot.jump();
    const once = tween(light).to(0.2, { opacity: 0 }).wait(0.1).to(0.2, { opacity: 255 });
    tween(light)
      .to(0.1, { opacity: 255 })
      .repeat(once, BLINKS)
      .wait(0.2)
      .call(this.stopped)
      .wait(1)
      .call(() => this.idle(true))
      .start();
  }
}
