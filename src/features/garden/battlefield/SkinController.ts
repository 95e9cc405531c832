/*
 * Turns the player's choices into requests and passes the server's messages on to SkinModel, whose
 * events update the views. The answers to buying and using just report a code; the skins
 * themselves change when 10507 arrives. Skins gained elsewhere come in through PUSH_SKIN instead.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { SkinStatus } from '../../../dataEnum/SkinStatus';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS10504,
  CS10505,
  CS10506,
  type SC10504,
  type SC10505,
  type SC10506,
  type SC10507,
} from '../../../proto/ProtoMessages';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { type Gain, PushEvent } from '../../gains/push/PushEvent';
import { SkinModel } from './SkinModel';

/** Buys and selects battlefield skins. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(10504, this.onRecv10504, this);
    protoLib.on(10505, this.onRecvSkinResult, this);
    protoLib.on(10506, this.onRecvSkinResult, this);
    protoLib.on(10507, this.onRecv10507, this);
    EventMgr.on(PushEvent.PUSH_SKIN, this.onRecvSkinPush, this);
  }

  /** Requests the battlefield skins. */
  send10504(): void {
    protoLib.ask(new CS10504());
  }

  /** Asks before paying for a skin. For one that isn't for sale, says how to get it. */
  skinBuy(id: number): void {
    const skin = EDataUtil.getPlantSkinEData(id);
    if (!skin) return;
    const [type, amount] = skin.val;
    // The first value of val decides the case: 0 means that the amount is a text key, SCORE puts
    // the amount into a tip, and any other currency opens the cost dialog.
    if (type && type !== AssetVOCodeType.SCORE) {
      uiManager.open(UIID.UICostTip, {
        desc: gameUtil.getI18nString(langEnum.UI_PLANT_SKIN_BUY_DESC),
        costType: type,
        costNum: Number(amount),
        // The request is sent from the dialog's callback, so opening the dialog orders nothing
        // yet.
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
    protoLib.order(CS10505.of({ id }));
  }

  skinUse(id: number): void {
    protoLib.order(CS10506.of({ id }));
  }

  private onRecv10504(message: SC10504): void {
    SkinModel.note(message);
    // Replaces the whole list and announces no gains, unlike 10507, which touches just the skins
    // it names.
    SkinModel.initSkin(message);
  }

  /** The changes arrive in a message of their own. */
  private onRecvSkinResult(message: SC10505 | SC10506): void {
    SkinModel.note(message);
    this.tellResult(message.code);
  }

  private onRecv10507(message: SC10507): void {
    SkinModel.note(message);
    // A skin not yet in the model is also announced as a gain, because updateSkin pushes by
    // default.
    SkinModel.updateSkins(message.skin);
  }

  /** The gain has been shown. */
  private onRecvSkinPush({ bid }: Gain): void {
    // Without the false, a new skin would emit PUSH_REWARD and be announced as a gain again.
    SkinModel.updateSkin(bid, SkinStatus.OWNED, false);
  }
}

export const SkinController = new Controller();
