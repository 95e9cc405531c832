import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { TaskEvent } from './TaskEvent';

/** What tasks and co-op battles fill. */
class Model extends BaseModel {
  /** The cards that the co-op chest takes: -1 until the server has told it, 0 while there is none. */
  cardBoxConfId = -1;
  /** The item that stands for it, by the same rule. */
  cardBoxBid = -1;

  clearData(): void {
    this.cardBoxConfId = this.cardBoxBid = -1;
  }

  updateCardBoxNeedNum(cards: number, chest: number): void {
    if (cards === this.cardBoxConfId && chest === this.cardBoxBid) return;
    this.cardBoxConfId = cards;
    this.cardBoxBid = chest;
    EventMgr.emit(TaskEvent.UPDATA_CARD_NUM);
  }
}

export const TaskModel = new Model();
