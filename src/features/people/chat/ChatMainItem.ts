/*
 * Fills one row with a channel's icon, its text and the start of one message, no longer than the
 * row is wide. create() makes the cell from its prefab, and init() then gives it a message.
 * textOf() picks the words, and showStart() tries them out against the measured layout.
 */
import {
  Component,
  escapeMarkup,
  Label,
  Layout,
  type Node,
  RichText,
  register,
  Sprite,
} from '../../../../engine';
import { ChatChannel, ChatMsgType } from '../../../dataEnum/ChatEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import type { ChatMsg } from './ChatEvent';
import { ChatModel } from './ChatModel';
import { showStart } from './showStart';

export const CHAT_LINE = 'ui/prefabs/chat/ChatMainItem';
/** No screen has room for more characters; Chinese ones count twice. */
const WIDTH = 100;
const NAME = '#ffe3a8';
const EMOJI = 28;

/** The text of an invitation. */
const invitations: Readonly<Record<number, ViewKey>> = {
  [ChatMsgType.PVP]: langEnum.UI_CHAT_SEEKS_RIVAL,
  [ChatMsgType.Team]: langEnum.UI_CHAT_SEEKS_PARTNER,
};

/** The newest message on a single line. */
export class ChatMainItem extends Component {
  private readonly words = this.bind('words', Layout);
  private readonly chanelIcon = this.bind('chanelIcon', Sprite);
  private readonly desc = this.bind('desc', Label);
  private readonly richText = this.bind('richText', RichText);

  static create(parent?: Node | null, order = 0): ChatMainItem {
    return makeCell(ChatMainItem, CHAT_LINE, parent, order);
  }

  init(msg: ChatMsg): void {
    // A message without channel information counts as one of the union's here. If the channel has
    // no row in the configuration, the icon is hidden.
    const row = EDataUtil.getChatEData(msg.channel_info?.[0]?.channel ?? ChatChannel.Union);
    this.chanelIcon.node.active = !!row;
    if (row) {
      EDataUtil.setSpriteFrame(this.chanelIcon, UIUtil.getAtlasImagePath('chat', row.icon2));
    }
    this.desc.text = gameUtil.getI18nConfigString(row?.name2) ?? '';
    // Escaped because it goes into markup: a name with angle brackets could otherwise end the
    // colour tag early.
    const name = `<color=${NAME}>${escapeMarkup(msg.name)}</color>`;
    const { words } = this;
    showStart(this.textOf(msg), WIDTH, EMOJI, (start) => {
      this.richText.text = `${name}  ${start}`;
      // The callback is a trial: it writes the name and the given start, then reports whether they
      // fit. Without this update, the width could still be that of the previous text.
      words.updateNow();
      return words.node.width <= this.node.width;
    });
  }

  private textOf(msg: ChatMsg): string {
    // Written text goes first: the words of an invitation are used only if msg is empty. Cards of
    // other types get their text from ChatModel.textOf().
    const invitation = msg.msg ? undefined : invitations[msg.battle_type];
    return invitation ? gameUtil.getI18nString(invitation) : ChatModel.textOf(msg);
  }
}

register({ ChatMainItem });
