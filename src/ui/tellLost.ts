import { EventMgr } from '../core/EventMgr';
import { Gone } from '../core/importLate';
import { MessageEvent } from '../core/MessageEvent';

const SHAKY_LINE = 1306;

/**
 * Call when a file the player is waiting for failed to load. If it can never load, a restart is
 * already being offered.
 */
export function tellLost(error: Error | null): void {
  if (!(error?.cause instanceof Gone)) EventMgr.emit(MessageEvent.MESSAGE_CODE, SHAKY_LINE);
}
