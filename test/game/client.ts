/** The modules that a game plays with, imported afresh each time with the whole client. */
export {
  Button,
  EditBox,
  EngineEvent,
  engineEvents,
  fitScreen,
  Label,
  openData,
  RichText,
  resources,
  scene,
  screen,
  Texture,
  touchDispatcher,
  underWay,
} from '../../engine';
export { drag, finger, spotOf, tapNode } from '../../engine/testing';
export { Config } from '../../src/Config';
export { EventMgr } from '../../src/core/EventMgr';
export { MessageEvent } from '../../src/core/MessageEvent';
export { gameConsole } from '../../src/development/gameConsole';
export { HeadAdornController } from '../../src/features/account/headAdorn/HeadAdornController';
export { HeadAdornModel } from '../../src/features/account/headAdorn/HeadAdornModel';
export { RoleController } from '../../src/features/account/role/RoleController';
export { RoleModel } from '../../src/features/account/role/RoleModel';
export { FightBoxModel } from '../../src/features/battle/fightBox/FightBoxModel';
export { ActivityController } from '../../src/features/events/activity/ActivityController';
export { ActivityModel } from '../../src/features/events/activity/ActivityModel';
export { AdventureController } from '../../src/features/events/adventure/AdventureController';
export { AdventureModel } from '../../src/features/events/adventure/AdventureModel';
export { BossBoxController } from '../../src/features/events/bossBox/BossBoxController';
export { BossBoxModel } from '../../src/features/events/bossBox/BossBoxModel';
export { DailyWelfareController } from '../../src/features/events/dailyWelfare/DailyWelfareController';
export { DailyWelfareModel } from '../../src/features/events/dailyWelfare/DailyWelfareModel';
export { DialController } from '../../src/features/events/dial/DialController';
export { DialModel } from '../../src/features/events/dial/DialModel';
export { GrowthFundClr } from '../../src/features/events/growthFund/GrowthFundClr';
export { GrowthFundModel } from '../../src/features/events/growthFund/GrowthFundModel';
export { IntegralController } from '../../src/features/events/integral/IntegralController';
export { IntegralModel } from '../../src/features/events/integral/IntegralModel';
export { LoginWelfareCtrl } from '../../src/features/events/loginWelfare/LoginWelfareCtrl';
export { LoginWelfareModel } from '../../src/features/events/loginWelfare/LoginWelfareModel';
export { RiskController } from '../../src/features/events/risk/RiskController';
export { RiskModel } from '../../src/features/events/risk/RiskModel';
export { TaskController } from '../../src/features/events/task/TaskController';
export { TaskModel } from '../../src/features/events/task/TaskModel';
export { UnionDungeonModel } from '../../src/features/events/unionDungeon/UnionDungeonModel';
export { AdController } from '../../src/features/gains/ad/AdController';
export { AdModel } from '../../src/features/gains/ad/AdModel';
export { SkinController } from '../../src/features/garden/battlefield/SkinController';
export { FossilModel } from '../../src/features/garden/fossil/FossilModel';
export { PlantController } from '../../src/features/garden/plant/PlantController';
export { PlantModel } from '../../src/features/garden/plant/PlantModel';
export { PlantUseView } from '../../src/features/garden/plant/PlantUseView';
export { EmailController } from '../../src/features/main/email/EmailController';
export { EmailModel } from '../../src/features/main/email/EmailModel';
export { NoticeController } from '../../src/features/main/notice/NoticeController';
export { ChatController } from '../../src/features/people/chat/ChatController';
export { ChatModel } from '../../src/features/people/chat/ChatModel';
export { RoomController } from '../../src/features/people/chat/RoomController';
export { openChat, talkTo } from '../../src/features/people/chat/talkTo';
export { FriendController } from '../../src/features/people/friend/FriendController';
export { FriendModel } from '../../src/features/people/friend/FriendModel';
export { RankController } from '../../src/features/people/rank/RankController';
export { RankModel } from '../../src/features/people/rank/RankModel';
export { UnionController } from '../../src/features/people/union/UnionController';
export { UnionModel } from '../../src/features/people/union/UnionModel';
export { GuideManager } from '../../src/features/start/guide/GuideManager';
export { assetsMgr, fightProtoMgr } from '../../src/fight';
export { PlatformEvent, PlatformScope } from '../../src/platform/PlatformEnum';
export { platformMgr } from '../../src/platform/PlatformMgr';
export { ChannelSDKClr } from '../../src/platform/sdk/ChannelSDKClr';
export { ADEvent } from '../../src/platform/sdk/SDKEvent';
export { protoLib } from '../../src/proto/ProtoLib';
export { protoRegister, SC12012 } from '../../src/proto/ProtoMessages';
export { battleKinds } from '../../src/rules/battleKinds';
export { makeCell } from '../../src/ui/makeCell';
export { NotifyView } from '../../src/ui/NotifyView';
export { UIID } from '../../src/ui/UIID';
export { uiManager } from '../../src/ui/uiManager';
export { animationPool } from '../../src/util/AnimationPool';
export { EDataUtil } from '../../src/util/EDataUtil';
export { pool } from '../../src/util/Pool';
export { PoolType } from '../../src/util/PoolType';
export { prefabPool } from '../../src/util/PrefabPool';
export { QuadTree } from '../../src/util/QuadTree';
export { ServerTime } from '../../src/util/ServerTime';
export { startClient } from './startClient';
export { startServer } from './startServer';
