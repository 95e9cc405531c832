/** What a player wears in chats and lists. */
export const HeadAdornType = {
  /** The face. */
  head: 1,
  /** The frame around it. */
  chatBox: 2,
  chatBubble: 3,
} as const;

/** How a player stands to a piece. */
export const AdornState = { LOCKED: 0, OWNED: 1, WORN: 2 } as const;

/** How a piece is got, in the data. Others are rewards. */
export const AdornCondition = { AT_ONCE: 0, REWARD: 1, WITH_PLANT: 5 } as const;
