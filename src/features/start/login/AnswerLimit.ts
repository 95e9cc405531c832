import { EventMgr } from '../../../core/EventMgr';
import { assetsMgr } from '../../../fight';
import { GameEvent } from '../../../util/GameEvent';
import { Patience } from '../../../util/Patience';

const LIMIT_MS = 10_000;

/** Returns to the launcher if the server stops answering on the way into the game. */
export class AnswerLimit {
  private readonly patience = new Patience(LIMIT_MS, () => assetsMgr.showDisconnectTips());

  /** Call this with the request. */
  start(): void {
    this.patience.start();
    EventMgr.on(GameEvent.GAME_RESTART, this.stop, this);
    // A lost connection is handled by the reconnection.
    EventMgr.on(GameEvent.NORMAL_WEB_SOCKET_CLOSED, this.stop, this);
  }

  /** A late answer also continues the login, so the dialog closes. */
  answered(): void {
    this.stop();
    assetsMgr.lineIsBack();
  }

  private stop(): void {
    this.patience.stop();
  }
}
