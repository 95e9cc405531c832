import { BaseModel } from '../../core/BaseModel';

/** The player's account. */
class Model extends BaseModel {
  /** 64 bits, as decimal text. */
  id = '';

  clearData(): void {
    this.id = '';
  }
}

export const RoleModel = new Model();
