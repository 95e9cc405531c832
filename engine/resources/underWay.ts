/** Pending loads of anything visible. While there are any, the screen may be incomplete. */
export const underWay = new Set<unknown>();
