import { raise } from '../core/errors';
import { callHandler, type WidgetHandler } from '../prefab/handler';

/** An exception in the handler is reported but doesn't propagate. */
export function callGuarded(handler: WidgetHandler, ...args: unknown[]): void {
  try {
    callHandler(handler, ...args);
  } catch (error) {
    raise(error);
  }
}

/** Calls all handlers in order, each guarded separately. */
export function callHandlers(handlers: readonly WidgetHandler[], ...args: unknown[]): void {
  if (handlers.length === 0) return;
  // A handler may remove itself or others from the list.
  for (const handler of [...handlers]) callGuarded(handler, ...args);
}
