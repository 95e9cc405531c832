/** What a game plays with. Each game imports it anew, and with it the whole client. */
export {
  Button,
  EditBox,
  EngineEvent,
  engineEvents,
  Label,
  RichText,
  resources,
  scene,
  underWay,
} from '../../engine';
export { drag, tapNode } from '../../engine/testing';
export { Config } from '../../src/Config';
export { EventMgr } from '../../src/core/EventMgr';
export { assetsMgr, fightProtoMgr } from '../../src/fight';
export { gameConsole } from '../../src/gameConsole';
export { AdModel } from '../../src/mod/ad/AdModel';
export { EmailController } from '../../src/mod/email/EmailController';
export { EmailModel } from '../../src/mod/email/EmailModel';
export { FightBoxModel } from '../../src/mod/fightBox/FightBoxModel';
export { FossilModel } from '../../src/mod/fossil/FossilModel';
export { GuideManager } from '../../src/mod/guide/GuideManager';
export { HeadAdornController } from '../../src/mod/headAdorn/HeadAdornController';
export { HeadAdornModel } from '../../src/mod/headAdorn/HeadAdornModel';
export { LoginWelfareCtrl } from '../../src/mod/loginWelfare/LoginWelfareCtrl';
export { LoginWelfareModel } from '../../src/mod/loginWelfare/LoginWelfareModel';
export { PlantController } from '../../src/mod/plant/PlantController';
export { PlantModel } from '../../src/mod/plant/PlantModel';
export { PlantUseView } from '../../src/mod/plant/PlantUseView';
export { RiskController } from '../../src/mod/risk/RiskController';
export { RoleModel } from '../../src/mod/role/RoleModel';
export { protoLib } from '../../src/proto/ProtoLib';
export { protoRegister, SC12012 } from '../../src/proto/ProtoMessages';
export { ChannelSDKClr } from '../../src/sdk/ChannelSDKClr';
export { ADEvent } from '../../src/sdk/SDKEvent';
export { makeCell } from '../../src/ui/makeCell';
export { NotifyView } from '../../src/ui/NotifyView';
export { UIID } from '../../src/ui/UIID';
export { uiManager } from '../../src/ui/uiManager';
export { animationPool } from '../../src/util/AnimationPool';
export { pool } from '../../src/util/Pool';
export { PoolType } from '../../src/util/PoolType';
export { prefabPool } from '../../src/util/PrefabPool';
export { QuadTree } from '../../src/util/QuadTree';
export { ServerTime } from '../../src/util/ServerTime';
export { startClient } from './startClient';
export { startServer } from './startServer';
