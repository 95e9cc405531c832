import { Component, register } from '../../../engine';

type Moment = readonly [pause: number, act: () => void];

/** Lets things happen one after the other, each so many seconds after the one before it. */
export class Moments extends Component {
  private left: Moment[] = [];

  /** Takes the place of what is still to come. */
  play(...moments: readonly Moment[]): void {
    this.unscheduleAll();
    this.left = [...moments];
    this.await();
  }

  /** All that is still to come happens now. */
  readonly hurry = (): void => {
    this.unscheduleAll();
    // The last one may begin something new.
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
