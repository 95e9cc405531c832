/*
 * Opens the chat on a chosen channel, and for a private chat first enters the person in the chat
 * model so that the channel has someone to show.
 */
import { EventMgr } from '../../../core/EventMgr';
import { ChatChannel } from '../../../dataEnum/ChatEnum';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { FriendModel } from '../friend/FriendModel';
import { ChatEvent, type Shown } from './ChatEvent';
import { ChatModel } from './ChatModel';

interface Someone {
  readonly id: string;
  readonly name: string;
  readonly sex: number;
}

/** Opens the chat, or switches it if it is open already. */
export function openChat(shown: Shown = { channel: ChatChannel.World }, opened?: () => void): void {
  uiManager.open(UIID.UIChat, shown, null, (_, view) => {
    EventMgr.emit(ChatEvent.SWITCH_CHANNEL, shown);
    // Without a view there is nothing to follow up on, so `opened` is skipped.
    if (view) opened?.();
  });
}

/** Opens the private chat with a player. */
export function talkTo({ id, name, sex }: Someone, opened?: () => void): void {
  // Someone who isn't a friend is entered with level 0.
  const lev = FriendModel.findFriend(id)?.lev ?? 0;
  ChatModel.addPerson({ id, name, sex, lev, face_id: sex });
  openChat({ channel: ChatChannel.Person, rid: id }, opened);
}
