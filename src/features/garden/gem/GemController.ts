/*
 * Exchanges the gem messages with the server and passes the replies on to GemModel. The gems are
 * requested once the role is ready; after that, upgrades are sent on demand, and new fragments
 * come in a message that has no request here.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS12700,
  CS12701,
  type SC12700,
  type SC12701,
  type SC12703,
} from '../../../proto/ProtoMessages';
import { RoleEvent } from '../../account/role/RoleEvent';
import { GemModel } from './GemModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(12700, this.onRecv12700, this);
    protoLib.on(12701, this.onRecv12701, this);
    protoLib.on(12703, this.onRecv12703, this);
    EventMgr.on(RoleEvent.READY, this.send12700, this);
  }

  /** Requests the gems. */
  send12700(): void {
    protoLib.ask(new CS12700());
  }

  /** Raises a gem, identified by its current level. */
  send12701(id: number): void {
    protoLib.order(CS12701.of({ id }));
  }

  private onRecv12700(message: SC12700): void {
    GemModel.note(message);
    GemModel.infoData(message);
  }

  private onRecv12701(message: SC12701): void {
    GemModel.note(message);
    // A failing code leaves the model as it was, so the gem is raised only after the server
    // agrees.
    if (this.succeeded(message.code)) GemModel.updateData(message);
  }

  /** New fragments have arrived. */
  private onRecv12703(message: SC12703): void {
    GemModel.note(message);
    GemModel.updateGemNum(message);
  }
}

export const GemController = new Controller();
