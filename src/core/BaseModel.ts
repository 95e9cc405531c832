import { log } from '../../engine';

/** The data side of a feature. */
export abstract class BaseModel {
  /** All models by ascending priority, then in order of creation. */
  static readonly Models: BaseModel[] = [];
  /** Whether models write to the console at all. */
  static debug = true;
  /** Whether the `ready` hooks of all models have run. */
  static isReady = false;

  debug = true;
  /** Takes effect when the next model is created. */
  priority = 0;

  constructor() {
    // Its `ready` will never be called.
    if (BaseModel.isReady) log.error('A model came late: src/modules.ts finds it by its name');
    BaseModel.Models.push(this);
    BaseModel.Models.sort((a, b) => a.priority - b.priority);
  }

  /** Writes to the console if both `debug` flags are on; also used by the feature's controller. */
  note(...values: unknown[]): void {
    if (BaseModel.debug && this.debug) log.debug(...values);
  }

  /** One-time set-up, after the first completed hot update. */
  ready(): void {}

  /** Restores the state before login. */
  abstract clearData(): void;
}
