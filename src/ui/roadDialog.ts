import { clock } from '../../engine';
import { langEnum } from '../dataEnum/LangEnum';
import { gameUtil } from '../util/gameUtil';
import type { BaseView } from './BaseView';
import { UIID } from './UIID';
import { uiManager } from './uiManager';

const AGAIN_MS = 3000;

type Dialog = typeof UIID.UITopNotify | typeof UIID.UIUpgradeNotify;

/**
 * Tells the player why the way into the game ends here. The one button leads on; the dialog lies above
 * the loading view. Returns what takes it away again, should the way be free before the player answers.
 */
export function roadDialog(
  desc: string,
  confirmCallback: () => void,
  { id = UIID.UITopNotify, autoClose = true }: { id?: Dialog; autoClose?: boolean } = {},
): () => void {
  let dialog: BaseView | null = null;
  let free = false;
  const args = { desc, hideClose: true, autoClose, confirmCallback };
  const open = () =>
    uiManager.open(id, args, (_error, view) => {
      dialog = view;
      if (free) uiManager.close(view);
      // Its own files are lost, too, and nothing else leads on.
      else if (!view) clock.after(AGAIN_MS, openAgain);
    });
  const openAgain = () => {
    if (!free && !uiManager.isOpen(id)) open();
  };
  open();
  return () => {
    free = true;
    uiManager.close(dialog);
  };
}

/** Something that the game needs couldn't be fetched. */
export function offerRetry(retry: () => void): void {
  roadDialog(gameUtil.getI18nString(langEnum.UI_MANIFEST_FAIL_SKIP), retry);
}
