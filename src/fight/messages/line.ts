import { clock, log, resources } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { MessageEvent } from '../../core/MessageEvent';
import { resLoader } from '../../core/resLoader';
import { BATTLE_PACK } from '../../dataEnum/tables/packs';
import { RoleModel } from '../../features/account/role/RoleModel';
import type { MatchType } from '../../proto/codes';
import type { Message } from '../../proto/ProtoBase';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import {
  CS10160,
  protoRegister,
  type SC10160,
  SC10200,
  SC10221,
  type SC10250,
  type SC10390,
} from '../../proto/ProtoMessages';
import { SocketState } from '../../proto/socket/SocketClient';
import { tellLost } from '../../ui/tellLost';
import { GameEvent } from '../../util/GameEvent';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { fightProtoMgr } from '../FightProtoMgr';

/** From a line that no map looks after, or a file that didn't come, to the next attempt. */
const RETRY_MS = 1000;
/** To load the battle. Each takes its two seconds if nothing comes. */
const ATTEMPTS = 6;
const UNITS = [PoolType.TYPE_ROLE_PLAY, PoolType.TYPE_ROLE_LEV, PoolType.TYPE_ROLE_MONSTER];
/** From the search to the result. */
const ALWAYS = [10221, 10220, 10217, 10219, 10230, 10239] as const;
/** While the map stands. */
const IN_BATTLE = [
  ...[10208, 10210, 10211, 10212, 10213, 10214, 10216, 10218, 10222, 10226, 10227, 10223],
  ...[10235, 10236, 10237, 10238, 10240, 10241, 10243, 10245],
] as const;

export function getTicket(): string | null {
  return fightProtoMgr._ticket;
}

export function getSrvId(): number {
  return fightProtoMgr._srvId;
}

/** Refusals since a battle waits for the player already, or goes on: he is led there. */
const BUSY: readonly number[] = [1282, 1284];

/** Waits for the way into a battle. */
export function priorityInit(): void {
  protoLib.once(10390, fightProtoMgr.onRecSC10390, fightProtoMgr);
  protoLib.once(10200, fightProtoMgr.onBattleMessage, fightProtoMgr);
  for (const id of ALWAYS) protoLib.on(id, fightProtoMgr.onBattleMessage, fightProtoMgr);
  protoLib.on(10228, fightProtoMgr.onRecSC10228, fightProtoMgr);
  protoLib.on(10391, fightProtoMgr.onRecSC10391, fightProtoMgr);
  protoLib.on(10250, fightProtoMgr.onRecSC10250, fightProtoMgr);
}

/** Hears the pushes of a running battle. */
export function reuse(): void {
  for (const id of IN_BATTLE) protoLib.on(id, fightProtoMgr.onBattleMessage, fightProtoMgr);
}

/** Hears nothing of battles any more. */
export function removeEvents(): void {
  for (const id of [...ALWAYS, ...IN_BATTLE, 10200, 10228, 10391]) protoLib.targetOff(id);
  // The view of the search goes on hearing it.
  protoLib.off(10250, fightProtoMgr.onRecSC10250, fightProtoMgr);
}

/**
 * Hands a message to the battle's code. That comes with the first map, and so do the battle's tables:
 * what arrives before waits.
 */
export function onBattleMessage(message: Message): void {
  const { _waiting: waiting } = fightProtoMgr;
  const type = message instanceof SC10200 || message instanceof SC10221 ? message.type : null;
  const needed = type === null ? [BATTLE_PACK] : filesOf(type);
  const isHere = 'readyEnterMap' in fightProtoMgr && needed.every(isCached);
  if (isHere && waiting.length === 0) {
    handle(message);
    return;
  }
  waiting.push(message);
  if (type !== null) loadBattle(type);
}

const isCached = (path: string) => resources.cached(path) !== null;

/** Without them nobody can fight. */
function filesOf(type: MatchType): string[] {
  const units = UNITS.flatMap((kind) => assetsMgr.getPrefabURL(kind) ?? []);
  return [BATTLE_PACK, assetsMgr.getMapURL(type), ...units];
}

