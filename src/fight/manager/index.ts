/** The operations of `assetsMgr` that are loaded with the first battle. */
export * from './calls';
export * from './effects';
export * from './entry';
export * from './frame';
export * from './hits';
export * from './monsters';
export * from './paths';
export * from './pools';
export * from './registry';
export * from './reports';
export * from './screenEffects';
export * from './skins';
export * from './specials';
export * from './targets';
