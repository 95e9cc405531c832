/*
 * Offers one cell for each frame of the emoji atlas. A tap sends the frame's name out as
 * SELECT_EMOJI and closes the panel, so whoever listens inserts the emoji. The opener can position
 * the panel through a callback.
 */
import { register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { ChatEvent } from './ChatEvent';

const ATLAS = 'ui/icons/emoji/emoji';

interface Args {
  /** Positions the panel. */
  callback?(win: ChatEmojiView['win']): void;
}

/** The emojis for messages. */
export class ChatEmojiView extends BaseView {
  readonly win = this.bind('win');
  private readonly item = this.bind('win/scrollView/content/item');

  override onOpen(_previous: number, args: Args | undefined): void {
    args?.callback?.(this.win);
  }

  override start(): void {
    // This node is the template for the copies and isn't an emoji itself.
    this.item.active = false;
    this.loadRes(ATLAS, 'atlas', (_, atlas) => {
      // If the atlas couldn't be loaded, the loop has nothing to go through and the panel stays
      // empty.
      for (const frame of atlas?.frames ?? []) {
        const cell = copyCell(this.item);
        const sprite = cell.getComponent(Sprite);
        if (sprite) sprite.frame = frame;
        UITouchListener.get(cell).on('end', () => this.clickEmoji(frame.name));
      }
    });
  }

  private clickEmoji(name: string): void {
    EventMgr.emit(ChatEvent.SELECT_EMOJI, name);
    this.close();
  }
}

register({ ChatEmojiView });
