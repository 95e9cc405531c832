/** The panels of the plant page. */
export const PlantPanel = { Plant: 1, Comb: 2, Skin: 3, Gem: 4 } as const;
export type PlantPanel = (typeof PlantPanel)[keyof typeof PlantPanel];

/** What is above the library on the first panel. */
export const PlantPart = { Deck: 0, Chests: 1 } as const;
export type PlantPart = (typeof PlantPart)[keyof typeof PlantPart];

/** The purpose of a suggested line-up. */
export const EPlantPosType = { Introduction: 1, Score: 2, Power: 3, Ohter: 4 } as const;
export type EPlantPosType = (typeof EPlantPosType)[keyof typeof EPlantPosType];
