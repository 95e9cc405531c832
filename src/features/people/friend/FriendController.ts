import { BaseController } from '../../../core/BaseController';
import { protoLib } from '../../../proto/ProtoLib';
import { CS11405, type SC11400, type SC11405 } from '../../../proto/ProtoMessages';
import { FriendModel } from './FriendModel';

/** Friends on the server's side. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(11400, this.onRecv11400, this);
    protoLib.on(11405, this.onRecv11405, this);
  }

  /** Asks a player to be friends. */
  send11405(id: string): void {
    FriendModel.note('发出好友申请:', id);
    protoLib.send(CS11405.of({ id }));
  }

  private onRecv11400(message: SC11400): void {
    FriendModel.updataDate(message);
  }

  private onRecv11405({ code }: SC11405): void {
    this.tellResult(code);
  }
}

export const FriendController = new Controller();
