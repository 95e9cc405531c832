import type { Message } from '../proto/ProtoBase';
import type { SC10217 } from '../proto/ProtoMessages';

/** The way to the battle server, as the game server named it. */
class LineState {
  _ip = '';
  _port = 0;
  _ticket: string | null = null;
  _srvId = 0;
  /** The round, while the battle is being loaded. */
  _tmpSC10217: SC10217 | null = null;
  /** What came before the battle's code. */
  readonly _waiting: Message[] = [];
}

type Line = typeof import('./messages/line');
type Battle = typeof import('./messages');

/**
 * The messages of the battle: their state, and the operations that `join` gives it. Those of
 * `messages/index` are there once the battle's code has come, with the first map.
 */
export interface FightProtoMgr extends LineState, Line, Battle {}

export const fightProtoMgr = new LineState() as FightProtoMgr;
