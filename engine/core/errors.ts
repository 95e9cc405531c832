/** The engine's log output; a program may replace it. */
export const log = {
  info: (...values: unknown[]): void => console.info(...values),
  warn: (...values: unknown[]): void => console.warn(...values),
  error: (...values: unknown[]): void => console.error(...values),
  debug: (...values: unknown[]): void => console.debug(...values),
};

/** The one place for errors that no caller can catch. Replacements may keep and call the previous handler. */
export const errorHook = {
  handle(error: unknown): void {
    log.error(error);
  },
};

export function raise(error: unknown): void {
  try {
    errorHook.handle(error);
  } catch (hookError) {
    log.error(error, hookError);
  }
}
