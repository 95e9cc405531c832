import { EventMgr } from '../../../core/EventMgr';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { ModEvent } from './ModEvent';

/** Emits an event for one feature, then the same event for all. */
export function tellMod(
  event: Exclude<keyof typeof ModEvent, `${string}_`>,
  mod: CliModIndex,
): void {
  EventMgr.emit(ModEvent[`${event}_`](mod), mod);
  EventMgr.emit(ModEvent[event], mod);
}
