/*
 * Assembles the shop screen from a scrolling goods page, an exchange page in the same area, an
 * awning and a row of two tabs. The goods tab and its page are on at the start, and the exchange
 * page is inactive. Both tabs call `clickToggle` and sit under one `ToggleGroup`.
 */
import {
  below,
  call,
  Layout,
  Mask,
  type NodeSpec,
  Toggle,
  ToggleGroup,
  use,
} from '../../../../engine';
import { ShopMain } from '../../../../src/features/market/shop/ShopMain';
import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { BesideMenu } from '../../../../src/ui/BesideMenu';
import { NestedScrollView } from '../../../../src/ui/lists/NestedScrollView';
import { beam } from '../../beam';
import { column, line, node, plate, screen, sprite, title } from '../../kit';

/**
 * Distance of the tabs from the top. With their height of 76 they end at 194, which is `BEAM`, so
 * the two values belong together.
 */
const TABS = 118;
/**
 * The pages begin 10 below this, at 204 from the top.
 */
const BEAM = 194;

/** A sign on the beam. */
const tab = (icon: string, checked: boolean): NodeSpec => {
  // Both plates stand on the tab's lower edge, at -38 for a height of 76. The off plate is only 68
  // high, so a checked tab rises 8 above an unchecked one.
  const ground = { size: [284, 76], anchor: [0.5, 0], at: [0, -38] } as const;
  // `checked` sets the toggle here and the mark's `active` below, so state and picture agree from
  // the start.
  const toggle = use(Toggle, {
    _checked: checked,
    _mark: below('mark'),
    clicks: [call('clickToggle')],
  });
  return node(
    { size: [284, 76], with: toggle },
    {
      ground: plate('tabOff', { ...ground, size: [284, 68] }),
      mark: plate('tabOn', { ...ground, active: checked }),
      line: line(
        { gap: 10, height: 46 },
        { icon: sprite(icon, { size: [46, 46] }), label: title(32, { width: 180 }) },
      ),
    },
  );
};

const page = { size: [720, 960], edges: { top: BEAM + 10, bottom: 124 } } as const;
/** Below the awning. */
const goods = use(Layout, {
  _type: 'column',
  _resize: 'container',
  _spacingY: 14,
  _paddingTop: 70,
  _paddingBottom: 30,
});

/**
 * The content has height 0 until its layout fits it to its children. Its anchor is its top edge,
 * placed at 480, half of the page's 960, so it begins at the top of the page and grows downwards.
 */
export default screen(
  { with: ShopMain },
  {
    offers: node(
      { ...page, with: [Mask, use(NestedScrollView, { _content: below('content') }), BelowNotch] },
      { content: node({ size: [720, 0], anchor: [0.5, 1], at: [0, 480], with: goods }) },
    ),
    exchange: column({ ...page, padding: 70, active: false, fixed: true, with: BelowNotch }),
    ...beam(BEAM, 'ui/atlas/shop/awning'),
    toggleContent: line(
      {
        gap: 12,
        height: 76,
        edges: { top: TABS },
        with: [ToggleGroup, BelowNotch, BesideMenu],
      },
      {
        goods: tab('ui/atlas/shop/goods', true),
        exchange: tab('ui/atlas/shop/exchange', false),
      },
    ),
  },
);
