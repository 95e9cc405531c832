import { BaseModel } from '../../../core/BaseModel';
import { Turns } from './Turns';

/** Whose turn it is to call the player on the main screen. */
class Model extends BaseModel {
  readonly turns = new Turns();

  clearData(): void {
    this.turns.forget();
  }
}

export const AttentionModel = new Model();
