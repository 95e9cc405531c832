import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';

/**
 * Tells the player why the way into the game ends here. The one button leads on; the dialog lies above
 * the loading view.
 */
export function roadDialog(desc: string, confirmCallback: () => void): void {
  uiManager.open(UIID.UITopNotify, { desc, hideClose: true, confirmCallback });
}
