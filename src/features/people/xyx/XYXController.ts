import { log, storage } from '../../../../engine';
import { Config } from '../../../Config';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { platformMgr } from '../../../platform/PlatformMgr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS11306,
  CS11307,
  CS11308,
  CS11309,
  CS11311,
  type SC11306,
  type SC11307,
  type SC11308,
  type SC11309,
} from '../../../proto/ProtoMessages';
import { isPlayerId } from '../../../util/int64';
import { RoleEvent } from '../../account/role/RoleEvent';
import { claims } from '../../gains/claim/claims';
import { InviteStatus, XYXModel } from './XYXModel';

/** Kept on the device once the player has looked at the collect reward for long enough. */
export const COLLECT_TIME = 'collect_time';
/** Under this key the platform keeps what friends have done with the player's cards. */
const INVITATIONS = '2';

/** Rewards that only players inside another app can get: for collecting the game, and for inviting friends. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(11306, this.onRecv11306, this);
    protoLib.on(11307, this.onRecv11307, this);
    protoLib.on(11308, this.onRecv11308, this);
    protoLib.on(11309, this.onRecv11309, this);
    EventMgr.on(RoleEvent.READY, this.onReady, this);
    EventMgr.on(RoleEvent.NEW_ROLE, this.onNewRole, this);
  }

  onReady(): void {
    if (XYXModel.hasCollect() && storage.get(COLLECT_TIME)) this.send11306();
    this.reqInviteData();
  }

  /** A new player tells who has invited him. */
  onNewRole(isNew: boolean): void {
    const inviter = platformMgr.getQuery()?.inviteID;
    // What stands in the address of a card may have been written by anybody.
    if (isNew && isPlayerId(inviter)) this.send11311(inviter);
  }

  /** Asks whether the collect reward can be claimed. */
  send11306(): void {
    protoLib.ask(new CS11306());
  }

  /** Claims it. */
  send11307(): void {
    claims.order(new CS11307());
  }

  /** Claims a reward for invited friends. */
  send11308(id: number): void {
    claims.order(CS11308.of({ id }));
  }

  /** Asks how many friends have come. Only platforms that share games have anything to ask with. */
  reqInviteData(): void {
    platformMgr.getUserInteractiveStorage({ keyList: [INVITATIONS] }).then(
      ({ encryptedData, iv }) => this.send11309(encryptedData, iv),
      (reason) => log.debug('No invitations', reason),
    );
  }

  send11309(encryptedData: string, iv: string): void {
    protoLib.ask(CS11309.of({ encryptedData, iv }));
  }

  /** It gets no answer, and counts once: so it may come again with a new line. */
  send11311(id: string): void {
    protoLib.ask(CS11311.of({ id }));
  }

  /** Sends a card that leads friends into the game. */
  inviteFriend(): void {
    const query = `inviteID=${Config.RoleID}`;
    platformMgr.shareAppMessage({ ...platformMgr.getShareArg(), query });
  }

  private onRecv11306({ status }: SC11306): void {
    XYXModel.updateCollectStatus(status);
  }

  private onRecv11307({ code }: SC11307): void {
    if (this.tellResult(code)) this.send11306();
  }

  private onRecv11308({ code, id }: SC11308): void {
    if (this.tellResult(code)) XYXModel.updateInviteStatus(id, InviteStatus.CLAIMED);
  }

  private onRecv11309({ num, items }: SC11309): void {
    XYXModel.inivteData = { num, items };
  }
}

export const XYXController = new Controller();
