/*
 * Shows which kind of battle the player is waiting for, or hides itself if there is none. It keeps
 * no state: ChatView calls updateWait() at its start and after each room event, and everything is
 * read from ChatModel.
 */
import { Component, Label, register } from '../../../../engine';
import { ChatMsgType } from '../../../dataEnum/ChatEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { gameUtil } from '../../../util/gameUtil';
import { ChatModel } from './ChatModel';
import { RoomController } from './RoomController';

/** Shown while the player waits for somebody to join. */
export class ChatWait extends Component {
  private readonly pveType = this.bind('pveType');
  private readonly pvpType = this.bind('pvpType');
  private readonly battleTitle = this.bind('battleTitle', Label);

  updateWait(): void {
    const { roomType } = ChatModel;
    const isTeam = roomType === ChatMsgType.Team;
    // No room type means no waiting. Any type other than Team is shown as a battle against a
    // rival.
    this.node.active = !!roomType;
    this.pveType.active = isTeam;
    this.pvpType.active = !isTeam;
    this.battleTitle.text = gameUtil.getI18nString(
      isTeam ? langEnum.UI_CHAT_CREATEGAME_PVE_TITLE : langEnum.UI_CHAT_CREATEGAME_PVP_TITLE,
    );
  }

  cancleRoom(): void {
    // Only sends the request. The panel stays until updateWait() runs again and finds no room
    // type.
    RoomController.send12103();
  }
}

register({ ChatWait });
