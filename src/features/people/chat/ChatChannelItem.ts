/*
 * Draws one row of the channel list and makes it switch the chat when tapped. The init method
 * decides between two looks: a known person gets a name, level and face, anything else gets the
 * channel's name and icon. Both then show their newest message, shortened to fit, and its time. A
 * tap announces the choice through SWITCH_CHANNEL and closes the list; conversations also get a
 * red point.
 */
import { Component, Label, type Node, RichText, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ChatChannel } from '../../../dataEnum/ChatEnum';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { getTimeFormat } from '../../../util/text/time';
import { HeadAdornModel } from '../../account/headAdorn/HeadAdornModel';
import { HeadItemCP } from '../../common/components/HeadItemCP';
import { RedPoint } from '../../common/components/RedPoint';
import { FriendModel } from '../friend/FriendModel';
import { ChatEvent } from './ChatEvent';
import { ChatModel, type Talk } from './ChatModel';
import { showStart } from './showStart';

const PREFAB = 'ui/prefabs/chat/ChatChannelItem';
/** The width of the last message, in characters (Chinese ones count twice) and in units. */
const WIDTH = 40;
const ROOM = 430;
const EMOJI = 26;
const HEAD_SCALE = 0.75;

/** A channel or a conversation, with its latest message. */
export class ChatChannelItem extends Component {
  private readonly channelIcon = this.bind('channelIcon', Sprite);
  private readonly face = this.bind('face', Sprite);
  private readonly levIcon = this.bind('levIcon', Sprite);
  private readonly desc = this.bind('desc', Label);
  private readonly chat = this.bind('chat', RichText);
  private readonly time = this.bind('time', Label);

  static create(parent?: Node | null, order = 0): ChatChannelItem {
    return makeCell(ChatChannelItem, PREFAB, parent, order);
  }

  init(channel: ChatChannel, rid?: string): void {
    // An rid that ChatModel has no person for also gives undefined, so such a row falls back to
    // the look of its channel.
    const person = rid === undefined ? undefined : ChatModel.getPerson(rid);
    this.channelIcon.node.active = !person;
    this.face.node.active = !!person;
    this.levIcon.node.active = !!person;
    if (person) {
      this.desc.text = person.name;
      EDataUtil.setLevSpriteFrame(this.levIcon, person.lev);
      this.showFace(person);
    } else {
      const name = EDataUtil.getChatEData(channel)?.name;
      this.desc.text = gameUtil.getI18nConfigString(name) ?? '';
      EDataUtil.setChatSpriteFrame(this.channelIcon, channel);
    }
    this.showNewest(channel, rid);
    UITouchListener.get(this.node).on('end', () => {
      // The rid key is left out for a channel rather than set to undefined, so that the object has
      // the shape of a plain channel.
      const shown = rid === undefined ? { channel } : { channel, rid };
      EventMgr.emit(ChatEvent.SWITCH_CHANNEL, shown);
      uiManager.close(UIID.UIChatChannel);
    });
    if (channel === ChatChannel.Person && rid !== undefined) {
      // The count can change in two ways: all conversations are replaced, or this one alone gets a
      // new number. Both events are needed to keep the red point current.
      const events = [ChatEvent.UPDATE_PERSON_MSGS, ChatEvent.UPDATE_PERSON_RED_(rid)];
      RedPoint.createByUrl1(this.node, events, () => ChatModel.getPersonRedNum(rid));
    }
  }

  /** Uses the current look if it is a friend, otherwise that of their latest message. */
  private showFace({ id, sex, msgs }: Talk): void {
    // A conversation holds messages from both sides, so the search runs from the end and skips the
    // player's own.
    const last = msgs.findLast(({ from_id }) => from_id === id);
    const look = FriendModel.findFriend(id)?.face_id ?? last?.adorn_list;
    // Somebody who is no friend and hasn't written yet has no known look, so the picture depends
    // on their sex alone.
    if (!look) {
      EDataUtil.setChatSpriteFrame(this.face, sex, false);
      return;
    }
    // The head is placed inside the face node, which is why init must keep that node active for a
    // person.
    const head = HeadItemCP.create(this.face.node);
    head.node.scale = HEAD_SCALE;
    head.infoData(HeadAdornModel.getChatHeadAdornData(look), sex);
  }

  private showNewest(channel: ChatChannel, rid?: string): void {
    const msg = ChatModel.getNewMsg(channel, rid);
    const { chat } = this;
    // The callback lets showStart try a beginning of the text and learn whether it fits. With a
    // ROOM of 430, a width of 430 is accepted and 431 is refused.
    showStart(msg ? ChatModel.textOf(msg) : '', WIDTH, EMOJI, (start) => {
      chat.text = start;
      // The width is read on the next line, so the layout can't wait for the next frame.
      chat.updateNow();
      return chat.node.width <= ROOM;
    });
    // Without a message the time is emptied too, matching the empty text above.
    this.time.text = msg ? getTimeFormat(msg.timestamp, 'MM-dd hh:mm:ss') : '';
  }
}

register({ ChatChannelItem });
