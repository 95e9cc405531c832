import { raise } from '../core/errors';

/** Something that arranges nodes: an alignment within a parent, or a layout of children. */
export interface Settler {
  /** Number of ancestors: alignments run from the top down, layouts from the bottom up. */
  depth(): number;
  settle(): void;
}

const ROUNDS = 3;
const alignments = new Set<Settler>();
/** Alignments that run in every pass. */
const constant = new Set<Settler>();
const layouts = new Set<Settler>();
let settling = false;

export function alignLater(alignment: Settler): void {
  alignments.add(alignment);
}

export function alignAlways(alignment: Settler, always: boolean): void {
  if (always) constant.add(alignment);
  else constant.delete(alignment);
}

export function layoutLater(layout: Settler): void {
  layouts.add(layout);
}

export function dropSettler(settler: Settler): void {
  alignments.delete(settler);
  layouts.delete(settler);
}

function run(dirty: Set<Settler>, direction: 1 | -1): void {
  const sorted = [...dirty].sort((a, b) => (a.depth() - b.depth()) * direction);
  for (const settler of sorted) {
    // Already settled or dropped by an earlier one.
    if (!dirty.delete(settler)) continue;
    try {
      settler.settle();
    } catch (error) {
      raise(error);
    }
  }
}

/**
 * Runs pending alignments and layouts until nothing moves; whatever still does after three rounds
 * waits for the next pass. After layouts have changed sizes, the alignments of this pass are
 * checked again.
 */
export function settle(): void {
  if (settling || alignments.size + layouts.size + constant.size === 0) return;
  settling = true;
  const aligned = new Set(constant);
  let again = true;
  for (let round = 0; round < ROUNDS; round++) {
    for (const alignment of alignments) aligned.add(alignment);
    if (again) for (const alignment of aligned) alignments.add(alignment);
    if (alignments.size + layouts.size === 0) break;
    run(alignments, 1);
    again = layouts.size > 0;
    run(layouts, -1);
  }
  settling = false;
}
