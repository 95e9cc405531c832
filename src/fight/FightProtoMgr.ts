/** The way to the battle server, as the game server named it. */
class LineState {
  _ip = '';
  _port = 0;
  _ticket: string | null = null;
  _srvId = 0;
}

type Line = typeof import('./messages/line');

/** The messages of the battle: their state, and the operations that `join` gives it. */
export interface FightProtoMgr extends LineState, Line {}

export const fightProtoMgr = new LineState() as FightProtoMgr;
