/*
 * Passes the server's unlocked features on to `ModModel`, has the features' own checks run once
 * the role is ready, and reports to the server which feature the player opens or leaves.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { protoLib } from '../../../proto/ProtoLib';
import { CS11312, CS11313, type SC11350 } from '../../../proto/ProtoMessages';
import { RoleEvent } from '../../account/role/RoleEvent';
import { ModModel } from './ModModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(11350, this.onRecv11350, this);
    EventMgr.on(RoleEvent.READY, this.onReady, this);
  }

  private onRecv11350(message: SC11350): void {
    ModModel.note('11350', message.mod_bits);
    ModModel.updateMods(message);
  }

  onReady(): void {
    // A feature with a check counts as closed until that check has run, so this doesn't wait for
    // its events.
    ModModel.refreshClientAll();
  }

  /** Tells the server that the player is looking at a feature. */
  openModView(mod: CliModIndex): void {
    protoLib.send(CS11312.of({ mod_id: mod }));
  }

  closeModView(mod: CliModIndex): void {
    protoLib.send(CS11313.of({ mod_id: mod }));
  }
}

export const ModController = new Controller();
