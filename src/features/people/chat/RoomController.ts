import { clock } from '../../../../engine';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { ChatMsgType } from '../../../dataEnum/ChatEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { fightProtoMgr } from '../../../fight/FightProtoMgr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS12100,
  CS12102,
  CS12103,
  CS12104,
  CS12106,
  CS12108,
  CS12109,
  CS12110,
  CS12111,
  CS12112,
  CS12114,
  type SC12100,
  type SC12104,
  type SC12105,
  type SC12107,
  type SC12110,
  type SC12112,
  type SC12114,
  type SC12115,
} from '../../../proto/ProtoMessages';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { getCountdown } from '../../../util/text/time';
import { isMainFree } from '../../main/main/isMainFree';
import { MainEvent } from '../../main/main/MainEvent';
import { ChatModel } from './ChatModel';

/** The text of an invitation. */
export function invitationText({ battle_type, name }: Pick<SC12105, 'battle_type' | 'name'>) {
  const isTeam = battle_type === ChatMsgType.Team;
  const key = isTeam ? langEnum.UI_CHAT_INVITE_TITLE_PVP : langEnum.UI_CHAT_INVITE_TITLE;
  return gameUtil.getI18nString(key, name);
}

/** How long the inviting player waits for an answer. */
const PATIENCE_MS = 60_000;

/** Battles arranged in the chat, and the players blocked there. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(12100, this.onRecv12100, this);
    protoLib.on(12102, this.onRecvResult, this);
    protoLib.on(12103, this.onRecv12103, this);
    protoLib.on(12104, this.onRecv12104, this);
    protoLib.on(12105, this.onRecv12105, this);
    protoLib.on(12107, this.onRecv12107, this);
    protoLib.on(12108, this.onRecvResult, this);
    protoLib.on(12109, this.onRecvResult, this);
    protoLib.on(12110, this.onRecv12110, this);
    protoLib.on(12112, this.onRecv12112, this);
    protoLib.on(12114, this.onRecv12114, this);
    protoLib.on(12115, this.onRecv12115, this);
    EventMgr.on(MainEvent.MAIN_FREE, this.showInvitation, this);
  }

  /** Opens a room, which appears in the player's sub-channel. */
  send12100(battle_type: number): void {
    protoLib.order(CS12100.of({ battle_type }));
  }

  /** Takes the free place in a room. */
  send12102(roomid: string, battle_type: number): void {
    fightProtoMgr.priorityInit();
    protoLib.order(CS12102.of({ battle_type, roomid }));
  }

  /** Closes the player's room. They may open another one later. */
  send12103(): void {
    protoLib.send(new CS12103());
  }

  /** Invites a player. */
  send12104(rid: string, battle_type: number): void {
    protoLib.order(CS12104.of({ battle_type, rid }));
  }

  /** Answers an invitation; 0 accepts. The player's other invitations then lapse. */
  send12106(option: 0 | 1, rid: string, battle_type: number): void {
    protoLib.send(CS12106.of({ option, rid, battle_type }));
    if (option !== 0) return;
    fightProtoMgr.priorityInit();
    for (const other of ChatModel.invitations.splice(0)) {
      this.send12106(1, other.rid, other.battle_type);
    }
  }

  /** Blocks a player. */
  send12108(rid: string): void {
    protoLib.order(CS12108.of({ rid }));
  }

  send12109(rid: string): void {
    protoLib.order(CS12109.of({ rid }));
  }

  send12110(): void {
    protoLib.ask(new CS12110());
  }

  /** Turns invitations on or off. */
  send12111(option: 0 | 1): void {
    protoLib.send(CS12111.of({ option }));
  }

  /** Shows the player's deck to everybody. */
  send12112(): void {
    protoLib.order(new CS12112());
  }

  send12114(): void {
    protoLib.ask(new CS12114());
  }

  private onRecv12100({ code }: SC12100): void {
    if (this.tellResult(code)) fightProtoMgr.priorityInit();
  }

  /** The results arrive in messages of their own. */
  private onRecvResult({ code }: { readonly code: number }): void {
    this.tellResult(code);
  }

  private onRecv12103({ code }: { readonly code: number }): void {
    if (this.tellResult(code)) ChatModel.updateRoom(null);
  }

  private onRecv12104({ code, battle_type }: SC12104): void {
    if (!this.tellResult(code)) return;
    ChatModel.updateRoom(battle_type);
    fightProtoMgr.priorityInit();
  }

  /** Shows the next invitation as soon as it would cover only the main view or the chat. */
  showInvitation(): void {
    const id = UIID.UIChatInviteGame;
    const isSeen = uiManager.isOpen(id) || uiManager.isComing(id);
    if (isSeen || !(isMainFree() || uiManager.isTopUI(UIID.UIChat))) return;
    ChatModel.invitations = ChatModel.invitations.filter(({ end }) => end > clock.now);
    const next = ChatModel.invitations.shift();
    if (next) uiManager.open(id, next);
  }

  private onRecv12105(invitation: SC12105): void {
    ChatModel.invitations.push(Object.assign(invitation, { end: clock.now + PATIENCE_MS }));
    this.showInvitation();
    if (ChatModel.invitations.length > 0) {
      EventMgr.emit(MessageEvent.MESSAGE_TIP, invitationText(invitation));
    }
  }

  /** A success starts a battle, or reports that all invitations ended with the connection. */
  private onRecv12107({ code }: SC12107): void {
    ChatModel.updateRoom(null);
    if (!this.tellResult(code)) return;
    ChatModel.invitations = [];
    uiManager.close(UIID.UIChatInviteGame);
  }

  private onRecv12110({ status }: SC12110): void {
    ChatModel.updateInviteStatus(status);
  }

  /** The deck can be shown again after a while. */
  private onRecv12112({ code, timestamp }: SC12112): void {
    if (this.isOK(code) || timestamp <= 0) {
      this.tellResult(code);
      return;
    }
    const left = getCountdown(timestamp - ServerTime.now);
    EventMgr.emit(MessageEvent.MESSAGE_TIP, gameUtil.getI18nString(code, left) ?? '');
  }

  private onRecv12114(shields: SC12114): void {
    ChatModel.updateShields(shields);
  }

  private onRecv12115({ room_id }: SC12115): void {
    ChatModel.deleteRoom(room_id);
  }
}

export const RoomController = new Controller();
