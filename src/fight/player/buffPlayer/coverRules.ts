import { BuffCoverType } from '../../../dataEnum/FightSkillEnum';
import type { BuffRow } from '../../types';

/** How a new buff meets one that the unit has, and what becomes of the old one. */
export interface Cover {
  answer: BuffCoverType;
  /** The stacks of the old buff, when it starts anew. */
  restart?: number;
  /** The old buff turns into the new one. */
  replace?: boolean;
}

export function cover(
  _old: BuffRow,
  _count: number,
  _added: BuffRow,
  _addedCount: number,
  _sameActor: boolean,
): Cover {
  return { answer: BuffCoverType.NOT_SAME };
}
