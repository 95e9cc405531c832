import { SkillEnum } from '../dataEnum/FightSkillEnum';

/**
 * The result of dropping one plant on another.
 * - `merge`: one plant on the target's cell, a level higher, of the next kind in the queue
 * - `grow`: the same, but of the target's kind
 * - `swap`: they trade cells
 * - `copy`: the dragged plant stays and becomes the target's kind
 * - `refused`: the client asks the server, which refuses
 * - `none`: the dragged plant goes back, and the server isn't asked
 */
export type Drop = 'merge' | 'grow' | 'swap' | 'copy' | 'refused' | 'none';

interface Plant {
  bid: number;
  lev: number;
}

/** The skills that allow a plant to do more than merge. */
export const dragSkills: readonly SkillEnum[] = [
  SkillEnum.SKILL_SWAP_POS,
  SkillEnum.SKILL_COPY_TARGET,
  SkillEnum.SKILL_INC_LEV,
  SkillEnum.SKILL_INC_LEV_COMPOSE,
  SkillEnum.SKILL_SWAP_POS_EXT,
];

/**
 * @param skill the dragged plant's drag skill, if any; the target's doesn't matter
 * @param highest the highest merge level
 */
export function dropOutcome(
  dragged: Plant,
  target: Plant,
  skill: SkillEnum | undefined,
  highest: number,
): Drop {
  const isLevel = dragged.lev === target.lev;
  const grows = skill === SkillEnum.SKILL_INC_LEV;
  const fitsAll = grows || skill === SkillEnum.SKILL_INC_LEV_COMPOSE;
  const swaps = skill === SkillEnum.SKILL_SWAP_POS;
  const copies = skill === SkillEnum.SKILL_COPY_TARGET;
  const swapsAll = skill === SkillEnum.SKILL_SWAP_POS_EXT;

  const fits = isLevel && (fitsAll || dragged.bid === target.bid);
  if (fits && (dragged.lev < highest || swaps || copies || swapsAll))
    return grows ? 'grow' : 'merge';
  if (swapsAll) return 'swap';
  if (dragged.bid === target.bid || !(swaps || copies)) return 'none';
  if (!isLevel) return dragged.lev < highest ? 'refused' : 'none';
  return swaps ? 'swap' : 'copy';
}

/** The level after a merge. */
export const mergedLevel = (level: number, highest: number): number => Math.min(level + 1, highest);
