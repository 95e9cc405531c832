import { Component, register } from '../../../engine';
import type { SC10207 } from '../../proto/ProtoMessages';

/** The emojis that the players send each other. */
export class EmojiTalk extends Component {
  /** For a new battle. */
  open(): void {}
  close(): void {}

  onRecSC10207(_message: SC10207): void {}
  /** Mutes the other player, or hears him again. */
  changeChatDisable(): void {}
  renderEmojiHandler(): void {}
  showEmojiListHandler(): void {}
  selectEmojiHandler(_index: number): void {}
}

register({ EmojiTalk });
