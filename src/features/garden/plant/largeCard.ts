/** How a plant's card stands in a cell of the page: larger, and above the bar. */
export const largeCard = { up: 24, scale: 1.2 } as const;
