import { EventMgr } from '../core/EventMgr';
import { Gone } from '../core/importLate';
import { MessageEvent } from '../core/MessageEvent';

const SHAKY_LINE = 1306;

/** The player waits for a file that didn't come. For those that never will, a restart is offered already. */
export function tellLost(error: Error | null): void {
  if (!(error?.cause instanceof Gone)) EventMgr.emit(MessageEvent.MESSAGE_CODE, SHAKY_LINE);
}
