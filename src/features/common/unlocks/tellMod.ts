import { EventMgr } from '../../../core/EventMgr';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { ModEvent } from './ModEvent';

/** An event of one feature, then the same for all. */
export function tellMod(
  event: Exclude<keyof typeof ModEvent, `${string}_`>,
  mod: CliModIndex,
): void {
  EventMgr.emit(ModEvent[`${event}_`](mod), mod);
  EventMgr.emit(ModEvent[event], mod);
}
