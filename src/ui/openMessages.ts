import type { EventName } from '../../engine';
import { EventMgr } from '../core/EventMgr';
import { MessageEvent } from '../core/MessageEvent';
import { UIID } from './UIID';
import { uiManager } from './uiManager';

const { MESSAGE_CODE, MESSAGE_KEY, MESSAGE_TIP, MESSAGE_CONFIG } = MessageEvent;

/**
 * The view for short messages opens at start-up. If its files fail to load then, the next message
 * tries again.
 */
export function openMessages(): void {
  uiManager.open(UIID.UIMessage);
  EventMgr.on(MESSAGE_CODE, (code) => bring(MESSAGE_CODE, code));
  for (const name of [MESSAGE_KEY, MESSAGE_TIP, MESSAGE_CONFIG]) {
    EventMgr.on(name, (text) => bring(name, text));
  }
}

function bring<Text>(name: EventName<[Text]>, text: Text): void {
  if (uiManager.isOpen(UIID.UIMessage)) return;
  uiManager.open(UIID.UIMessage, (_error, view) => {
    if (view) EventMgr.emit(name, text);
  });
}
