import type { Data } from '../../src/dataEnum/tables';
import { MatchType } from '../../src/proto/codes';

/** Adventures of the tutorial lie behind this number among the dungeons. */
export const TUTORIAL_LEVELS = 9900;

/** Tutorial battles with the cells on which plants are placed first. The others have no order. */
const tutorials: Record<number, number[]> = {
  [MatchType.BATTLE_TYPE_TUTORIAL_A1]: [7, 9, 8, 3, 13],
  [MatchType.BATTLE_TYPE_TUTORIAL_A2]: [7, 8, 9],
  [MatchType.BATTLE_TYPE_TUTORIAL_A3]: [],
  [MatchType.BATTLE_TYPE_TUTORIAL_C1]: [7, 8, 9],
  [TUTORIAL_LEVELS + 1]: [7, 8, 9],
};

export const DungEData: Data<'DungEData'> = {
  DungEData: Object.fromEntries(Object.keys(tutorials).map((id) => [id, { bid: Number(id) }])),
  DungTutorialEData: Object.fromEntries(
    Object.entries(tutorials).map(([id, grids]) => [id, { grids }]),
  ),
};

export const UnionEData: Data<'UnionEData'> = {
  UnionDungEData: {
    [MatchType.BATTLE_TYPE_CHAIN]: {
      name: 'union_dung_name1',
      desc: 'union_dung_des1',
      icon: '2106',
      ratio: 100000,
    },
    [MatchType.BATTLE_TYPE_LIFE]: {
      name: 'union_dung_name2',
      desc: 'union_dung_des2',
      icon: '2107',
      ratio: 100000,
    },
  },
};
