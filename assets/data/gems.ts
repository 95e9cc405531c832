import { GemCondition } from '../../src/dataEnum/GemCondition';
import type { Data, Row } from '../../src/dataEnum/tables';
import { series } from './curve';

type Gem = Row<'TalentGemEData', 'TalentGemTalentEData'>;

/** The item for fragments of any slot, and the fragments of a single slot. */
export const FRAGMENT = 7000;
const fragmentId = (slot: number) => FRAGMENT + slot;

/** Shown attributes: damage, critical damage, critical chance, with their values in the text. */
export const [DAMAGE, CRITICAL_DAMAGE, CRITICAL_CHANCE] = [1001, 1002, 1003] as const;

interface Slot {
  /** What each level adds, in millionths. */
  readonly gives: readonly [attribute: number, value: number];
  /**
   * The gem rises each time the other gems have gained this many levels. Without it, fragments
   * raise the gem.
   */
  readonly follows?: number;
}

const raised: Slot = { gives: [DAMAGE, 4000] };
const slots: readonly Slot[] = [
  ...Array<Slot>(6).fill(raised),
  { gives: [CRITICAL_DAMAGE, 20000], follows: 5 },
  { gives: [CRITICAL_CHANCE, 4000], follows: 8 },
  { gives: [DAMAGE, 4000], follows: 12 },
];
const RAISED_LEVELS = 10;
const FOLLOWING_LEVELS = 5;
const FRAGMENTS = 8;

/** Level 0 is the first, and identifies the slot in the tables of sources. */
const gemId = (slot: number, level = 0) => 40001 + 100 * slot + level;

function gem(slot: number, level: number, { gives: [attribute, value], follows }: Slot): Gem {
  const isLast = level === (follows ? FOLLOWING_LEVELS : RAISED_LEVELS);
  const price = follows ? [follows * (level + 1)] : [fragmentId(slot), FRAGMENTS * (level + 1)];
  return {
    group: gemId(slot),
    pos: slot,
    name: `gem_name${slot}`,
    con: follows ? GemCondition.TotalLevel : GemCondition.Fragments,
    cost: isLast ? [] : [price],
    // Before its first level, a gem shows the effect of that level.
    attr: [[attribute, value * Math.max(level, 1)]],
    ...(!isLast && { next_bid: gemId(slot, level + 1) }),
  };
}

export const TalentGemEData: Data<'TalentGemEData'> = {
  TalentGemGempathEData: {
    1: { desc: 'jump_desc1_7', jumpID: 7 },
    2: { desc: 'jump_desc1_4', jumpID: 4 },
  },
  TalentGemTalentEData: Object.fromEntries(
    slots.flatMap((slot, i) =>
      series(0, slot.follows ? FOLLOWING_LEVELS : RAISED_LEVELS, (level) => [
        gemId(i + 1, level),
        gem(i + 1, level, slot),
      ]),
    ),
  ),
};

export const gemGroups = slots.map((_, i) => gemId(i + 1));
