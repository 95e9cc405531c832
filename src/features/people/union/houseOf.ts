/** The levels at which a union gets a new house. */
const HOUSES = [1, 3, 6, 9];

/** The picture of the house for this union level. */
export const houseOf = (level: number): string =>
  `ui/atlas/union/house${Math.max(HOUSES.filter((from) => from <= level).length, 1)}`;
