import { PATH_END } from '../rules/walk';
import { BattleState } from './manager/BattleState';

/** Positions on a path are in ten-thousandths of its length; its cells are 50 px long. */
export const AssetMgr = { LINE_PER: PATH_END, MAP_GRID_SIZE: 50 } as const;

type Start = typeof import('./manager/start');
type Battle = typeof import('./manager');

/**
 * The battle manager: its state, plus the operations added by `join`. Those in `manager/index` only
 * exist once the battle code has been loaded, along with the first map.
 */
export interface AssetMgr extends BattleState, Start, Battle {}

export const assetsMgr = new BattleState() as AssetMgr;
