/*
 * Fills the shared gift window with an icon on a shining ground, three texts beside it and four
 * more below. GiftView is handed over as the component, along with the places for the window's own
 * tabs, days and button.
 */
import { GiftView } from '../../../../src/features/market/gift/GiftView';
import { giftWindow } from '../../giftWindow';
import { i18n, label, rich, sprite } from '../../kit';
import { theme } from '../../theme';

/**
 * Left edge of the texts beside the icon. The icon ends at -160 + 105 = -55, and a text of 270
 * from here reaches 276, inside the ground's half width of 294.
 */
const LEFT = 6;

/**
 * The button is placed at -282, so the lower texts start under it at -370 and go down to -464.
 */
export default giftWindow(
  GiftView,
  1010,
  { name: i18n('UI_GIFT_FIRST_PUNCH'), tabs: 388, days: -78, button: -282 },
  {
    ground: sprite('ui/atlas/shop/shine', { size: [588, 262], at: [0, 198] }),
    icon: sprite('', { size: [210, 210], at: [-160, 198] }),
    desc1: rich(36, { width: 270, at: [LEFT, 256] }),
    desc2: label(24, { align: 'left', width: 270, at: [LEFT, 200] }),
    desc3: rich(22, { width: 270, at: [LEFT, 150] }),
    desc4: label(24, { width: 580, at: [0, -370] }),
    tips1: label(22, {
      text: i18n('UI_GIFT_TIPS_BG'),
      color: theme.secondText,
      width: 580,
      at: [0, -404],
    }),
    chargeNum: label(22, { width: 580, at: [0, -436] }),
    chargeTips: label(20, {
      text: i18n('UI_GIFT_CHARGE_TIPS'),
      color: theme.secondText,
      width: 580,
      at: [0, -464],
    }),
  },
);
