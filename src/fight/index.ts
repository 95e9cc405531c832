import { assetsMgr } from './AssetMgr';
import { fightProtoMgr } from './FightProtoMgr';
import { join } from './join';
import * as manager from './manager/start';
import * as messages from './messages/line';

/** The part of the battle that the game needs from the start. The rest is loaded with `battle`. */
join(assetsMgr, manager);
join(fightProtoMgr, messages);

export * from './enums';
export { assetsMgr, fightProtoMgr };
