import type { Emitter } from './Emitter';

let lastId = 0;

/** What can be destroyed: nodes and components. Subscriptions made for it end with it. */
export class EngineObject {
  readonly id = ++lastId;
  destroyed = false;
  private subscribedTo: Set<Emitter> | null = null;

  /** Called by emitters that hold a subscription with this object as target. */
  noteSubscription(emitter: Emitter): void {
    this.subscribedTo ??= new Set();
    this.subscribedTo.add(emitter);
  }

  protected dropSubscriptions(): void {
    if (!this.subscribedTo) return;
    for (const emitter of this.subscribedTo) emitter.offTarget(this);
    this.subscribedTo = null;
  }
}

/** False for nothing and for destroyed nodes and components, true for any other object. */
export function isValid<T>(value: T | null | undefined): value is T {
  if (value === null || value === undefined) return false;
  return !(value instanceof EngineObject && value.destroyed);
}
