import { Emitter } from '../../engine';

class EventBus extends Emitter {
  /** Removes every listener of a name, whatever its target. */
  targetOff(name: string): void {
    this.clear(name);
  }
}

/** The bus on which all features talk: their events, those of views and every received message. */
export const EventMgr = new EventBus();
