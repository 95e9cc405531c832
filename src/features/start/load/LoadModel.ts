import { BaseModel } from '../../../core/BaseModel';

class Model extends BaseModel {
  /** Until the first loading of the run has finished. */
  IsLogin = true;

  clearData(): void {}
}

export const LoadModel = new Model();
