import { classByName } from '../core/registry';
import type { Node } from '../scene/Node';

/**
 * Names a method to call, so that prefabs can hold it. It is looked up at the call; without a
 * component's name, the first component of the target that has the method takes it.
 */
export class HandlerRecord {
  constructor(
    public target: Node | null,
    public component: string,
    public method: string,
    public data?: unknown,
  ) {}

  /** The method bound to its component, or null when the record leads nowhere. */
  resolve(): ((...args: unknown[]) => void) | null {
    const { target, component, method } = this;
    if (!target || target.destroyed) return null;
    const type = component ? classByName(component) : null;
    for (const candidate of target.components) {
      if (component && !(type && candidate instanceof type)) continue;
      const found = (candidate as unknown as Record<string, unknown>)[method];
      if (typeof found === 'function') return found.bind(candidate);
    }
    return null;
  }

  /** The data, where there is any, comes as last argument. */
  call(...args: unknown[]): void {
    const method = this.resolve();
    if (!method) {
      const owner = this.component || 'component';
      throw new Error(`No ${owner} with '${this.method}' on '${this.target?.path ?? 'nothing'}'`);
    }
    if (this.data === undefined) method(...args);
    else method(...args, this.data);
  }
}

/** A handler is a record, as prefabs hold it, or a plain function with its `this`. */
export type WidgetHandler =
  HandlerRecord | { handler: (...args: never[]) => void; target?: unknown };

export function callHandler(handler: WidgetHandler, ...args: unknown[]): void {
  if (handler instanceof HandlerRecord) handler.call(...args);
  else (handler.handler as (...values: unknown[]) => void).apply(handler.target, args);
}
