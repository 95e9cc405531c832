/** How a player stands to a battlefield that he owns. */
export const SkinStatus = { OWNED: 1, USED: 2 } as const;
