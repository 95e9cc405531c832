import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';

/** Opens the private chat with a player. */
export function talkTo(_player: {
  readonly id: string;
  readonly name: string;
  readonly sex: number;
}): void {
  uiManager.open(UIID.UIChat);
}
