import { clock } from '../../engine';
import { langEnum } from '../dataEnum/LangEnum';
import { gameUtil } from '../util/gameUtil';
import type { BaseView } from './BaseView';
import { UIID } from './UIID';
import { uiManager } from './uiManager';

const AGAIN_MS = 3000;

type Dialog = typeof UIID.UITopNotify | typeof UIID.UIUpgradeNotify;

/**
 * Tells the player why the game can't continue loading. Its only button continues; the dialog is
 * shown above the loading view. Returns a function that removes it if the problem is solved before
 * the player responds.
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
      // The dialog's own files failed to load as well, and there is no other way to continue.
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

/** Call when something that the game needs couldn't be loaded. */
export function offerRetry(retry: () => void): void {
  roadDialog(gameUtil.getI18nString(langEnum.UI_MANIFEST_FAIL_SKIP), retry);
}
