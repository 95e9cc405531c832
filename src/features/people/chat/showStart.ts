import { getStr } from '../../../util/text/format';
import { ChatModel } from './ChatModel';

/**
 * Shortens a message until it fits, since letters differ in width. `show` gets its markup and
 * returns whether there is room for it.
 */
export function showStart(
  text: string,
  longest: number,
  emojiHeight: number,
  show: (markup: string) => boolean,
): void {
  for (let width = longest; width > 0; width -= 2) {
    const start = getStr(text, width);
    // Cut off, an emoji's number would be that of another one.
    const shown = start === text ? text : `${start.replace(/#\d*$/, '')}...`;
    if (show(ChatModel.withEmojis(shown, emojiHeight))) return;
  }
}
