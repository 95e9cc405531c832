import { raise } from '../core/errors';
import { callHandler, type WidgetHandler } from '../prefab/handler';

/** An exception of the handler is reported and ends nothing else. */
export function callGuarded(handler: WidgetHandler, ...args: unknown[]): void {
  try {
    callHandler(handler, ...args);
  } catch (error) {
    raise(error);
  }
}

/** Runs all handlers in their order, each guarded alone. */
export function callHandlers(handlers: readonly WidgetHandler[], ...args: unknown[]): void {
  if (handlers.length === 0) return;
  // A handler may take itself or others off the list.
  for (const handler of [...handlers]) callGuarded(handler, ...args);
}
