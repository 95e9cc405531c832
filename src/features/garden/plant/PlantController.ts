import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS10500,
  CS10501,
  CS10502,
  CS10503,
  CS10508,
  CS10509,
  type Message,
  type SC10500,
  type SC10501,
  type SC10502,
  type SC10503,
  type SC10508,
  type SC10509,
  type SC10510,
  type SC10511,
} from '../../../proto/ProtoMessages';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { type Gain, PushEvent } from '../../gains/push/PushEvent';
import { SkinController } from '../battlefield/SkinController';
import { LineUpController } from '../lineUp/LineUpController';
import { PlantEvent } from './PlantEvent';
import type { PlantCard } from './PlantItem';
import { PlantModel } from './PlantModel';

/** Exchanges plants and decks with the server. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(10500, this.onRecv10500, this);
    protoLib.on(10501, this.onRecv10501, this);
    protoLib.on(10502, this.onRecv10502, this);
    protoLib.on(10503, this.onRecv10503, this);
    protoLib.on(10508, this.onRecv10508, this);
    protoLib.on(10509, this.onRecv10509, this);
    protoLib.on(10510, this.onRecv10510, this);
    protoLib.on(10511, this.onRecv10511, this);
    EventMgr.on(PushEvent.PUSH_PLANT, this.onRecvPlantPush, this);
    EventMgr.on(RoleEvent.READY, this.onReady, this);
  }

  private onReady(): void {
    this.send12901();
    this.send10504();
  }

  /** Requests the decks and plants. */
  send10500(): void {
    protoLib.ask(new CS10500());
  }

  plantUpgrade(bid: number): void {
    this.order(CS10501.of({ bid }));
  }

  /** Puts a plant into a slot of a deck, by default the current one. */
  plantBattle(group: number, index: number, deck?: number): void {
    this.send(CS10502.of({ group, index, id: deck || PlantModel.groupID }));
  }

  switchGroup(id: number): void {
    this.send(CS10503.of({ id }));
  }

  /** Replaces the whole current deck, slot 0 first. */
  send10508(gids: number[]): void {
    this.order(CS10508.of({ gids }));
  }

  /** Buys a plant's card. */
  send10509(bid: number): void {
    this.order(CS10509.of({ gid: bid }));
  }

  /** Lets the player choose a slot of the deck for the plant. */
  plantUse(card: PlantCard): void {
    uiManager.open(UIID.UIPlantMainReplace, card);
  }

  // Battlefields

  /** Requests the battlefields. */
  send10504(): void {
    SkinController.send10504();
  }

  /** Asks for confirmation before paying for a battlefield. */
  skinBuy(id: number): void {
    SkinController.skinBuy(id);
  }

  send10505(id: number): void {
    SkinController.send10505(id);
  }

  skinUse(id: number): void {
    SkinController.skinUse(id);
  }

  // Suggested line-ups

  /** Requests the best players' line-ups. */
  send12900(): void {
    LineUpController.send12900();
  }

  /** Asks whether the battle guide has news. */
  send12901(): void {
    LineUpController.send12901();
  }

  /** The player has looked at the battle guide. */
  send12902(): void {
    LineUpController.send12902();
  }

  private onRecv10500(message: SC10500): void {
    PlantModel.note(message);
    PlantModel.updatePlants(message);
  }

  private onRecv10501(message: SC10501): void {
    const { code, bid, new_bid, num, attr } = message;
    PlantModel.note(message);
    if (!this.tellResult(code)) return;
    uiManager.open(UIID.UIPlantUpgrade, { bid, new_bid });
    PlantModel.updatePlant(new_bid, num);
    PlantModel.updateAttr(attr);
  }

  private onRecv10502(message: SC10502): void {
    PlantModel.note(message);
    if (!this.tellResult(message.code)) return;
    PlantModel.updateGroup(message);
    EventMgr.emit(PlantEvent.Fast_Group, message.code);
  }

  private onRecv10503(message: SC10503): void {
    PlantModel.note(message);
    if (this.tellResult(message.code)) PlantModel.updateGroupID(message);
  }

  private onRecv10508(message: SC10508): void {
    PlantModel.note(message);
    if (!this.succeeded(message.code)) return;
    EventMgr.emit(MessageEvent.MESSAGE_TIP, gameUtil.getI18nString(langEnum.UI_FAST_GROUP_SUC));
    EventMgr.emit(PlantEvent.Fast_Group, message.code);
    PlantModel.fastGroup(message.gids);
  }

  private onRecv10509(message: SC10509): void {
    PlantModel.note(message);
    if (this.succeeded(message.code)) EventMgr.emit(PlantEvent.Direct_Purchase, message.code);
  }

  private onRecv10510(message: SC10510): void {
    PlantModel.note(message);
    PlantModel.updatePlant(message.bid, message.num);
  }

  private onRecv10511(message: SC10511): void {
    PlantModel.note(message);
    PlantModel.updateAttr(message.attr);
  }

  /** The gain has been shown. An owned plant keeps its level, whichever one the gain names. */
  private onRecvPlantPush({ bid, num }: Gain): void {
    PlantModel.updatePlant(PlantModel.getPlant(bid)?.bid ?? bid, num, false);
  }

  private send(message: Message): void {
    PlantModel.note(message);
    protoLib.send(message);
  }

  private order(message: Message): void {
    PlantModel.note(message);
    protoLib.order(message);
  }
}

export const PlantController = new Controller();
