/** Head adornments shown in chats and lists. */
export const HeadAdornType = {
  /** The face. */
  head: 1,
  /** The frame around it. */
  chatBox: 2,
  chatBubble: 3,
} as const;

/** State of an adornment for a player. */
export const AdornState = { LOCKED: 0, OWNED: 1, WORN: 2 } as const;

/** How an adornment is obtained, as in the data. All others are rewards. */
export const AdornCondition = { AT_ONCE: 0, REWARD: 1, WITH_PLANT: 5 } as const;
