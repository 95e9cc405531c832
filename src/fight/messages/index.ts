/** The operations of `fightProtoMgr` that are loaded with the first battle. */
export * from './entering';
export * from './pushes';
export * from './units';
