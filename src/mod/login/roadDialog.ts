import { langEnum } from '../../dataEnum/LangEnum';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { gameUtil } from '../../util/gameUtil';

/**
 * Tells the player why the way into the game ends here. The one button leads on; the dialog lies above
 * the loading view.
 */
export function roadDialog(desc: string, confirmCallback: () => void): void {
  uiManager.open(UIID.UITopNotify, { desc, hideClose: true, confirmCallback });
}

/** Something that the game needs couldn't be fetched. */
export function offerRetry(retry: () => void): void {
  roadDialog(gameUtil.getI18nString(langEnum.UI_MANIFEST_FAIL_SKIP), retry);
}
