import { clock } from '../../engine';
import { langEnum } from '../dataEnum/LangEnum';
import { ChannelSDKClr } from '../platform/sdk/ChannelSDKClr';
import { UIID } from '../ui/UIID';
import { uiManager } from '../ui/uiManager';
import { gameUtil } from '../util/gameUtil';

/** How long a player who has declined isn't asked again. */
const QUIET_MS = 60_000;
let quietUntil = 0;

/** A restart brings a newer version of the game. Until then, some windows and pages can't open. */
export function offerRestart(): void {
  const id = UIID.UITopNotify;
  if (clock.now < quietUntil || uiManager.isOpen(id) || uiManager.isComing(id)) return;
  uiManager.open(id, {
    desc: gameUtil.getI18nString(langEnum.UI_UPDATE_TIPS2),
    hideClose: true,
    confirmCallback: () => ChannelSDKClr.restart(),
    cancelCallback: () => {
      quietUntil = clock.now + QUIET_MS;
    },
  });
}
