/** How a monster comes: the `type` of its entry in messages. */
export enum Entrance {
  WALKS = 1,
  /** Its side stands still while it swallows the others. */
  SWALLOWS = 2,
}

/** The `type` of the message about a round. */
export enum RoundNews {
  NEW = 1,
  /** It is only told again: nothing opens for it. */
  AGAIN = 2,
}
