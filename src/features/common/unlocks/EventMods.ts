/*
 * Keeps a list of features for each event and calls `refresh` for them, in the order they were
 * bound, when the event arrives.
 */
import { type EventName, log } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';

/** Which features to check again on an event. Each event needs only one listener. */
export class EventMods {
  private readonly lists = new Map<EventName, CliModIndex[]>();

  constructor(private readonly refresh: (mod: CliModIndex) => void) {}

  bind(mod: CliModIndex, events: readonly (EventName | undefined)[] | null | undefined): void {
    for (const name of events ?? []) {
      if (!name) {
        log.warn('A feature is bound to a missing event', mod);
        continue;
      }
      const mods = this.lists.get(name);
      if (!mods) this.listen(name, mod);
      else if (!mods.includes(mod)) mods.push(mod);
    }
  }

  private listen(name: EventName, first: CliModIndex): void {
    const mods = [first];
    this.lists.set(name, mods);
    // The listener shares its array with the map, so features that `bind` adds later are reached
    // too.
    EventMgr.on(name, () => mods.forEach(this.refresh), this);
  }
}
