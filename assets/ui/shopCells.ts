import { Mask, type NodeSpec } from '../../engine';
import { GoodCell } from '../../src/features/market/shop/GoodCell';
import { PriceTag } from '../../src/features/market/shop/PriceTag';
import { halo, twinkle } from './celebration';
import {
  fill,
  grid,
  label,
  light,
  line,
  node,
  type Props,
  parts,
  pill,
  plate,
  sprite,
  type Text,
  title,
} from './kit';
import { theme } from './theme';

/** The parts shared by the cells of all shops. */

/** The price of a good. Code sets its colour. */
export const priceTag = (props: Props = {}, font = 28): NodeSpec => {
  const [width = 174, height = 61] = props.size ?? [];
  const side = Math.round(font * 1.25);
  return plate(
    'price/green',
    { ...props, size: [width, height], with: parts([PriceTag], props.with) },
    {
      content: line(
        { gap: 7, height: side },
        {
          assetIcon: sprite('', { size: [side, side] }),
          assetNum: title(font, { width: width - side - 34 }),
        },
      ),
    },
  );
};

/** "Sold out", instead of the price. */
const soldOut = (props: Props, words = 'label'): NodeSpec =>
  node(
    { ...props, size: [174, 54], active: false },
    {
      line: line(
        { gap: 8, height: 30 },
        {
          done: sprite('ui/atlas/shop/done', { size: [30, 30] }),
          [words]: label(24, { color: '#7a6a50', width: 124 }),
        },
      ),
    },
  );

/** A light from within, on the one cell to be seen first. */
export const shine = (width: number): NodeSpec =>
  node(
    { edges: fill, active: false },
    {
      light: plate('goodLight', { edges: { left: -26, right: -26, top: -26, bottom: -26 } }),
      face: plate('goodLit', { edges: fill }),
      inside: node(
        { edges: { left: 5, right: 5, top: 5, bottom: 5 }, with: Mask },
        { rays: halo(width * 2, 255, 12, '#ffd23e') },
      ),
      left: twinkle(28, [40 - width / 2, 52]),
      right: twinkle(34, [width / 2 - 34, 38], 0.7),
      low: twinkle(22, [width / 2 - 42, -30], 1.4),
    },
  );

interface CellProps extends Props {
  /** The height of what is below the price. */
  foot?: number;
}

/** A cell with a name above, a price below, and the goods in between. */
export const goodCell = (
  props: CellProps,
  children: Readonly<Record<string, NodeSpec>>,
): NodeSpec => {
  const { foot = 8, ...rest } = props;
  const [width = 198, height = 220] = props.size ?? [];
  return plate(
    'good',
    { ...rest, size: [width, height], with: parts([GoodCell], props.with) },
    {
      shine: shine(width),
      bg: node(
        { size: [width, height], edges: fill },
        {
          desc: label(21, { width: width - 20, edges: { top: 9 } }),
          ...children,
          asset: priceTag({ edges: { bottom: foot } }),
          mark: soldOut({ edges: { bottom: foot + 6 } }),
        },
      ),
    },
  );
};

/** A cell as wide as its panel: an item, with text next to it, and its price. */
export const wideCell = (props: Props, children: Readonly<Record<string, NodeSpec>>): NodeSpec => {
  const [width = 628, height = 126] = props.size ?? [];
  return plate(
    'good',
    { ...props, size: [width, height], with: parts([GoodCell], props.with) },
    {
      desc: label(26, { align: 'left', width: 280, at: [-194, 26] }),
      desc2: label(20, {
        size: [280, 52],
        align: 'left',
        color: theme.secondText,
        at: [-194, -18],
      }),
      ...children,
      asset: priceTag({ size: [176, 78], at: [206, 0] }, 34),
      mark: soldOut({ at: [206, 0] }, 'markDesc'),
    },
  );
};

/** A short text on a cell's corner. */
export const cornerTag = (colour: 'tagRed' | 'tagGreen', props: Props, text: Text = ''): NodeSpec =>
  plate(
    colour,
    { size: [64, 34], active: false, ...props },
    { label: title(20, { text, width: (props.size?.[0] ?? 64) - 12 }) },
  );

/** A small symbol with a larger touch area. */
export const helpSign = (props: Props): NodeSpec =>
  node({ size: [66, 66], ...props }, { sign: sprite('ui/frame/help', { size: [46, 51] }) });

/** How long the goods are available. */
export const timer = (x: number): NodeSpec =>
  pill(
    'ui/atlas/shop/clock',
    { size: [300, 42], at: [x, -36] },
    { time: light(21, { width: 236, at: [18, 0] }) },
  );

const WIDTH = 688;
const INSIDE = 628;

/** The panel of one shop: its name, what is next to it, and the cells below. */
export const shopPanel = (
  props: Props,
  children: Readonly<Record<string, NodeSpec>> = {},
  cells: Props = {},
): NodeSpec =>
  plate(
    'panel',
    { size: [WIDTH, 300], anchor: [0.5, 1], ...props },
    {
      title: title(36, { align: 'left', width: 400, at: [-INSIDE / 2, -36] }),
      itemsNode: grid({ width: INSIDE, gap: 17, anchor: [0.5, 1], at: [0, -66], ...cells }),
      ...children,
    },
  );
