/** Holds listeners, some of them for targets that may be destroyed. */
export interface ListenerHolder {
  offTarget(target: unknown): void;
}

let lastId = 0;

/** Base of everything that can be destroyed: nodes and components. Subscriptions made for it end with it. */
export class EngineObject {
  private readonly objectId = ++lastId;
  destroyed = false;
  private subscribedTo: Set<ListenerHolder> | null = null;

  get id(): number {
    return this.objectId;
  }

  /**
   * Called by whatever registers a listener with this object as target; false = the object is
   * destroyed and hears nothing more.
   */
  noteSubscription(holder: ListenerHolder): boolean {
    if (this.destroyed) return false;
    this.subscribedTo ??= new Set();
    this.subscribedTo.add(holder);
    return true;
  }

  protected dropSubscriptions(): void {
    if (!this.subscribedTo) return;
    for (const holder of this.subscribedTo) holder.offTarget(this);
    this.subscribedTo = null;
  }
}

/** False for null, undefined and destroyed nodes and components; true for any other object. */
export function isValid<T>(value: T | null | undefined): value is T {
  if (value === null || value === undefined) return false;
  return !(value instanceof EngineObject && value.destroyed);
}
