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

/** Stored on the device once the player has looked at the collection reward for long enough. */
export const COLLECT_TIME = 'collect_time';
/** The platform's key for what friends have done with the player's cards. */
const INVITATIONS = '2';

/** Rewards that exist only inside another app: for collecting the game and inviting friends. */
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

  /** A new player reports who invited them. */
  onNewRole(isNew: boolean): void {
    const inviter = platformMgr.getQuery()?.inviteID;
    // The card's address could have been written by anybody.
    if (isNew && isPlayerId(inviter)) this.send11311(inviter);
  }

  /** Asks whether the collection reward can be claimed. */
  send11306(): void {
    protoLib.ask(new CS11306());
  }

  /** Claims the collection reward. */
  send11307(): void {
    claims.order(new CS11307());
  }

  /** Claims a reward for invited friends. */
  send11308(id: number): void {
    claims.order(CS11308.of({ id }));
  }

  /** Asks how many friends have come. Only platforms that share games can tell. */
  reqInviteData(): void {
    platformMgr.getUserInteractiveStorage({ keyList: [INVITATIONS] }).then(
      ({ encryptedData, iv }) => this.send11309(encryptedData, iv),
      (reason) => log.debug('No invitations', reason),
    );
  }

  send11309(encryptedData: string, iv: string): void {
    protoLib.ask(CS11309.of({ encryptedData, iv }));
  }

  /** There is no answer, and it counts only once: so it may be repeated after a lost connection. */
  send11311(id: string): void {
    protoLib.ask(CS11311.of({ id }));
  }

  /** Shares a card that leads friends into the game. */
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
