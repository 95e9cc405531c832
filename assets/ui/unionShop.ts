/*
 * Builds a shop window whose height follows from its rows of goods. `UnionShop` on `win` receives
 * the shop type, and the wallet and foot are added only if asked for.
 */
import { call, type NodeSpec, use } from '../../engine';
import type { ShopType } from '../../src/dataEnum/ShopEnum';
import { UnionShop } from '../../src/features/people/union/UnionShop';
import { BaseView } from '../../src/ui/BaseView';
import { grid, node, panel, pill, press, screen, scroll, shade, signButton, titleBar } from './kit';
import { wallet } from './wallet';

const GAP = 17;
/**
 * Each step is a cell plus one gap: 215 across and 263 down.
 */
const [COLUMN, ROW] = [198 + GAP, 246 + GAP];

interface ShopProps {
  /** The currency that it takes or sells. */
  readonly coin: number;
  readonly rows: number;
  /**
   * Three columns need 3 * 215 - 17 = 628 of the 660 wide scroll area; four would need 843.
   */
  readonly columns?: number;
  /** It sells for diamonds. */
  readonly hasWallet?: boolean;
  /** Below the goods. */
  readonly foot?: NodeSpec;
}

/**
 * `win` is the key of the panel below, so rename both together.
 */
const tip = call('clickGold', { on: 'win', component: 'UnionShop' });

/** A window with the goods of one shop. */
export function unionShop(
  shopType: ShopType,
  { coin, rows, columns = 3, hasWallet, foot }: ShopProps,
): NodeSpec {
  // Three rows give 3 * 263 + 170 = 959, or 1009 with a foot. The goods start 136 below the top
  // edge, leaving 34 or 84 beneath them.
  const height = rows * ROW + (foot ? 220 : 170);
  return screen(
    { with: BaseView },
    {
      dim: shade(),
      ...(hasWallet && { wallet }),
      win: panel(
        { size: [688, height], with: use(UnionShop, { shopType }) },
        {
          titleBar: titleBar({ at: [0, height / 2 - 4] }),
          coins: node(
            { size: [180, 66], at: [0, height / 2 - 92], with: press(tip) },
            { pill: pill(`ui/icons/item/${coin}`, { size: [170, 46] }) },
          ),
          goods: scroll(
            { size: [660, rows * ROW], at: [0, (height - rows * ROW) / 2 - 136] },
            { itemsNode: grid({ width: columns * COLUMN - GAP, gap: GAP }, {}) },
          ),
          ...(foot && { shopTime: { ...foot, at: [0, 44 - height / 2] } }),
          closeNode: signButton('close', { at: [314, height / 2 - 16], click: 'close' }),
        },
      ),
    },
  );
}
