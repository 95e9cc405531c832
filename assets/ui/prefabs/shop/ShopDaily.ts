/*
 * Builds the daily page of the shop, with a timer, a help sign and a refresh strip pinned 26 above
 * the bottom. ShopDaily runs the page, and DailyRefresh the strip.
 */
import { use } from '../../../../engine';
import { ShopType } from '../../../../src/dataEnum/ShopEnum';
import { DailyRefresh } from '../../../../src/features/market/shop/DailyRefresh';
import { ShopDaily } from '../../../../src/features/market/shop/ShopDaily';
import { label, node } from '../../kit';
import { helpSign, priceTag, shopPanel, timer } from '../../shopCells';
import { theme } from '../../theme';

/**
 * Text starts at -314, the strip's left edge, and ends at 20. The refresh tags follow at 28 to 188
 * and 200 to 312, so wider text would run under the first.
 */
const text = (y: number, size: number, color: string) =>
  label(size, { align: 'left', width: 334, at: [-314, y], color });

export default shopPanel(
  { with: use(ShopDaily, { shopType: ShopType.Daily }) },
  {
    timer: timer(110),
    checkNode: helpSign({ at: [290, -36] }),
    bottomNode: node(
      { size: [628, 80], edges: { bottom: 26 }, with: DailyRefresh },
      {
        limitLabel: text(15, 24, theme.text),
        timesLabel: text(-14, 20, theme.secondText),
        refreshNode: priceTag({ size: [160, 70], at: [108, 0] }, 26),
        assetRefreshNode: priceTag({ size: [112, 70], at: [256, 0] }, 28),
      },
    ),
  },
);
