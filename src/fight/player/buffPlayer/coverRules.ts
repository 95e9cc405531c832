import { BuffCoverType } from '../../../dataEnum/FightSkillEnum';
import type { BuffRow } from '../../types';

/** How a new buff interacts with an existing one, and what happens to the old one. */
interface Cover {
  answer: BuffCoverType;
  /** If the old buff restarts: its new number of stacks. */
  restart?: number;
  /** Whether the old buff turns into the new one. */
  replace?: boolean;
}

const { NOT_SAME, SAME_ID_RECOVER, SAME_ID_ADD, SAME_GROUP_RECOVER, ACTOR_INDEPENDENCE } =
  BuffCoverType;

type Rule = Pick<BuffRow, 'bid' | 'cover_type' | 'group' | 'upper_limit'>;

export function cover(
  old: Rule,
  count: number,
  added: Rule,
  addedCount: number,
  sameActor: boolean,
): Cover {
  const answer: BuffCoverType = old.cover_type || SAME_ID_RECOVER;
  if (added.bid !== old.bid) {
    if (answer !== SAME_GROUP_RECOVER || added.group !== old.group) return { answer: NOT_SAME };
    // Within a group, the higher id is the stronger buff.
    return added.bid > old.bid ? { answer, restart: addedCount, replace: true } : { answer };
  }
  if (answer === SAME_ID_RECOVER || answer === SAME_GROUP_RECOVER) {
    return { answer, restart: addedCount };
  }
  if (answer === SAME_ID_ADD) {
    return { answer, restart: stack(count, addedCount, old.upper_limit || 1) };
  }
  if (answer === ACTOR_INDEPENDENCE && !sameActor) return { answer: NOT_SAME };
  return { answer };
}

/** A negative limit means no limit. */
function stack(count: number, added: number, limit: number): number {
  if (limit < 0) return count + added;
  return count < limit ? Math.min(count + added, limit) : count;
}
