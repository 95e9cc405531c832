import type { Message } from '../proto/ProtoBase';
import type { SC10217 } from '../proto/ProtoMessages';

/** The connection to the battle server, as announced by the game server. */
class LineState {
  _ip = '';
  _port = 0;
  _ticket: string | null = null;
  _srvId = 0;
  /** The round, received while the battle is still loading. */
  _tmpSC10217: SC10217 | null = null;
  /** Messages received before the battle code was loaded. */
  readonly _waiting: Message[] = [];
}

type Line = typeof import('./messages/line');
type Battle = typeof import('./messages');

/**
 * The messages of the battle: their state, plus the operations added by `join`. Those in
 * `messages/index` only exist once the battle code has been loaded, along with the first map.
 */
export interface FightProtoMgr extends LineState, Line, Battle {}

export const fightProtoMgr = new LineState() as FightProtoMgr;
