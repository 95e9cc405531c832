import type { ShopType } from '../../src/dataEnum/ShopEnum';
import { plantNumber } from './plants';

/** The good that sells a plant's cards in a shop. */
export const cardsGood = (shop: ShopType, plant: number): number =>
  1000 * shop + plantNumber(plant);

/** Goods that the server refers to. Boxes use the numbers of their items. */
export const Goods = {
  DAILY_GOLD: 2001,
  TICKET: 2003,
  BOXES: [1001, 1011, 1012],
  GOLD: [6001, 6002, 6003],
  EXCHANGE: [4001, 4002, 4003],
  UNION: [8001, 8002, 8003],
  HAMMERS: [9001, 9002],
} as const;
