/** The operations of `assetsMgr` that come with the game's start. */
export * from './account';
export * from './lifecycle';
export * from './modes';
export * from './numbers';
export * from './resources';
export * from './sides';
