/*
 * Ties each shop type to a function that returns a player's current stock and, where goods change,
 * to the period after which they do. Stocks are made per player on demand and then kept, so
 * choices made while drawing goods hold until the period ends. Bought counts sit in the stock
 * beside the goods, keyed by places that start at 1.
 */
import { cardsGood, Goods } from '../../../assets/data/goods';
import { ShopEData } from '../../../assets/data/shop';
import { ShopType } from '../../../src/dataEnum/ShopEnum';
import { choosePlant } from '../../garden';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { keptFor, type Period } from '../../periods';
import { boxStock } from './boxShop';
import { dailyStock } from './dailyShop';
import { type Stock, stock } from './Stock';

interface Shop {
  /** After this period it gets new goods. */
  readonly period?: Period;
  /**
   * Must return the same `goods` array until the goods are replaced: `renewShops` and `knowsGoods`
   * compare it by identity.
   */
  readonly stockOf: (player: Player) => Stock;
}

const [EPIC, LEGENDARY] = [3, 4];

const cards = (player: Player, shop: ShopType, quality: number) =>
  cardsGood(shop, choosePlant(player, quality));

/**
 * `draw` runs only when a new stock is made, so the chosen cards don't change between two looks at
 * the shop.
 */
const weekly = (name: string, draw: (player: Player) => readonly number[]): Shop => ({
  period: 'week',
  stockOf: keptFor('week', name, (player: Player) => stock(draw(player))),
});

const lasting = (name: string, goods: readonly number[]): Shop => ({
  stockOf: kept(name, () => stock(goods)),
});

/** All shops that have goods, or something that is reset periodically. */
export const shops: ReadonlyMap<number, Shop> = new Map<number, Shop>([
  [ShopType.Limit, { period: 'day', stockOf: keptFor('day', 'limitShop', () => stock([])) }],
  [ShopType.Daily, { period: 'day', stockOf: dailyStock }],
  [ShopType.Box, { period: 'day', stockOf: boxStock }],
  [ShopType.Gold, weekly('goldShop', () => Goods.GOLD)],
  [ShopType.Legend, weekly('legendShop', (player) => [cards(player, ShopType.Legend, LEGENDARY)])],
  [ShopType.Exchange, weekly('exchangeShop', () => Goods.EXCHANGE)],
  [
    ShopType.Union,
    weekly('unionShop', (player) => [
      ...Goods.UNION,
      cards(player, ShopType.Union, EPIC),
      cards(player, ShopType.Union, LEGENDARY),
    ]),
  ],
  [ShopType.UnionBuild, lasting('hammerShop', Goods.HAMMERS)],
]);

export const rowOf = (good: number | undefined) => ShopEData.ShopGoodsEData?.[good ?? 0];

/** Whether the player has bought all there is of it. */
export const isSoldOut = ({ goods, bought }: Stock, place: number): boolean => {
  // A good without a row or a `buy` value counts as unlimited. With `buy` 2, place 1 reads
  // `goods[0]` and is sold out from the second purchase on.
  const { buy = 0 } = rowOf(goods[place - 1]) ?? {};
  return buy > 0 && (bought.get(place) ?? 0) >= buy;
};
