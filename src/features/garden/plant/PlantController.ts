import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { SkinStatus } from '../../../dataEnum/SkinStatus';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS10500,
  CS10501,
  CS10502,
  CS10503,
  CS10504,
  CS10505,
  CS10506,
  CS10508,
  CS10509,
  CS12900,
  CS12901,
  CS12902,
  type Message,
  type SC10500,
  type SC10501,
  type SC10502,
  type SC10503,
  type SC10504,
  type SC10505,
  type SC10506,
  type SC10507,
  type SC10508,
  type SC10509,
  type SC10510,
  type SC10511,
  type SC12900,
  type SC12901,
  type SC12902,
} from '../../../proto/ProtoMessages';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { MessageEvent } from '../../../ui/MessageEvent';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { type Gain, PushEvent } from '../../gains/push/PushEvent';
import { PlantEvent } from './PlantEvent';
import type { PlantCard } from './PlantItem';
import { PlantModel } from './PlantModel';

/** The plants, decks and battlefield skins on the server's side. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(10500, this.onRecv10500, this);
    protoLib.on(10501, this.onRecv10501, this);
    protoLib.on(10502, this.onRecv10502, this);
    protoLib.on(10503, this.onRecv10503, this);
    protoLib.on(10504, this.onRecv10504, this);
    protoLib.on(10505, this.onRecvSkinResult, this);
    protoLib.on(10506, this.onRecvSkinResult, this);
    protoLib.on(10507, this.onRecv10507, this);
    protoLib.on(10508, this.onRecv10508, this);
    protoLib.on(10509, this.onRecv10509, this);
    protoLib.on(10510, this.onRecv10510, this);
    protoLib.on(10511, this.onRecv10511, this);
    protoLib.on(12900, this.onRecv12900, this);
    protoLib.on(12901, this.onRecv12901, this);
    protoLib.on(12902, this.onRecv12902, this);
    EventMgr.on(PushEvent.PUSH_PLANT, this.onRecvPlantPush, this);
    EventMgr.on(PushEvent.PUSH_SKIN, this.onRecvSkinPush, this);
    EventMgr.on(RoleEvent.READY, this.onReady, this);
  }

  /** Asks for the decks and plants. */
  send10500(): void {
    protoLib.ask(new CS10500());
  }

  plantUpgrade(bid: number): void {
    this.order(CS10501.of({ bid }));
  }

  /** Puts a plant into a slot of a deck, the current one if none is named. */
  plantBattle(group: number, index: number, deck?: number): void {
    this.send(CS10502.of({ group, index, id: deck || PlantModel.groupID }));
  }

  switchGroup(id: number): void {
    this.send(CS10503.of({ id }));
  }

  /** Asks for the battlefield skins. */
  send10504(): void {
    protoLib.ask(new CS10504());
  }

  /** Asks whether to pay for a skin; one that isn't for sale tells how it is got. */
  skinBuy(id: number): void {
    const skin = EDataUtil.getPlantSkinEData(id);
    if (!skin) return;
    const [type, amount] = skin.val;
    if (type && type !== AssetVOCodeType.SCORE) {
      uiManager.open(UIID.UICostTip, {
        desc: gameUtil.getI18nString(langEnum.UI_PLANT_SKIN_BUY_DESC),
        costType: type,
        costNum: Number(amount),
        callback: () => this.send10505(id),
      });
      return;
    }
    const text = type
      ? gameUtil.getI18nString(langEnum.UI_SKIN_UNLOCK_DESC4, amount)
      : gameUtil.getI18nConfigString(String(amount));
    EventMgr.emit(MessageEvent.MESSAGE_TIP, text ?? '');
  }

  send10505(id: number): void {
    this.order(CS10505.of({ id }));
  }

  skinUse(id: number): void {
    this.order(CS10506.of({ id }));
  }

  /** Fills the current deck at once, slot 0 first. */
  send10508(gids: number[]): void {
    this.order(CS10508.of({ gids }));
  }

  /** Buys a plant's card. */
  send10509(bid: number): void {
    this.order(CS10509.of({ gid: bid }));
  }

  /** The player chooses the slot in which the plant goes into battle. */
  plantUse(card: PlantCard): void {
    uiManager.open(UIID.UIPlantMainReplace, card);
  }

  /** Asks for the best players' line-ups. */
  send12900(): void {
    protoLib.ask(new CS12900());
  }

  /** Asks whether the battle guide has news. */
  send12901(): void {
    protoLib.ask(new CS12901());
  }

  /** The battle guide was looked at. */
  send12902(): void {
    this.send(new CS12902());
  }

  private onReady(): void {
    this.send12901();
    this.send10504();
  }

  private onRecv10500(message: SC10500): void {
    PlantModel.note(message);
    PlantModel.updatePlants(message);
  }

  private onRecv10501(message: SC10501): void {
    const { code, bid, new_bid, num, attr } = message;
    PlantModel.note(message);
    if (!this.succeeded(code)) return;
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
    if (this.succeeded(message.code)) PlantModel.updateGroupID(message);
  }

  private onRecv10504(message: SC10504): void {
    PlantModel.note(message);
    PlantModel.initSkin(message);
  }

  /** What has changed comes as a push. */
  private onRecvSkinResult(message: SC10505 | SC10506): void {
    PlantModel.note(message);
    this.tellResult(message.code);
  }

  private onRecv10507(message: SC10507): void {
    PlantModel.note(message);
    PlantModel.updateSkins(message.skin);
  }

  private onRecv10508(message: SC10508): void {
    PlantModel.note(message);
    if (!this.succeeded(message.code)) return;
    EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_FAST_GROUP_SUC);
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

  private onRecv12900(message: SC12900): void {
    PlantModel.note(message);
    PlantModel.rankCombinationData(message.info);
  }

  private onRecv12901(message: SC12901): void {
    this.onRecv12902(message);
    if (message.red) EventMgr.emit(PlantEvent.Group_Red);
  }

  private onRecv12902(message: SC12901 | SC12902): void {
    PlantModel.note(message);
    PlantModel.combGuidRed = message.red;
    EventMgr.emit(PlantEvent.combGuidRed);
  }

  /** The gain was shown. An owned plant keeps its level, whichever level the gain names. */
  private onRecvPlantPush({ bid, num }: Gain): void {
    PlantModel.updatePlant(PlantModel.getPlant(bid)?.bid ?? bid, num, false);
  }

  private onRecvSkinPush({ bid }: Gain): void {
    PlantModel.updateSkin(bid, SkinStatus.OWNED, false);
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
