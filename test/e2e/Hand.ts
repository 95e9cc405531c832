import type { CDPSession, Page } from 'playwright-core';

export interface Spot {
  readonly x: number;
  readonly y: number;
}

const DRAG_STEPS = 6;

/** A finger on the screen: the browser gets touches, and interprets them itself. */
export class Hand {
  private device: Promise<CDPSession> | null = null;

  constructor(private readonly page: Page) {}

  /** Taps a spot, or the middle of a node. */
  async tap(target: string | Spot | undefined): Promise<void> {
    if (target === undefined) throw new Error('There is nothing to be tapped.');
    await this.touch([typeof target === 'string' ? await this.find(target) : target]);
  }

  async drag(from: Spot, to: Spot): Promise<void> {
    const between = (a: number, b: number, step: number) => a + ((b - a) * step) / DRAG_STEPS;
    const way = Array.from({ length: DRAG_STEPS }, (_, i) => ({
      x: between(from.x, to.x, i + 1),
      y: between(from.y, to.y, i + 1),
    }));
    await this.touch([from, ...way]);
  }

  /** Touches the first spot and is lifted at the last. */
  protected async touch([down, ...way]: readonly [Spot, ...Spot[]]): Promise<void> {
    const started = this.send('touchStart', down);
    for (const spot of way) {
      await this.send('touchMove', spot);
      await this.page.waitForTimeout(20);
    }
    // Doesn't wait for the start: a busy page answers late, and would mistake a tap for a long
    // press.
    await Promise.all([started, this.send('touchEnd')]);
  }

  private find(path: string): Promise<Spot> {
    return this.page.evaluate((path) => window.game.place(path), path);
  }

  private async send(
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    ...touchPoints: Spot[]
  ): Promise<void> {
    this.device ??= this.page.context().newCDPSession(this.page);
    await (await this.device).send('Input.dispatchTouchEvent', { type, touchPoints });
  }
}
