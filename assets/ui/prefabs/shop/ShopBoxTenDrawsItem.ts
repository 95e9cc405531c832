/*
 * Builds the ten-draw offer of the shop: a large box panel above and a wish progress panel below.
 * ShopBoxTenDrawsItem sits on the whole and WishBox on the lower panel alone. The heights fill the
 * cell exactly, 324 + 16 between + 126 = 466, so changing one means moving the other.
 */
import { Mask } from '../../../../engine';
import { WISHES } from '../../../../src/dataEnum/ShopEnum';
import { ShopBoxTenDrawsItem } from '../../../../src/features/market/shop/ShopBoxTenDrawsItem';
import { WishBox } from '../../../../src/features/market/shop/WishBox';
import { halo } from '../../celebration';
import { i18n, label, line, node, plate, progress, sprite, title } from '../../kit';
import { priceTag, shine } from '../../shopCells';
import { theme } from '../../theme';

/**
 * Centre of the right-hand column. Its 290 wide items run from 11 to 301, and the time label,
 * aligned right at RIGHT + 145, ends on that same edge.
 */
const RIGHT = 156;

/**
 * The halo is 860 wide, so the mask of 614 by 310 cuts its rays 7 inside the panel's edges. Halo
 * and icon share x -160 and should move together.
 */
const superBox = sprite(
  'ui/atlas/shop/super',
  { size: [628, 324], at: [0, 71] },
  {
    light: node(
      { size: [614, 310], with: Mask },
      { rays: node({ at: [-160, 0] }, { rays: halo(860, 190, 12) }) },
    ),
    icon: sprite('', { size: [210, 210], at: [-160, 6] }),
    suffix: title(58, { at: [-62, -82], width: 160 }),
    title: title(42, { at: [RIGHT, 118], width: 290 }),
    desc: label(23, { at: [RIGHT, 60], width: 290, height: 60 }),
    tenDrawsBtn: priceTag({ size: [290, 92], at: [RIGHT, -34] }, 44),
    dpriceNode: line(
      { gap: 4, height: 26, at: [RIGHT - 58, -108] },
      {
        monthLabel: label(20, { width: 104 }),
        dpriceIcon: sprite('', { size: [24, 24] }),
        discountPrice: label(20, { width: 50 }),
      },
    ),
    timeLabel: label(20, { align: 'right', width: 110, at: [RIGHT + 145, -108] }),
    tip: label(20, { text: i18n('UI_SHOP_TEN_TIP'), at: [-160, -132], width: 260 }),
  },
);

/**
 * The bar is placed by its centre: -61 - 135 = -196, the left edge of the name and the hint.
 * WISHES feeds the hint, so the text follows the constant.
 */
const wishBox = plate(
  'good',
  { size: [628, 126], at: [0, -170], with: WishBox },
  {
    shine: shine(628),
    wishBoxIcon: sprite('', { size: [84, 84], at: [-252, 0] }),
    wishBoxName: label(26, { align: 'left', width: 220, at: [-196, 34] }),
    wishBar: progress({ size: [270, 34], at: [-61, -2] }, { wishValue: title(22, { width: 200 }) }),
    more: label(20, {
      text: i18n('UI_WISH_MORE', WISHES),
      align: 'left',
      color: theme.secondText,
      width: 270,
      at: [-196, -38],
    }),
    wishes: line({ gap: 6, height: 80, at: [194, 0] }, {}),
  },
);

export default node({ size: [628, 466], with: ShopBoxTenDrawsItem }, { superBox, wishBox });
