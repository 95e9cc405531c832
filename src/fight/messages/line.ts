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

/**
 * Ms before trying again after a lost connection that has no map to handle it, or after a file that
 * failed to load.
 */
const RETRY_MS = 1000;
/** Attempts to load the battle. Each one takes its two seconds if nothing arrives. */
const ATTEMPTS = 6;
const UNITS = [PoolType.TYPE_ROLE_PLAY, PoolType.TYPE_ROLE_LEV, PoolType.TYPE_ROLE_MONSTER];
/** Listened to from matchmaking until the result. */
const ALWAYS = [10221, 10220, 10217, 10219, 10230, 10239] as const;
/** Listened to while there is a map. */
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

/** Refusals because a battle is already waiting or running: the player is taken there. */
const BUSY: readonly number[] = [1282, 1284];

/** Listens for the messages that lead into a battle. */
export function priorityInit(): void {
  protoLib.once(10390, fightProtoMgr.onRecSC10390, fightProtoMgr);
  protoLib.once(10200, fightProtoMgr.onBattleMessage, fightProtoMgr);
  for (const id of ALWAYS) protoLib.on(id, fightProtoMgr.onBattleMessage, fightProtoMgr);
  protoLib.on(10228, fightProtoMgr.onRecSC10228, fightProtoMgr);
  protoLib.on(10391, fightProtoMgr.onRecSC10391, fightProtoMgr);
  protoLib.on(10250, fightProtoMgr.onRecSC10250, fightProtoMgr);
}

/** Listens to the messages of a running battle. */
export function reuse(): void {
  for (const id of IN_BATTLE) protoLib.on(id, fightProtoMgr.onBattleMessage, fightProtoMgr);
}

/** Stops listening to battles. */
export function removeEvents(): void {
  for (const id of [...ALWAYS, ...IN_BATTLE, 10200, 10228, 10391]) protoLib.targetOff(id);
  // Remove only this listener, as the matchmaking view still needs the message.
  protoLib.off(10250, fightProtoMgr.onRecSC10250, fightProtoMgr);
}

/**
 * Passes a message to the battle code. That code and the battle's tables are loaded with the first
 * map, so earlier messages have to wait.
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

/** The files without which a battle can't be played. */
function filesOf(type: MatchType): string[] {
  const units = UNITS.flatMap((kind) => assetsMgr.getPrefabURL(kind) ?? []);
  return [BATTLE_PACK, assetsMgr.getMapURL(type), ...units];
}

/** Retries failed loads until restarting the game is the better option. */
function loadBattle(type: MatchType, attempt = 1): void {
  resLoader.loadArray(filesOf(type), (error) => {
    const { _waiting: waiting } = fightProtoMgr;
    // The battle may have been left in the meantime.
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

/** The account is in a battle that it will rejoin. */
export function onRecSC10228(): void {
  assetsMgr.readyInFight = true;
}

export function onRecSC10391(): void {
  assetsMgr.showDisconnectTips();
}

/** Whether the answer to a search means that there will be no battle. */
export const isRefused = ({ code }: SC10250): boolean =>
  !protoRegister.isOK(code) && !(BUSY.includes(code) && fightProtoMgr._ticket !== null);

/** Whether the search has started. The server may still refuse the battle just before it begins. */
export function onRecSC10250(answer: SC10250): void {
  if (protoRegister.isOK(answer.code)) return;
  if (fightProtoMgr.isRefused(answer)) fightProtoMgr._ticket = null;
  EventMgr.emit(MessageEvent.MESSAGE_CODE, answer.code);
}

/** The game server announces the address of the battle server. */
export function onRecSC10390({ ip, port, ticket, srv_id }: SC10390): void {
  fightProtoMgr._ip = ip;
  fightProtoMgr._port = port;
  fightProtoMgr._ticket = ticket;
  fightProtoMgr._srvId = srv_id;
  EventMgr.on(GameEvent.BATTLE_WEB_SOCKET_CLOSED, onLineLost, fightProtoMgr);
  fightProtoMgr.connectSocket();
}

/**
 * Reconnects before there is a map: otherwise the battle would start, and be lost, without the
 * player seeing it.
 */
function onLineLost(): void {
  clock.after(RETRY_MS, () => {
    const { _ticket: ticket, _waiting: waiting } = fightProtoMgr;
    const isExpected = ticket !== null && waiting.length === 0 && assetsMgr.dungId === 0;
    if (isExpected && protoLib.getSocketState(true) === SocketState.CLOSED) {
      fightProtoMgr.connectSocket(true);
    }
  });
}

/** Connects and logs in; `again` replaces the existing connection. */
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

/**
 * A refusal only concerns players who are already in a battle. Otherwise there is simply none to
 * wait for.
 */
export function onRecSC10160({ code }: SC10160): void {
  if (protoRegister.isOK(code)) return;
  if (!assetsMgr.getMapNode()) {
    fightProtoMgr._ticket = null;
    return;
  }
  EventMgr.emit(MessageEvent.MESSAGE_CODE, code);
  EventMgr.emit(GameEvent.BATTLE_WEB_SOCKET_RECONNECT_FAIL);
}

/** Called when the battle has been left. */
export function unuse(): void {
  fightProtoMgr._ip = '';
  fightProtoMgr._port = fightProtoMgr._srvId = 0;
  fightProtoMgr._ticket = fightProtoMgr._tmpSC10217 = null;
  fightProtoMgr._waiting.length = 0;
  EventMgr.offTarget(fightProtoMgr);
  fightProtoMgr.removeEvents();
}
