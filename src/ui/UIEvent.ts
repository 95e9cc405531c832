/** Each carries the view id; the names with a closing "_" are prefixes of the id. */
export const UIEvent = {
  ON_OPEN: 'UI_ON_OPEN',
  ON_OPEN_: 'UI_ON_OPEN_',
  ON_CLOSE: 'UI_ON_CLOSE',
  ON_CLOSE_: 'UI_ON_CLOSE_',
} as const;