/** Asks for what fails again, until a restart of the game is the better way. */
function loadBattle(type: MatchType, attempt = 1): void {
  resLoader.loadArray(filesOf(type), (error) => {
    const { _waiting: waiting } = fightProtoMgr;
    // The battle may have been left meanwhile.
    if (waiting.length === 0) return;
    if (!error) for (const each of waiting.splice(0)) handle(each);
    else if (attempt < ATTEMPTS) {
      tellLost(error);
      clock.after(RETRY_MS, () => loadBattle(type, attempt + 1));
    } else {
      log.error('The battle did not load', error);
      assetsMgr.showDisconnectTips();
    }
  });
}

function handle(message: Message): void {
  const handlers = fightProtoMgr as unknown as Record<string, (message: Message) => void>;
  handlers[`onRecSC${message.getPid()}`]?.(message);
}

/** The account is in a battle, to which it comes back. */
export function onRecSC10228(): void {
  assetsMgr.readyInFight = true;
}

export function onRecSC10391(): void {
  assetsMgr.showDisconnectTips();
}

/** Whether there will be no battle, by the answer to a search. */
export const isRefused = ({ code }: SC10250): boolean =>
  !protoRegister.isOK(code) && !(BUSY.includes(code) && fightProtoMgr._ticket !== null);

/** Whether the search has begun. The server may still refuse the battle when that is about to begin. */
export function onRecSC10250(answer: SC10250): void {
  if (protoRegister.isOK(answer.code)) return;
  if (fightProtoMgr.isRefused(answer)) fightProtoMgr._ticket = null;
  EventMgr.emit(MessageEvent.MESSAGE_CODE, answer.code);
}

/** The game server names the battle server. */
export function onRecSC10390({ ip, port, ticket, srv_id }: SC10390): void {
  fightProtoMgr._ip = ip;
  fightProtoMgr._port = port;
  fightProtoMgr._ticket = ticket;
  fightProtoMgr._srvId = srv_id;
  EventMgr.on(GameEvent.BATTLE_WEB_SOCKET_CLOSED, onLineLost, fightProtoMgr);
  fightProtoMgr.connectSocket();
}

/** Before there is a map: the battle would begin, and be lost, unseen. */
function onLineLost(): void {
  clock.after(RETRY_MS, () => {
    const { _ticket: ticket, _waiting: waiting } = fightProtoMgr;
    const isExpected = ticket !== null && waiting.length === 0 && assetsMgr.dungId === 0;
    if (isExpected && protoLib.getSocketState(true) === SocketState.CLOSED) {
      fightProtoMgr.connectSocket(true);
    }
  });
}

/** Connects and logs in; `again` gives up the line that there is. */
export function connectSocket(again = false): void {
  protoLib.fightSocketConn(fightProtoMgr._ip, fightProtoMgr._port, again);
  EventMgr.once(GameEvent.FIGHT_SOCKET_CONN_OPEN, login, fightProtoMgr);
}

function login(): void {
  protoLib.once(10160, fightProtoMgr.onRecSC10160, fightProtoMgr);
  const { _ticket: ticket, _srvId: srv_id } = fightProtoMgr;
  if (ticket === null) return;
  protoLib.send(CS10160.of({ id: RoleModel.id, ticket, srv_id }), ClientSocketType.BATTLE);
}

/** A refusal concerns the player only when he was in a battle already. Else there is none to wait for. */
export function onRecSC10160({ code }: SC10160): void {
  if (protoRegister.isOK(code)) return;
  if (!assetsMgr.getMapNode()) {
    fightProtoMgr._ticket = null;
    return;
  }
  EventMgr.emit(MessageEvent.MESSAGE_CODE, code);
  EventMgr.emit(GameEvent.BATTLE_WEB_SOCKET_RECONNECT_FAIL);
}

/** The battle has been left. */
export function unuse(): void {
  fightProtoMgr._ip = '';
  fightProtoMgr._port = fightProtoMgr._srvId = 0;
  fightProtoMgr._ticket = fightProtoMgr._tmpSC10217 = null;
  fightProtoMgr._waiting.length = 0;
  EventMgr.offTarget(fightProtoMgr);
  fightProtoMgr.removeEvents();
}
