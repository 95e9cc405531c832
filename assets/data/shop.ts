import type { Data } from '../../src/dataEnum/tables';

export const ShopEData: Data<'ShopEData'> = {
  ShopStaticEData: { buy_emoji_ids: [9, 11, 12, 18] },
};
