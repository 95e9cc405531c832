/*
 * Carries the messages about evolving plants, stones, keys and chests between the server and the
 * models. Once initListener has connected the handlers, a reply is noted and then stored in
 * FossilModel, passed to PlantModel, or merely checked for its result code. The chests are
 * requested as soon as the role is ready. Item pushes for keys and stones bypass the replies:
 * their counts go straight into the model's maps, followed by the matching change event.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { ItemType } from '../../../dataEnum/ItemType';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS15900,
  CS15901,
  CS15902,
  CS15903,
  CS15904,
  type SC15900,
  type SC15901,
  type SC15902,
  type SC15903,
  type SC15904,
} from '../../../proto/ProtoMessages';
import { RoleEvent } from '../../account/role/RoleEvent';
import { PushController } from '../../gains/push/PushController';
import { type Gain, PushEvent } from '../../gains/push/PushEvent';
import { PlantModel } from '../plant/PlantModel';
import { FossilEvent } from './FossilEvent';
import { FossilModel } from './FossilModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(15900, this.onRecv15900, this);
    protoLib.on(15901, this.onRecv15901, this);
    protoLib.on(15902, this.onRecv15902, this);
    protoLib.on(15903, this.onRecv15903, this);
    protoLib.on(15904, this.onRecv15904, this);
    EventMgr.on(RoleEvent.READY, this.onReady, this);
    EventMgr.on(PushEvent.PUSH_ITEM_(ItemType.FossilKey), this.onRecvPush, this);
    EventMgr.on(PushEvent.PUSH_ITEM_(ItemType.Fossil), this.onFossilRecvPush, this);
    // Gives PushController a way to look up the held count, which is 0 for a key not yet stored.
    // The arrow function keeps the call bound to FossilModel.
    PushController.setHeld(ItemType.FossilKey, (key) => FossilModel.getFossilBoxKeyByBoxType(key));
    PushController.setHeld(ItemType.Fossil, (stone) => FossilModel.getFossilByBid(stone));
  }

  onReady(): void {
    this.send15902();
  }

  /** Evolves a plant. */
  send15900(plant: number): void {
    protoLib.order(CS15900.of({ bid: plant }));
  }

  /** The server also sends stones and keys unasked. */
  send15901(): void {
    protoLib.ask(new CS15901());
  }

  /** Requests the chests. */
  send15902(): void {
    protoLib.ask(new CS15902());
  }

  send15903(): void {
    // Requests the keys; the reply ends up in updateFossilBoxKey.
    protoLib.ask(new CS15903());
  }

  /** Opens a chest. */
  send15904(chest: number): void {
    protoLib.order(CS15904.of({ evo_chest_id: chest }));
  }

  private onRecv15900(message: SC15900): void {
    FossilModel.note(message);
    // The plant is updated only if the code reports success, so a refused evolution changes
    // nothing here.
    if (this.succeeded(message.code)) PlantModel.updatePlantUp(message.bid);
  }

  private onRecv15901(message: SC15901): void {
    FossilModel.note(message);
    FossilModel.updateFossilArr(message);
  }

  private onRecv15902(message: SC15902): void {
    FossilModel.note(message);
    FossilModel.updateFossilStatus(message);
  }

  private onRecv15903(message: SC15903): void {
    FossilModel.note(message);
    FossilModel.updateFossilBoxKey(message);
  }

  /** The chest's contents arrive in a message of their own. */
  private onRecv15904(message: SC15904): void {
    FossilModel.note(message);
    // The result isn't used, because success changes no state in this handler.
    this.succeeded(message.code);
  }

  /** The gain has been shown. */
  private onRecvPush({ bid, num }: Gain): void {
    // The number replaces the stored count and isn't added to it: with 2 held, a num of 5 leaves
    // 5, not 7.
    FossilModel.fossilBoxKey.set(bid, num);
    EventMgr.emit(FossilEvent.FOSSIL_UPDATE_BOX_KEY);
  }

  private onFossilRecvPush({ bid, num }: Gain): void {
    FossilModel.fossilArr.set(bid, num);
    // The map was written directly, without updateFossilArr, so the change event has to be emitted
    // here.
    EventMgr.emit(FossilEvent.FOSSIL_UPDATE_DATE);
  }
}

export const FossilController = new Controller();
