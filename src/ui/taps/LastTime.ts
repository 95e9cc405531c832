import { clock } from '../../../engine';

/** The second tap of a double tap comes within this time. */
const SOON_MS = 250;
/** A slow device reports it later, but within this many frames. */
const SOON_FRAMES = 2;
/** Something that has just appeared under the player's finger can't be the target of a tap for this long. */
export const UNSEEN_MS = 1000;

/** When something last happened: a tap right after it may be the second one of a double tap. */
export class LastTime {
  private time = Number.NEGATIVE_INFINITY;
  private frame = Number.NEGATIVE_INFINITY;

  constructor(private readonly soon = SOON_MS) {}

  mark(): void {
    this.time = clock.now;
    this.frame = clock.frame;
  }

  get isJustNow(): boolean {
    return clock.now - this.time <= this.soon || clock.frame - this.frame <= SOON_FRAMES;
  }
}
