/** The type of a round that is only told again: nothing opens for it. */
export const QUIET = 2;
