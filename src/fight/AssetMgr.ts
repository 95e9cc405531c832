import { PATH_END } from '../rules/walk';
import { BattleState } from './manager/BattleState';

/** Positions on a path are ten-thousandths of its length, its cells 50 px long. */
export const AssetMgr = { LINE_PER: PATH_END, MAP_GRID_SIZE: 50 } as const;

type Start = typeof import('./manager/start');
type Battle = typeof import('./manager');

/**
 * The battle manager: its state, and the operations that `join` gives it. Those of `manager/index` are
 * there once the battle's code has come, with the first map.
 */
export interface AssetMgr extends BattleState, Start, Battle {}

export const assetsMgr = new BattleState() as AssetMgr;
