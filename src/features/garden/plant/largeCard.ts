/** The position and scale of a plant's card in a cell of the page: larger, and above the bar. */
export const largeCard = { up: 24, scale: 1.2 } as const;
