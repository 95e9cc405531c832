import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { ModModel } from './ModModel';

/** The player has tapped something whose feature is closed. */
export function tellWhenOpen(mod: CliModIndex): void {
  const tip = ModModel.getOpenTip(mod);
  if (tip) EventMgr.emit(MessageEvent.MESSAGE_CONFIG, tip);
}
