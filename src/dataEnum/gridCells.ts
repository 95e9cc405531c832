/** Number of plants that fit on one side of a battlefield without a layout of its own. */
export const GRID_CELLS = 15;
