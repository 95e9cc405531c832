/** What a player wears in chats and lists. */
export const HeadAdornType = {
  /** The face. */
  head: 1,
  /** The frame around it. */
  chatBox: 2,
  chatBubble: 3,
} as const;
