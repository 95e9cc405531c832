import { Emitter, type EventName } from '../../engine';

class EventBus extends Emitter<EventName> {
  /** Removes all listeners of an event, whatever their target. */
  targetOff(name: EventName): void {
    this.clear(name);
  }
}

/** The bus shared by all features: for their own events, those of views and every received message. */
export const EventMgr = new EventBus();
