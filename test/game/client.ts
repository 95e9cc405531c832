/** What a game plays with. Each game imports it anew, and with it the whole client. */
export { EditBox, Label, RichText, resources, scene } from '../../engine';
export { drag, tapNode } from '../../engine/testing';
export { Config } from '../../src/Config';
export { assetsMgr } from '../../src/fight/AssetMgr';
export { gameConsole } from '../../src/gameConsole';
export { FightBoxModel } from '../../src/mod/fightBox/FightBoxModel';
export { HeadAdornController } from '../../src/mod/headAdorn/HeadAdornController';
export { HeadAdornModel } from '../../src/mod/headAdorn/HeadAdornModel';
export { PlantController } from '../../src/mod/plant/PlantController';
export { PlantModel } from '../../src/mod/plant/PlantModel';
export { RoleModel } from '../../src/mod/role/RoleModel';
export { SC12012 } from '../../src/proto/ProtoMessages';
export { ChannelSDKClr } from '../../src/sdk/ChannelSDKClr';
export { NotifyView } from '../../src/ui/NotifyView';
export { UIID } from '../../src/ui/UIID';
export { uiManager } from '../../src/ui/uiManager';
export { startClient } from './startClient';
export { startServer } from './startServer';
