import type { CDPSession, Page } from 'playwright-core';

export interface Spot {
  readonly x: number;
  readonly y: number;
}

const DRAG_STEPS = 6;

/** A finger on the glass: the browser gets touches, and finds out by itself what they mean. */
export class Hand {
  private device: Promise<CDPSession> | null = null;

  constructor(private readonly page: Page) {}

  /** Taps a place, or the middle of a node. */
  async tap(target: string | Spot | undefined): Promise<void> {
    if (target === undefined) throw new Error('There is nothing to be tapped.');
    const spot = typeof target === 'string' ? await this.find(target) : target;
    // Together: a busy page answers late, and would take the tap for a long press.
    await Promise.all([this.send('touchStart', spot), this.send('touchEnd')]);
  }

  async drag(from: Spot, to: Spot): Promise<void> {
    await this.send('touchStart', from);
    for (let step = 1; step <= DRAG_STEPS; step++) {
      const part = step / DRAG_STEPS;
      const between = (a: number, b: number) => a + (b - a) * part;
      await this.send('touchMove', { x: between(from.x, to.x), y: between(from.y, to.y) });
      await this.page.waitForTimeout(20);
    }
    await this.send('touchEnd');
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
