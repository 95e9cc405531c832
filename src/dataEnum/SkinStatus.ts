/** State of a battlefield that the player owns. */
export const SkinStatus = { OWNED: 1, USED: 2 } as const;
