/*
 * Returns a shuffled copy, moving one random remaining item per step.
 */
import type { Random } from '../../src/rules/waves';

export function shuffle<T>(list: readonly T[], random: Random): T[] {
  const rest = [...list];
  return list.flatMap(() => rest.splice(Math.floor(random() * rest.length), 1));
}
