/*
 * Lists the rewards for inviting friends, in four steps at 1, 3, 5 and 10, and those for
 * collecting.
 */
import type { Data } from '../../src/dataEnum/tables';

/**
 * Each pair is an item number and a count: step 2 gives 30 of item 1 and one of item 22.
 */
export const WxEData: Data<'WxEData'> = {
  /** The rewards for friends who start the game from the player's card. */
  WxInviteEData: {
    1: {
      num: 1,
      items: [
        [1, 20],
        [2, 300],
      ],
    },
    2: {
      num: 3,
      items: [
        [1, 30],
        [22, 1],
      ],
    },
    3: {
      num: 5,
      items: [
        [1, 50],
        [21, 1],
      ],
    },
    4: {
      num: 10,
      items: [
        [1, 100],
        [1012, 1],
        [2, 3000],
      ],
    },
  },
  WxStaticEData: {
    collect_items: [
      [1, 20],
      [2, 500],
    ],
    collect_time: 3,
  },
};
