/** What a friend's gift brings. */
export const HEARTS = 5;
