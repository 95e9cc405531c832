import { Emitter, type EventName } from '../../engine';

class EventBus extends Emitter<EventName> {
  /** Removes every listener of a name, whatever its target. */
  targetOff(name: EventName): void {
    this.clear(name);
  }
}

/** The bus on which all features talk: their events, those of views and every received message. */
export const EventMgr = new EventBus();
