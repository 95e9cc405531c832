/** Of the names of evolution chests and packs, by `FossilType`. */
const colours = ['#3cd93f', '#00eaff', '#eb64ff', '#ffd564'] as const;

export const fossilColour = (type: number): string => colours[type - 1] ?? '#ffffff';
