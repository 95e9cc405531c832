/** How a monster enters: the `type` of its entry in messages. */
export enum Entrance {
  WALKS = 1,
  /** Its side is frozen while it swallows the others. */
  SWALLOWS = 2,
}

/** The `type` of the message about a round. */
export enum RoundNews {
  NEW = 1,
  /** Only a repetition: no view opens for it. */
  AGAIN = 2,
}
