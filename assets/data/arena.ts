/*
 * Rows for three activities, of which only the arena has pages with pictures and texts, and the
 * fixed rules of an arena run. The exported limits and plant level feed the rule table too, so
 * importers and the table share the same numbers.
 */
import { ActivityType } from '../../src/dataEnum/ActivityEDataEnum';
import type { Data } from '../../src/dataEnum/tables';

/** The level of all plants in the arena. */
export const ARENA_LEVEL = 6;
/** How many losses or wins end a run. */
export const LOSSES = 3;
export const WINS = 9;

/**
 * Page 2 gets the keys `arena_title2` and `arena_desc2`; `act_pic` lists as many pictures.
 */
const pages = [1, 2, 3];

export const ActivityEData: Data<'ActivityEData'> = {
  ActivityDataEData: {
    [ActivityType.ARENA]: {
      name: ['arena_name'],
      act_pic: ['pick', 'fight', 'prize'],
      title: pages.map((page) => `arena_title${page}`),
      desc: pages.map((page) => `arena_desc${page}`),
      icon: 'arena',
    },
    [ActivityType.RISK]: {
      name: ['risk_name'],
      act_pic: [],
      title: [],
      desc: [],
      icon: 'mountain',
    },
    [ActivityType.UNION_DUNG]: {
      name: ['union_dung_name'],
      act_pic: [],
      title: [],
      desc: [],
      icon: 'cave',
    },
  },
};

/**
 * In `end_condition`, 1 marks the losses and 2 the wins.
 */
export const ArenaEData: Data<'ArenaEData'> = {
  ArenaStaticEData: {
    plant_lev: [[1, ARENA_LEVEL]],
    end_condition: [
      [1, LOSSES],
      [2, WINS],
    ],
  },
};
