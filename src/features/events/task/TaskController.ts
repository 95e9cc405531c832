import { BaseController } from '../../../core/BaseController';
import { protoLib } from '../../../proto/ProtoLib';
import { CS10806, type SC10806, type SC10807 } from '../../../proto/ProtoMessages';
import { TaskModel } from './TaskModel';

/** The co-op card chest on the server's side. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(10806, this.onRecv10806, this);
    protoLib.on(10807, this.onRecv10807, this);
  }

  /** Opens the chest for the player's cards. */
  send10806(): void {
    protoLib.order(new CS10806());
  }

  private onRecv10806({ code }: SC10806): void {
    this.succeeded(code);
  }

  /** A refusal matters only to those who have no chest. */
  private onRecv10807({ code, cards, chest_id }: SC10807): void {
    if (TaskModel.cardBoxConfId === 0) this.succeeded(code);
    TaskModel.updateCardBoxNeedNum(cards, chest_id);
  }
}

export const TaskController = new Controller();
