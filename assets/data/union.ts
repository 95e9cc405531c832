/*
 * Puts together the tables of the union: buildings, levels, weekly steps and fixed limits, joined
 * with those of its dungeon.
 */
import type { Data } from '../../src/dataEnum/tables';
import { AssetVOCodeType } from '../../src/proto/codes';
import { numbered } from './curve';
import { DAMAGE } from './gems';
import { dungeonTables } from './unionDungeon';

const { DIAMOND, GOLD, SLIVER_KEY, UNION_COIN, HAMMER } = AssetVOCodeType;

/**
 * Level 9 has 500 * 9 = 4500 exp; this level has 0, as none follows it.
 */
const LAST_LEVEL = 10;

/** The whole union works on the steps of a weekly goal, and each member gets their rewards. */
const steps = (type: number, targets: readonly [number, number, number]) =>
  [
    [UNION_COIN, 60],
    [SLIVER_KEY, 1],
    [GOLD, 300],
  ].map(([item = 0, num = 0], i) => {
    // Three ids per type: type 1 gets 1 to 3, type 2 gets 4 to 6. A fourth reward would make ids
    // collide, and the later row would replace the earlier.
    const id = 3 * (type - 1) + i + 1;
    const target: [number, number][] = [[type, targets[i] ?? 0]];
    return [id, { id, type, target, gain: [[item, num]] as [number, number][] }] as const;
  });

/**
 * The key `UnionStaticEData` below replaces the one from this first spread, so the dungeon's
 * values are spread again inside it; otherwise its entry limits and cost would be lost.
 */
export const UnionEData: Data<'UnionEData'> = {
  ...dungeonTables,

  /** Without a cost, building takes a video. */
  UnionBuildEData: {
    1: {
      ...{ cost: [], times: 1, gain: [[UNION_COIN, 15]], exp: 10 },
      ...{ name: 'union_build_name1', desc: 'union_build_desc1' },
    },
    2: {
      ...{ cost: [[GOLD, 300]], times: 1, gain: [[UNION_COIN, 25]], exp: 20 },
      ...{ name: 'union_build_name2', desc: 'union_build_desc2' },
    },
    3: {
      ...{ cost: [[HAMMER, 1]], times: 3, gain: [[UNION_COIN, 40]], exp: 60 },
      ...{ name: 'union_build_name3', desc: 'union_build_desc3' },
    },
  },

  UnionLevEData: numbered(1, LAST_LEVEL, (level) => ({
    exp: level < LAST_LEVEL ? 500 * level : 0,
    attr: [[DAMAGE, 10_000 * level]],
  })),

  UnionTargetEData: Object.fromEntries([...steps(1, [20, 60, 120]), ...steps(2, [250, 750, 1500])]),

  UnionStaticEData: {
    name_length: 12,
    desc_length: 40,
    create_req_asset: [[DIAMOND, 300]],
    vp_limit: 5,
    req_lv: [1, 30],
    ...dungeonTables.UnionStaticEData,
  },
};
