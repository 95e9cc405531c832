import { BaseModel } from '../../../core/BaseModel';
import { GuideManager } from './GuideManager';

/** The tutorial belongs to the account: each login finds it as it is at the start. */
class Model extends BaseModel {
  private readonly guide = GuideManager.getInstance();

  clearData(): void {
    this.guide.forget();
  }
}

export const GuideModel = new Model();
