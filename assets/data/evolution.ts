/*
 * Rows for four chests that cost evolution keys, with the ways to get more and the texts of the
 * conditions. Each condition kind is both the first number of an unlock pair and a row key in the
 * two text tables.
 */
import { EVOLUTION_KEY, FossilCondition } from '../../src/dataEnum/FossilEnum';
import type { Data } from '../../src/dataEnum/tables';

const { TROPHIES, EVOLVED } = FossilCondition;

/**
 * Any number of conditions may follow the key count: 2082 costs 8 keys and lists two.
 */
const chest = (chest_id: number, keys: number, ...unlock_cond: [FossilCondition, number][]) => ({
  chest_id,
  cost_key: [[EVOLUTION_KEY, keys]] as [number, number][],
  unlock_cond,
});

export const ChestEData: Data<'ChestEData'> = {
  ChestEData: {
    2081: chest(2081, 5, [TROPHIES, 700]),
    2082: chest(2082, 8, [TROPHIES, 1200], [EVOLVED, 2]),
    2083: chest(2083, 12, [TROPHIES, 1700], [EVOLVED, 6]),
    2084: chest(2084, 18, [TROPHIES, 2200], [EVOLVED, 12]),
  },
  ChestGainWayEData: {
    1: { icon: 'tasks', decs: 'jump_desc1_4', uiId: 4 },
    2: { icon: 'shop', decs: 'jump_desc1_1', uiId: 1 },
  },
  ChestTaskDescEData: {
    [TROPHIES]: { cond_desc: 'chest_task1' },
    [EVOLVED]: { cond_desc: 'chest_task3' },
  },
};

/** The names of conditions in texts. */
export const TriggerEData: Data<'TriggerEData'> = {
  TriggerName: { [TROPHIES]: 'trophies', [EVOLVED]: 'evolved' },
};
