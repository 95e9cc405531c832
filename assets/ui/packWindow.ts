/*
 * Builds a full-screen view around one pack: its goods, the price with the saving, and the button
 * to buy. Pictures without a path and labels without a text are empty places for code to fill, so
 * the child names matter as much as the layout. `view` sits on the root, and `PackPrice` on the
 * node that holds both the saving and the button.
 */
import type { ComponentSpec, NodeSpec } from '../../engine';
import { PackPrice } from '../../src/features/market/pushGift/PackPrice';
import { PriceTag } from '../../src/features/market/shop/PriceTag';
import { twinkle } from './celebration';
import {
  i18n,
  label,
  light,
  line,
  node,
  panel,
  pill,
  plate,
  press,
  screen,
  shade,
  signButton,
  sprite,
  title,
  titleBar,
} from './kit';
import { theme } from './theme';
import { wallet } from './wallet';

/** The shop price of the same goods, struck out, and how much cheaper the pack is. */
const saving = line(
  { gap: 16, height: 44, at: [0, 104] },
  {
    words: label(26, { text: i18n('UI_PUSH_GIFT_DESC3') }),
    before: line(
      { gap: 6, height: 40 },
      {
        priceIcon1: sprite('', { size: [34, 34] }),
        price1: {
          ...label(28),
          children: { line: plate('plain', { size: [0, 4], color: theme.badge }) },
        },
      },
    ),
    tag: plate('tagRed', { size: [136, 44] }, { desc3: title(24, { width: 118 }) }),
  },
);

/** `PriceTag` sets its colour and the price. */
const buyNode = plate(
  'price/green',
  { size: [360, 112], weighty: true, with: [PriceTag, press('buy')] },
  {
    content: line(
      { gap: 14, height: 60 },
      {
        buyDesc: title(44, { text: i18n('UI_PUSH_GIFT_DESC5') }),
        assetIcon: sprite('', { size: [56, 56] }),
        assetNum: title(48),
      },
    ),
  },
);

/**
 * `saving` and `buyNode` are single specs shared by every call, so changing one in place would
 * change it for all windows.
 */
const price = (y: number) => node({ at: [0, y], with: PackPrice }, { saving, buyNode });

/**
 * The two belong together: `room` only makes space and `above` only adds children, which bring
 * their own positions. A child named `contents` or `timer` would replace the window's own, whereas
 * names listed after `above` win over it.
 */
interface Parts {
  /** Above the contents. */
  readonly above?: Readonly<Record<string, NodeSpec>>;
  /** The height of `above`. */
  readonly room?: number;
}

/** A window that sells one pack at a time. */
export function packWindow(view: ComponentSpec, { above = {}, room = 0 }: Parts = {}): NodeSpec {
  // The window grows by `room` at both ends, and the contents, description and price move down by
  // half of it. With a room of 100 the height is 930 and the price goes from -226 to -276, still
  // 189 above the lower edge, so the whole 100 opens up above the contents.
  const height = 830 + room;
  const top = height / 2;
  const contents = sprite(
    'ui/atlas/shop/shine',
    { size: [588, 300], at: [0, 118 - room / 2] },
    {
      itemsNode: line(
        { gap: 26, height: 260 },
        { addNode: title(56, { text: '+', active: false }) },
      ),
      spark1: twinkle(40, [-244, 102]),
      spark2: twinkle(30, [250, 92], 0.7),
      spark3: twinkle(28, [-252, -104], 1.4),
      spark4: twinkle(38, [238, -96], 0.4),
    },
  );
  // The shade comes first so that the wallet and the window are drawn over it. `menusNode` is
  // placed 60 below the window's lower edge, at -475 without extra room, and starts without
  // children.
  return screen(
    { with: view },
    {
      dim: shade(),
      wallet,
      win: panel(
        { size: [648, height] },
        {
          contents,
          timer: pill(
            'ui/atlas/shop/clock',
            { size: [330, 44], at: [0, top - 96] },
            { time: light(22, { width: 262, at: [18, 0] }) },
          ),
          ...above,
          desc: label(22, {
            text: i18n('UI_PACK_LOOK'),
            color: theme.secondText,
            width: 580,
            at: [0, -60 - room / 2],
          }),
          price: price(-226 - room / 2),
          desc2: label(22, { text: i18n('UI_PACK_ONCE'), width: 580, at: [0, 42 - top] }),
          titleBar: titleBar({ at: [0, top - 4] }, { titleLabel: title(42, { width: 372 }) }),
          closeNode: signButton('close', { at: [294, top - 20], click: 'close' }),
        },
      ),
      menusNode: line({ gap: 14, height: 70, at: [0, -top - 60] }),
    },
  );
}
