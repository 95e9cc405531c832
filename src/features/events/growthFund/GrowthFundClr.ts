/*
 * Carries the growth fund's messages between the server and GrowthFundModel. The whole state is
 * requested once the role is ready. Claims go out through `claims` and their replies are read just
 * for the result code, while a changed target, day or big reward comes in 11503, 11504 or 11506.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS11500,
  CS11501,
  CS11502,
  CS11505,
  type SC11500,
  type SC11501,
  type SC11502,
  type SC11503,
  type SC11504,
  type SC11505,
  type SC11506,
} from '../../../proto/ProtoMessages';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { claims } from '../../gains/claim/claims';
import { GrowthFundModel } from './GrowthFundModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(11500, this.onRecv11500, this);
    protoLib.on(11501, this.onRecvClaim, this);
    protoLib.on(11502, this.onRecvClaim, this);
    protoLib.on(11503, this.onRecv11503, this);
    protoLib.on(11504, this.onRecv11504, this);
    protoLib.on(11505, this.onRecv11505, this);
    protoLib.on(11506, this.onRecv110506, this);
    EventMgr.on(RoleEvent.READY, this.send11500, this);
  }

  send11500(): void {
    protoLib.ask(new CS11500());
  }

  /** Claims a target. */
  send11501(id: number): void {
    // The id names the target, and the flag says whether the player has VIP at the moment of the
    // claim.
    claims.order(CS11501.of({ id, is_vip: RoleModel.hasVip ? 1 : 0 }));
  }

  /** Claims a day's own reward. */
  send11502(day: number): void {
    claims.order(CS11502.of({ day }));
  }

  /** Claims a big reward. */
  send11505(id: number): void {
    claims.order(CS11505.of({ id }));
  }

  private onRecv11500(message: SC11500): void {
    // A failed reply leaves the model as it was.
    if (this.succeeded(message.code)) GrowthFundModel.updateData(message);
  }

  /** The changes arrive in messages of their own. */
  private onRecvClaim({ code }: SC11501 | SC11502): void {
    this.tellResult(code);
  }

  private onRecv11505({ code }: SC11505): void {
    // Nothing is stored here, since the big reward's new state arrives with 11506.
    this.succeeded(code);
  }

  private onRecv11503(message: SC11503): void {
    GrowthFundModel.updateTarget(message);
  }

  private onRecv11504(message: SC11504): void {
    GrowthFundModel.updateDay(message);
  }

  private onRecv110506(message: SC11506): void {
    GrowthFundModel.updateBigReward(message);
  }
}

export const GrowthFundClr = new Controller();
