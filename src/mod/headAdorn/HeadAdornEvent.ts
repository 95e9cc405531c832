export const HeadAdornEvent = {
  /** With `{ id, state, type }` of the piece. */
  CLICK_HEADADORNITEM: 'CLICK_HEADADORNITEM',
  /**
   * Pieces have changed. After a single one with `{ is_new }`: whether its mark has changed. With a `bid`
   * the open window shows that piece's kind.
   */
  UPDATE_DATA: 'UPDATE_DATA',
} as const;
