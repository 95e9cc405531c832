import { clock } from '../../engine';

/** The second tap of a double tap comes so soon after the first one. */
const SOON_MS = 250;
/** A slow device hears of it late, but after few frames. */
const SOON_FRAMES = 2;

/** When something has happened last: a tap right after it may be the second one of a double tap. */
export class LastTime {
  private time = Number.NEGATIVE_INFINITY;
  private frame = Number.NEGATIVE_INFINITY;

  mark(): void {
    this.time = clock.now;
    this.frame = clock.frame;
  }

  get isJustNow(): boolean {
    return clock.now - this.time <= SOON_MS || clock.frame - this.frame <= SOON_FRAMES;
  }
}
