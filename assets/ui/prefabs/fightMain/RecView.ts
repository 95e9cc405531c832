/*
 * Lays out the reconnection notice: a waiting circle over a text on a dimmed screen.
 */
import { InputBlocker } from '../../../../engine';
import { ReconnectionView } from '../../../../src/fight/ui/ReconnectionView';
import { dim, i18n, screen, sprite, title } from '../../kit';

/**
 * InputBlocker sits on the root, so it covers the whole screen and not just the notice.
 */
export default screen(
  { with: [ReconnectionView, InputBlocker] },
  {
    bg: dim(),
    circle: sprite('ui/images/wait', { at: [0, 60], size: [120, 120] }),
    tip: title(30, { text: i18n('UI_RECONNECT_TIP'), at: [0, -50], width: 600, wrap: true }),
  },
);
