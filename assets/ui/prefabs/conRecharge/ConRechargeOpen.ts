/*
 * Shows the recharge event's icon on rays above its title. The view and InputBlocker sit together
 * on the root.
 */
import { InputBlocker } from '../../../../engine';
import { ConRechargeOpenView } from '../../../../src/features/market/conRecharge/ConRechargeOpenView';
import { dim, i18n, node, screen, sprite, titleBar } from '../../kit';

/**
 * The rays reach 70 past each side of win, since (560 - 420) / 2 = 70.
 */
export default screen(
  { with: [InputBlocker, ConRechargeOpenView] },
  {
    dim: dim({ with: [] }),
    win: node(
      { size: [420, 420] },
      {
        light: sprite('ui/frame/rays', { size: [560, 560], opacity: 200 }),
        icon: sprite('ui/atlas/pushOpen/1005', { size: [260, 260] }),
        titleBar: titleBar({ text: i18n('UI_CON_RECHARGE_NAME'), at: [0, -190] }),
      },
    ),
  },
);
