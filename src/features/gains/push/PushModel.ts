import { BaseModel } from '../../../core/BaseModel';
import type { AdType } from '../ad/AdEnum';
import type { Gain } from './PushEvent';

/** Gains that wait for the gain view, the oldest first. */
class Model extends BaseModel {
  /** The place whose video brings more of the gains that wait or are shown, until the player decides. */
  offer: AdType | null = null;
  /** Open the views of boxes and battlefields that are still to be seen: one after the other. */
  readonly displays: (() => void)[] = [];
  private readonly queue: Gain[] = [];

  clearData(): void {
    this.offer = null;
    this.queue.length = this.displays.length = 0;
  }

  enqueue(gain: Gain): number {
    return this.queue.push(gain);
  }

  dequeue(): Gain | undefined {
    return this.queue.shift();
  }

  queueLength(): number {
    return this.queue.length;
  }
}

export const PushModel = new Model();
