import { BaseModel } from '../../../core/BaseModel';

class Model extends BaseModel {
  /** True until the session's first loading has finished. */
  IsLogin = true;

  clearData(): void {}
}

export const LoadModel = new Model();
