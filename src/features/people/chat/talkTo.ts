import { EventMgr } from '../../../core/EventMgr';
import { ChatChannel } from '../../../dataEnum/ChatEnum';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { ChatEvent, type Shown } from './ChatEvent';
import { ChatModel } from './ChatModel';

/** Opens the chat; one that was open before changes over. */
export function openChat(shown: Shown = { channel: ChatChannel.World }): void {
  uiManager.open(UIID.UIChat, shown, null, () => {
    EventMgr.emit(ChatEvent.SWITCH_CHANNEL, shown);
  });
}

/** Opens the private chat with a player. */
export function talkTo({
  id,
  name,
  sex,
}: {
  readonly id: string;
  readonly name: string;
  readonly sex: number;
}): void {
  ChatModel.addPerson({ id, name, sex, face_id: sex });
  openChat({ channel: ChatChannel.Person, rid: id });
}
