import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { PlatformScope } from '../../../platform/PlatformEnum';
import { platformMgr } from '../../../platform/PlatformMgr';
import { NotifyView } from '../../../ui/NotifyView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { NodeUtil } from '../../../util/NodeUtil';

/** Seconds until the dialog has grown, and its buttons stand where they stay. */
const GROWN = 0.2;

/**
 * Asks for the permission without which the platform shows no friends. It takes consent only on a button of
 * its own, which therefore lies unseen over that of the dialog.
 */
export function showScopeNotify(): void {
  if (!Config.IsWX || platformMgr.hasScope(PlatformScope.USER_INFO)) return;
  const refuse = () => EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_SCOPE_USER_INFO_ERROR);
  const desc = gameUtil.getI18nString(langEnum.UI_SCOPE_USER_INFO_TIP);
  uiManager.open(
    UIID.UIScopeNotify,
    { desc, hideClose: true, cancelCallback: refuse },
    (_, dialog) => {
      if (dialog instanceof NotifyView) dialog.scheduleOnce(() => coverConfirm(dialog), GROWN);
    },
  );
}

function coverConfirm(dialog: NotifyView): void {
  const { x: left, y: top, width, height } = NodeUtil.nodeToFrameCanvas(dialog.getConfirmNode());
  const style = { left, top, width, height, backgroundColor: '#00000000' };
  const button = platformMgr.createUserInfoButton(
    { type: 'text', text: '', style, withCredentials: false },
    () => uiManager.close(UIID.UIScopeNotify),
  );
  dialog.setCallback(() => button?.destroy());
}
