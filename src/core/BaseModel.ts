import { log } from '../../engine';

/** The data side of a feature. */
export abstract class BaseModel {
  /** All models by ascending priority; equal ones in order of creation. */
  static readonly Models: BaseModel[] = [];
  /** Models write their console logs while this is true. */
  static debug = true;
  /** The `ready` hooks of all models have run. */
  static isReady = false;

  debug = true;
  /** Takes effect when the next model registers. */
  priority = 0;

  constructor() {
    // Nobody calls its `ready` any more.
    if (BaseModel.isReady) log.error('A model came late: src/modules.ts finds it by its name');
    BaseModel.Models.push(this);
    BaseModel.Models.sort((a, b) => a.priority - b.priority);
  }

  /** Writes to the console while both `debug` are on; also for the feature's controller. */
  note(...values: unknown[]): void {
    if (BaseModel.debug && this.debug) log.debug(...values);
  }

  /** One-time set-up, after the first finished hot update. */
  ready(): void {}

  /** Back to the state before login. */
  abstract clearData(): void;
}
