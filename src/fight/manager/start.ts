/** The operations of `assetsMgr` that are available from the start of the game. */
export * from './account';
export * from './lifecycle';
export * from './modes';
export * from './numbers';
export * from './resources';
export * from './sides';
