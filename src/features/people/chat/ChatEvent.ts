import { event, eventFamily } from '../../../../engine';
import type { ChatChannel } from '../../../dataEnum/ChatEnum';
import type { Item, SC12003, SC12004 } from '../../../proto/ProtoMessages';

/** All that is written: in the world, to one player, in the union. */
export type ChatMsg = Omit<Item<SC12004, 'msgs'>, 'channel_info' | 'to_id'> &
  Partial<Pick<Item<SC12004, 'msgs'>, 'channel_info' | 'to_id'>>;

/** A channel, or the conversation with a player. */
export interface Shown {
  readonly channel: ChatChannel;
  readonly rid?: string;
}

export interface Written extends Shown {
  readonly text: string;
}

export const ChatEvent = {
  ADD_MSGS: event('CHAT_ADD_MSGS'),
  ADD_MSG: event<[msg: ChatMsg]>('CHAT_ADD_MSG'),
  /** In the world or the union. */
  ADD_MSG_: eventFamily<[msg: ChatMsg]>('CHAT_ADD_MSG_'),
  ADD_PERSON_MSG_: eventFamily<[msg: ChatMsg]>('CHAT_ADD_PERSON_MSG_'),
  /** All conversations have been replaced. */
  UPDATE_PERSON_MSGS: event('CHAT_UPDATE_PERSON_MSGS'),
  DELETE_MSG_: eventFamily('CHAT_DELETE_MSG_'),
  CLEAR_MSGS: event<[channel: ChatChannel]>('CHAT_CLEAR_MSGS'),
  /** The lines of a language are known. */
  UPDATE_SUB_CHANNELS: event<[lines: SC12003['channel_list']]>('CHAT_UPDATE_SUB_CHANNELS'),
  UPDATE_SUB_CHANNEL:
    event<[{ channel: ChatChannel; subChannel: number }]>('CHAT_UPDATE_SUB_CHANNEL'),
  /** A view asks the chat window to show this. */
  SWITCH_CHANNEL: event<[shown: Shown]>('CHAT_SWITCH_CHANNEL'),
  SELECT_EMOJI: event<[name: string]>('CHAT_SELECT_EMOJI'),
  /** Whether the player takes invitations. */
  UPDATE_SHIELD: event('CHAT_UPDATE_SHIELD'),
  UPDATE_ROOM: event('CHAT_UPDATE_ROOM'),
  UPDATE_RED: event('CHAT_UPDATE_RED'),
  UPDATE_PERSON_RED_: eventFamily('CHAT_UPDATE_PERSON_RED_'),
  /** Whom the player doesn't want to hear. */
  CHAT_SHIELD: event('CHAT_SHIELD'),
  /** Nobody has heard this. */
  REFUSED: event<[written: Written]>('CHAT_REFUSED'),
};
