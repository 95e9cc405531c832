/*
 * Builds a tip for `WishBoxTipView` in which one of several goods can be marked. The column shows
 * the box with its progress, a text, the grid of goods, a hint and the confirm button.
 */
import { ShopWishBoxItem } from '../../../../src/features/market/shop/ShopWishBoxItem';
import { WishBoxTipView } from '../../../../src/features/market/shop/WishBoxTipView';
import {
  button,
  column,
  grid,
  i18n,
  label,
  line,
  node,
  plate,
  progress,
  rich,
  sprite,
  title,
} from '../../kit';
import { cornerTag } from '../../shopCells';
import { theme } from '../../theme';

/**
 * Used for the card and its selection layer, so the two stay congruent.
 */
const size = [116, 122] as const;

/**
 * The `active` key comes after the spread and so turns the tag off whatever `cornerTag` set.
 */
const item = node(
  { size, with: ShopWishBoxItem },
  {
    card: node(),
    selectTip: node(
      { size },
      {
        ring: plate('ring', { size: [112, 124] }),
        frame: sprite('', { size: [92, 104], opacity: 0 }),
        check: sprite('ui/atlas/shop/done', { size: [38, 38], at: [38, -40] }),
      },
    ),
    newIcon: { ...cornerTag('tagGreen', { at: [32, 48] }, i18n('UI_GAIN_NEW')), active: false },
  },
);

/**
 * The value label is a child of the bar and so moves with it.
 */
const state = line(
  { gap: 18, height: 100 },
  {
    boxIcon: sprite('', { size: [92, 92] }),
    wishProgress: progress({ size: [340, 40] }, { wishValue: title(24, { width: 200 }) }),
  },
);

/**
 * The grid is 520 wide: four cards of 116 with three gaps of 14 take 506, and a fifth would need
 * 636.
 */
export default column(
  { width: 560, gap: 18, with: WishBoxTipView },
  {
    state,
    desc: label(24, { size: [520, 64] }),
    items: grid({ width: 520, gap: 14 }, { item }),
    tip: rich(22, {
      text: i18n('UI_WISH_BOX_TIP0'),
      color: theme.white,
      width: 520,
      align: 'center',
    }),
    confirmBtn: button('green', { size: [260, 90], text: '', weighty: true, click: 'confirm' }),
  },
);
