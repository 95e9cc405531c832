import type { Data } from '../../src/dataEnum/tables';
import { MatchType } from '../../src/proto/codes';

/** What concerns the union's dungeon. */
export const dungeonTables: Data<'UnionEData'> = {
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
