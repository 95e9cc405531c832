import { BaseModel } from '../../../core/BaseModel';

/** The adventure's levels. */
class Model extends BaseModel {
  /** The level that was challenged last. */
  preIndex: number | null = null;

  clearData(): void {
    this.preIndex = null;
  }
}

export const RiskModel = new Model();
