/*
 * Lists the sub-channels of one language and lets the player pick one. init() stores the language,
 * start() asks the server for the list, and showLines() builds a cell for each entry when the
 * answer arrives as an event. A tap sends the choice and closes the view at once, without waiting
 * for the result.
 */
import { Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { SC12003 } from '../../../proto/ProtoMessages';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { gameUtil } from '../../../util/gameUtil';
import { ChatController } from './ChatController';
import { ChatEvent } from './ChatEvent';

/** The sub-channels of one language. Full ones can be tried, too: somebody may have left. */
export class ChatSubChannelView extends BaseView {
  private readonly item = this.bind('scrollView/content/item');
  private language = 0;

  override init(language: number): void {
    this.language = language;
  }

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_CHANNEL_SELECTION));
    this.root?.showLightBG(false);
    // This node is only the template for copyCell(), so it must not show up as a line of its own.
    this.item.active = false;
    // Registered before the request, so that the answer can't be missed.
    EventMgr.on(ChatEvent.UPDATE_SUB_CHANNELS, this.showLines, this);
    ChatController.send12003(this.language);
  }

  private showLines(lines: SC12003['channel_list']): void {
    // The list may arrive more than once, so earlier copies are removed first. The template is
    // spared, because the new cells are copied from it.
    for (const cell of this.item.parent?.children ?? []) if (cell !== this.item) cell.destroy();
    const language = gameUtil.getI18nString(`ui_chat_channel_name_${this.language}`);
    for (const { channel_sub, status } of lines) {
      const cell = copyCell(this.item);
      const name = cell.find('desc')?.getComponent(Label);
      if (name) name.text = `${language} ${channel_sub}`;
      const full = cell.find('desc2');
      // The mark is only a hint: the tap handler below is added whatever the status is.
      if (full) full.active = status === 1;
      UITouchListener.get(cell).on('end', () => {
        ChatController.send12002(this.language, channel_sub);
        this.close();
      });
    }
  }
}

register({ ChatSubChannelView });
