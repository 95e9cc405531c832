/*
 * Turns either button into one request through RoomController, with ChatMsgType.PVP or
 * ChatMsgType.Team as the kind of room. The window closes right after the request and doesn't wait
 * for an answer.
 */
import { register } from '../../../../engine';
import { ChatMsgType } from '../../../dataEnum/ChatEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { gameUtil } from '../../../util/gameUtil';
import { RoomController } from './RoomController';

/** Lets the player choose the kind of battle to open a room for. */
export class ChatCreateGameView extends BaseView {
  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_CHAT_CREATE_GAME_TITLE));
  }

  OnPvpBtn(): void {
    RoomController.send12100(ChatMsgType.PVP);
    this.close();
  }

  OnPveBtn(): void {
    RoomController.send12100(ChatMsgType.Team);
    this.close();
  }
}

register({ ChatCreateGameView });
