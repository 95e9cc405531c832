import { EventMgr } from '../../../core/EventMgr';
import { assetsMgr } from '../../../fight';
import { GameEvent } from '../../../util/GameEvent';
import { Patience } from '../../../util/Patience';

const LIMIT_MS = 10_000;

/** Leads back to the launcher when the server stops answering on the way into the game. */
export class AnswerLimit {
  private readonly patience = new Patience(LIMIT_MS, () => assetsMgr.showDisconnectTips());

  /** With the request. */
  start(): void {
    this.patience.start();
    EventMgr.on(GameEvent.GAME_RESTART, this.stop, this);
    // The reconnection sees to a lost line.
    EventMgr.on(GameEvent.NORMAL_WEB_SOCKET_CLOSED, this.stop, this);
  }

  /** A late answer leads on, too: the dialog goes. */
  answered(): void {
    this.stop();
    assetsMgr.lineIsBack();
  }

  private stop(): void {
    this.patience.stop();
  }
}
