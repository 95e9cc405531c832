import { assetsMgr } from './AssetMgr';
import { fightProtoMgr } from './FightProtoMgr';
import { join } from './join';
import * as manager from './manager/start';
import * as messages from './messages/line';

/** What the game needs of the battle from its start on. The rest comes with `battle`. */
join(assetsMgr, manager);
join(fightProtoMgr, messages);

export * from './enums';
export { assetsMgr, fightProtoMgr };
