import { Component, Label, type Node, RichText, register, Sprite } from '../../../../engine';
import { ChatChannel } from '../../../dataEnum/ChatEnum';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { getStr } from '../../../util/text/format';
import { UIUtil } from '../../../util/UIUtil';
import type { ChatMsg } from './ChatEvent';
import { ChatModel } from './ChatModel';

export const CHAT_LINE = 'ui/prefabs/chat/ChatMainItem';
/** Chinese characters count twice. */
const WIDTH = 24;

/** The newest message in one line. */
export class ChatMainItem extends Component {
  private readonly chanelIcon = this.bind('chanelIcon', Sprite);
  private readonly desc = this.bind('desc', Label);
  private readonly richText = this.bind('richText', RichText);

  static create(parent?: Node | null, order = 0): ChatMainItem {
    return makeCell(ChatMainItem, CHAT_LINE, parent, order);
  }

  init(msg: ChatMsg): void {
    const row = EDataUtil.getChatEData(msg.channel_info?.[0]?.channel ?? ChatChannel.Union);
    this.chanelIcon.node.active = !!row;
    if (row) {
      EDataUtil.setSpriteFrame(this.chanelIcon, UIUtil.getAtlasImagePath('chat', row.icon2));
    }
    this.desc.text = gameUtil.getI18nConfigString(row?.name2) ?? '';
    this.richText.text = ChatModel.msgToRich(this.textOf(msg));
  }

  private textOf(msg: ChatMsg): string {
    const text = `${msg.name}${gameUtil.punctuate('：')}${ChatModel.textOf(msg)}`;
    const start = getStr(text, WIDTH);
    return start === text || !msg.msg ? text : `${start}...`;
  }
}

register({ ChatMainItem });
