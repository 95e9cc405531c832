import { BaseModel } from '../../core/BaseModel';
import type { Gain } from './PushEvent';

/** Gains that wait for the gain view, the oldest first. */
class Model extends BaseModel {
  private readonly queue: Gain[] = [];

  clearData(): void {
    this.queue.length = 0;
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
