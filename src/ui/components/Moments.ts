import { Component, register } from '../../../engine';

type Moment = readonly [pause: number, act: () => void];

/** Runs actions one after another, each a given number of seconds after the previous one. */
export class Moments extends Component {
  private left: Moment[] = [];

  /** Replaces all pending actions. */
  play(...moments: readonly Moment[]): void {
    this.unscheduleAll();
    this.left = [...moments];
    this.await();
  }

  /** Runs all pending actions now. */
  readonly hurry = (): void => {
    this.unscheduleAll();
    // The last one may start a new sequence.
    for (const [, act] of this.left.splice(0)) act();
  };

  private await(): void {
    const next = this.left[0];
    if (next) this.scheduleOnce(this.advance, next[0]);
  }

  private readonly advance = (): void => {
    this.left.shift()?.[1]();
    this.await();
  };
}

register({ Moments });
