import { EventMgr } from '../../core/EventMgr';
import { RoleModel } from '../../mod/role/RoleModel';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import { CS10160, protoRegister, type SC10250, type SC10390 } from '../../proto/ProtoMessages';
import { MessageEvent } from '../../ui/MessageEvent';
import { GameEvent } from '../../util/GameEvent';
import { fightProtoMgr } from '../FightProtoMgr';

export function getTicket(): string | null {
  return fightProtoMgr._ticket;
}

export function getSrvId(): number {
  return fightProtoMgr._srvId;
}

/** Waits for the way into a battle. `manual`: the player asks for it, and hears of a refusal. */
export function priorityInit(manual = false): void {
  protoLib.once(10390, fightProtoMgr.onRecSC10390, fightProtoMgr);
  if (manual) protoLib.once(10250, fightProtoMgr.onRecSC10250, fightProtoMgr);
}

/** Whether the search has begun. */
export function onRecSC10250({ code }: SC10250): void {
  if (!protoRegister.isOK(code)) EventMgr.emit(MessageEvent.MESSAGE_CODE, code);
}

/** The game server names the battle server. */
export function onRecSC10390({ ip, port, ticket, srv_id }: SC10390): void {
  fightProtoMgr._ip = ip;
  fightProtoMgr._port = port;
  fightProtoMgr._ticket = ticket;
  fightProtoMgr._srvId = srv_id;
  fightProtoMgr.connectSocket();
}

/** Connects and logs in; `again` gives up the line that there is. */
export function connectSocket(again = false): void {
  protoLib.fightSocketConn(fightProtoMgr._ip, fightProtoMgr._port, again);
  EventMgr.once(GameEvent.FIGHT_SOCKET_CONN_OPEN, login, fightProtoMgr);
}

function login(): void {
  const { _ticket: ticket, _srvId: srv_id } = fightProtoMgr;
  if (ticket === null) return;
  protoLib.send(CS10160.of({ id: RoleModel.id, ticket, srv_id }), ClientSocketType.BATTLE);
}

/** Hears the pushes of a running battle. */
export function reuse(): void {}

/** Hears nothing of battles any more. */
export function removeEvents(): void {}

/** The battle has been left. */
export function unuse(): void {
  fightProtoMgr._ip = '';
  fightProtoMgr._port = fightProtoMgr._srvId = 0;
  fightProtoMgr._ticket = fightProtoMgr._tmpSC10217 = null;
  fightProtoMgr.removeEvents();
}
