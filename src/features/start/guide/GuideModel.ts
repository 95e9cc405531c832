import { BaseModel } from '../../../core/BaseModel';
import { GuideManager } from './GuideManager';

/** The tutorial belongs to the account: each login starts from its initial state. */
class Model extends BaseModel {
  private readonly guide = GuideManager.getInstance();

  clearData(): void {
    this.guide.forget();
  }
}

export const GuideModel = new Model();
