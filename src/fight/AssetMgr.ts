import { BattleState } from './manager/BattleState';

export * from './enums';

/** Positions on a path are ten-thousandths of its length, its cells 50 px long. */
export const AssetMgr = { LINE_PER: 10000, MAP_GRID_SIZE: 50 } as const;

type Start = typeof import('./manager/start');

/** The battle manager: its state, and the operations that `join` gives it. */
export interface AssetMgr extends BattleState, Start {}

export const assetsMgr = new BattleState() as AssetMgr;
