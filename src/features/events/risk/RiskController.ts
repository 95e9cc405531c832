/*
 * Sends the adventure's requests and stores the answers in `RiskModel`, then announces changes
 * through events. Once the role is ready, one request brings the levels and claimed boxes
 * together; later wins and claims arrive one by one. `initListener` has to run first, as it
 * connects the handlers.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { fightProtoMgr } from '../../../fight';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS15800,
  CS15801,
  CS15802,
  type SC15800,
  type SC15801,
  type SC15802,
  type SC15803,
} from '../../../proto/ProtoMessages';
import { RoleEvent } from '../../account/role/RoleEvent';
import { claims } from '../../gains/claim/claims';
import { RiskEvent } from './RiskEvent';
import { RiskModel } from './RiskModel';

/** Exchanges the adventure with the server. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(15800, this.onRecSC15800, this);
    protoLib.on(15801, this.onRecSC15801, this);
    protoLib.on(15802, this.onRecSC15802, this);
    protoLib.on(15803, this.onRecSC15803, this);
    EventMgr.on(RoleEvent.READY, this.onReady, this);
  }

  onReady(): void {
    this.sendCS15800();
  }

  /**
   * Requests the player's levels, once per player. After a lost connection, `ask` repeats the
   * request itself.
   */
  sendCS15800(): void {
    if (RiskModel.queryFirst) return;
    // Set before the request goes out, so another `READY` in the meantime doesn't send a second
    // one.
    RiskModel.queryFirst = true;
    protoLib.ask(new CS15800());
  }

  /** Claims the box of a level. */
  sendCS15802(index: number): void {
    claims.order(CS15802.of({ index }));
  }

  /** Requests a battle for this level, by default the last one again. */
  chanlenge(index = RiskModel.preIndex): void {
    // Without an earlier battle there is nothing to repeat. Only null stops here; an index of 0
    // would pass.
    if (index === null) return;
    fightProtoMgr.priorityInit();
    protoLib.order(CS15801.of({ index }));
    RiskModel.preIndex = index;
  }

  private onRecSC15800({ list, box }: SC15800): void {
    // The lists are stored completely before the single event, so listeners don't see half of the
    // progress.
    for (const level of list) RiskModel.addItem(level);
    for (const level of box) RiskModel.addBox(level);
    EventMgr.emit(RiskEvent.RISK_DATA_INIT);
  }

  private onRecSC15801({ code }: SC15801): void {
    this.succeeded(code);
  }

  private onRecSC15802({ code, index }: SC15802): void {
    if (!this.succeeded(code)) return;
    // The event depends on what `addBox` returns, not just on the server's success code.
    if (RiskModel.addBox(index)) EventMgr.emit(RiskEvent.RISK_REWARD_UPDATE, index);
  }

  private onRecSC15803({ index }: SC15803): void {
    if (RiskModel.addItem(index)) EventMgr.emit(RiskEvent.RISK_DATA_STATUS_UPDATE);
  }
}

export const RiskController = new Controller();
