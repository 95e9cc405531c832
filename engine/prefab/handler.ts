import { classByName } from '../core/registry';
import type { Node } from '../scene/Node';

/**
 * Names a method to call, so that prefabs can store it. It is looked up at call time; if no
 * component is named, the target's first component with such a method is used.
 */
export class HandlerRecord {
  constructor(
    public target: Node | null,
    public component: string,
    public method: string,
    public data?: unknown,
  ) {}

  /** The method bound to its component, or null if it can't be found. */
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

  /** The stored data, if any, is passed as the last argument. */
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

/** Either a record, as prefabs store it, or a plain function with its `this`. */
export type WidgetHandler =
  HandlerRecord | { handler: (...args: never[]) => void; target?: unknown };

export function callHandler(handler: WidgetHandler, ...args: unknown[]): void {
  if (handler instanceof HandlerRecord) handler.call(...args);
  else (handler.handler as (...values: unknown[]) => void).apply(handler.target, args);
}
