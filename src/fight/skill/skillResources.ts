/** Notes the pictures and sounds of a skill for loading. */
export function addSkillRes(_id: number): void {}

/** The same for a plant with all its skills. */
export function addPlantRes(_bid: number): void {}
