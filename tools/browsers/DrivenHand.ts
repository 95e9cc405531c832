import { Hand, type Spot } from '../../test/e2e/Hand';
import type { DrivenPage } from './DrivenPage';

/** A finger on the screen, for browsers other than Chromium. */
export class DrivenHand extends Hand {
  constructor(private readonly glass: DrivenPage) {
    super(glass.asPage);
  }

  protected override touch(way: readonly [Spot, ...Spot[]]): Promise<void> {
    return this.glass.touch(way);
  }
}
