/** How many plants a side has room for on a battlefield without a layout of its own. */
export const GRID_CELLS = 15;
