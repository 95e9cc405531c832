import { PlantEData } from '../../assets/data/PlantEData';
import { type Drop, dropOutcome } from '../../src/rules/drop';
import type { Card } from './cards';

export interface Plant {
  readonly tid: number;
  cell: number;
  readonly card: Card;
  readonly lev: number;
}

/** The highest merge level. */
export const TOP_LEVEL = PlantEData.PlantStaticEData?.compose_max_lv ?? 1;

/** The result of dragging one plant onto another. */
export function outcomeOf(dragged: Plant, target: Plant): Drop {
  const kind = ({ card: { bid }, lev }: Plant) => ({ bid, lev });
  return dropOutcome(kind(dragged), kind(target), dragged.card.dragSkill, TOP_LEVEL);
}

export interface Pair {
  readonly dragged: Plant;
  readonly target: Plant;
  /** Both plants stay and become equal; otherwise they merge into one. */
  readonly isCopy: boolean;
}

/** All drags that do more than swap places. */
export const pairsOf = (plants: readonly Plant[]): Pair[] =>
  plants.flatMap((dragged) =>
    plants.flatMap((target) => {
      const outcome = dragged === target ? 'none' : outcomeOf(dragged, target);
      if (!['merge', 'grow', 'copy'].includes(outcome)) return [];
      return { dragged, target, isCopy: outcome === 'copy' };
    }),
  );
