/** The levels from which on a union lives in another house. */
const HOUSES = [1, 3, 6, 9];

/** The picture of the house in which a union of this level lives. */
export const houseOf = (level: number): string =>
  `ui/atlas/union/house${Math.max(HOUSES.filter((from) => from <= level).length, 1)}`;
