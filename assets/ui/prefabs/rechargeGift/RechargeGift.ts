/*
 * Fills the shared gift window with the recharge offer's title, positions and texts. The icon and
 * most texts start empty for RechargeGiftView to set.
 */
import { RechargeGiftView } from '../../../../src/features/market/rechargeGift/RechargeGiftView';
import { giftWindow } from '../../giftWindow';
import { i18n, label, rich, sprite } from '../../kit';
import { theme } from '../../theme';

const second = theme.secondText;

/**
 * desc2 and desc3 lie only 7 apart, so they would run into each other if both held text.
 */
export default giftWindow(
  RechargeGiftView,
  900,
  { name: i18n('UI_RECHARGE_TITLE'), tabs: 190, days: -50, button: -304 },
  {
    chargeNum: rich(28, { align: 'center', width: 580, at: [0, 326] }),
    chargeTips: label(22, {
      text: i18n('UI_RECHARGE_TIPS'),
      color: second,
      width: 580,
      at: [0, 266],
    }),
    icon: sprite(),
    desc1: rich(26, { align: 'center', width: 580, at: [0, 112] }),
    desc2: label(22, { color: second, width: 580, at: [0, -223] }),
    desc3: rich(22, { align: 'center', width: 580, at: [0, -230] }),
    desc4: label(22, { color: second, width: 580, at: [0, -400] }),
  },
);
