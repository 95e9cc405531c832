/*
 * Lets the player choose a language before choosing a sub-channel. start() copies the template
 * cell for each language in the current channel's configuration, and a tap hands that language to
 * the list of sub-channels.
 */
import { Label, register } from '../../../../engine';
import { ChatChannel } from '../../../dataEnum/ChatEnum';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ChatModel } from './ChatModel';

/** The languages of the world channel. */
export class ChatWorldChannelView extends BaseView {
  private readonly item = this.bind('win/scrollView/content/item');

  override start(): void {
    // Hidden because it only serves as the template; without configured languages the list stays
    // empty.
    this.item.active = false;
    for (const language of EDataUtil.getChatEData(ChatModel.currentChannel)?.language ?? []) {
      const cell = copyCell(this.item);
      const name = cell.find('desc')?.getComponent(Label);
      if (name) name.text = gameUtil.getI18nString(`ui_chat_channel_name_${language}`) ?? '';
      UITouchListener.get(cell).on('end', () => this.choose(language));
    }
  }

  private choose(language: number): void {
    // The current channel may have changed since the cells were made. The languages belong to the
    // world channel, so on another one a tap does nothing and the view stays open.
    if (ChatModel.currentChannel !== ChatChannel.World) return;
    this.close();
    uiManager.open(UIID.UIChatSubChannel, language);
  }
}

register({ ChatWorldChannelView });
