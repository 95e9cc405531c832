/** Points earned by a friend's gift. */
export const HEARTS = 5;
