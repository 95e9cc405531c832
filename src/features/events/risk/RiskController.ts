import { BaseController } from '../../../core/BaseController';
import { fightProtoMgr } from '../../../fight';
import { protoLib } from '../../../proto/ProtoLib';
import { CS15801, type SC15801 } from '../../../proto/ProtoMessages';
import { RiskModel } from './RiskModel';

/** The adventure on the server's side. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(15801, this.onRecv15801, this);
  }

  /** Asks for a battle of this level; without one, of the last level again. */
  chanlenge(index = RiskModel.preIndex): void {
    if (index === null) return;
    fightProtoMgr.priorityInit();
    protoLib.send(CS15801.of({ index }));
    RiskModel.preIndex = index;
  }

  private onRecv15801({ code }: SC15801): void {
    this.succeeded(code);
  }
}

export const RiskController = new Controller();
