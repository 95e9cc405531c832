import { event, eventFamily } from '../../../../engine';
import type { ChatChannel } from '../../../dataEnum/ChatEnum';
import type { Item, SC12003, SC12004 } from '../../../proto/ProtoMessages';

/** Any message: to the world, to one player, or to the union. */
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
  /** By channel: the world or the union. */
  ADD_MSG_: eventFamily<[msg: ChatMsg]>('CHAT_ADD_MSG_'),
  ADD_PERSON_MSG_: eventFamily<[msg: ChatMsg]>('CHAT_ADD_PERSON_MSG_'),
  /** All conversations have been replaced. */
  UPDATE_PERSON_MSGS: event('CHAT_UPDATE_PERSON_MSGS'),
  DELETE_MSG_: eventFamily('CHAT_DELETE_MSG_'),
  CLEAR_MSGS: event<[channel: ChatChannel]>('CHAT_CLEAR_MSGS'),
  /** The sub-channels of a language have arrived. */
  UPDATE_SUB_CHANNELS: event<[lines: SC12003['channel_list']]>('CHAT_UPDATE_SUB_CHANNELS'),
  UPDATE_SUB_CHANNEL:
    event<[{ channel: ChatChannel; subChannel: number }]>('CHAT_UPDATE_SUB_CHANNEL'),
  /** Switches the chat window to this channel or conversation. */
  SWITCH_CHANNEL: event<[shown: Shown]>('CHAT_SWITCH_CHANNEL'),
  SELECT_EMOJI: event<[name: string]>('CHAT_SELECT_EMOJI'),
  /** Whether the player accepts invitations has changed. */
  UPDATE_SHIELD: event('CHAT_UPDATE_SHIELD'),
  UPDATE_ROOM: event('CHAT_UPDATE_ROOM'),
  UPDATE_RED: event('CHAT_UPDATE_RED'),
  UPDATE_PERSON_RED_: eventFamily('CHAT_UPDATE_PERSON_RED_'),
  /** The list of blocked players has changed. */
  CHAT_SHIELD: event('CHAT_SHIELD'),
  /** The message wasn't delivered. */
  REFUSED: event<[written: Written]>('CHAT_REFUSED'),
};
