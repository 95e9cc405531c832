/** The operations of `fightProtoMgr` that come with the first battle. */
export * from './entering';
export * from './pushes';
export * from './units';
