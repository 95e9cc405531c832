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

/** Seconds until the dialog has opened and its buttons have stopped moving. */
const GROWN = 0.2;

/**
 * Asks for the permission that the platform needs to show friends. It accepts consent only on a
 * button of its own, which therefore covers the dialog's button invisibly.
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
