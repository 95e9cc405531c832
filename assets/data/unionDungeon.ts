/*
 * Builds the dungeon's part of the union tables, which `union.ts` spreads into its own. One
 * function makes both reward tables, scaled by a share: first place gets 300 coins with share 1
 * and 150 with share 0.5. Base amounts should stay even, or halving gives fractions.
 */
import type { Data } from '../../src/dataEnum/tables';
import { MatchType } from '../../src/proto/codes';
import { AssetVOCodeType } from '../../src/proto/ProtoVO';

/** Points for a battle's damage, in millionths. */
const RATIO = 100_000;

/**
 * A table may be left out of `Data`, so its type can include undefined; this removes that for the
 * function's result.
 */
type Rewards = NonNullable<Data<'UnionEData'>['UnionDungRewardEData']>;

/** Union coins by place; the last row covers everybody further down. */
const rewards = (share: number): Rewards =>
  Object.fromEntries(
    (
      [
        [[1], 300],
        [[2, 3], 200],
        [[4, 10], 120],
        [[11, 100], 60],
      ] as [number[], number][]
    ).map(([rank_range, coins], i) => [
      i + 1,
      { rank_range, items: [[AssetVOCodeType.UNION_COIN, 0, coins * share]] },
    ]),
  );

/** The tables for the union's dungeon. */
export const dungeonTables: Data<'UnionEData'> = {
  UnionDungEData: {
    [MatchType.BATTLE_TYPE_CHAIN]: {
      name: 'union_dung_name1',
      desc: 'union_dung_des1',
      icon: '2106',
      ratio: RATIO,
    },
    [MatchType.BATTLE_TYPE_LIFE]: {
      name: 'union_dung_name2',
      desc: 'union_dung_des2',
      icon: '2107',
      ratio: RATIO,
    },
  },
  UnionDungRewardEData: rewards(1),
  UnionPersonRewardEData: rewards(0.5),
  UnionStaticEData: {
    dung_free_times: 2,
    dung_enter_times: 5,
    dung_enter_cost: [[AssetVOCodeType.DIAMOND, 20]],
  },
};
