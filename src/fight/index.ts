import { assetsMgr } from './AssetMgr';
import { fightProtoMgr } from './FightProtoMgr';
import { join } from './join';
import * as manager from './manager/start';
import * as messages from './messages/line';

join(assetsMgr, manager);
join(fightProtoMgr, messages);

export * from './enums';
export { assetsMgr, fightProtoMgr };
