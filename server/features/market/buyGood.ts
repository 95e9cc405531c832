import { ShopType } from '../../../src/dataEnum/ShopEnum';
import { type CS10701, SC10701 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import type { Player } from '../../Player';
import { give } from '../../rewards';
import { isOpen } from '../../unlocks';
import { unionOf } from '../people/unionBooks';
import { payBox, takesKeysOnly } from './boxShop';
import { isPlaceLocked } from './dailyShop';
import { lackOf, payItem } from './payItem';
import { knowsGoods, renewShops, showShop } from './shownGoods';
import { isSoldOut, rowOf, shops } from './stocks';

type Order = Pick<CS10701, 'shop_id' | 'index' | 'num'>;

/** These shops show more than a purchase reports: the next video, or what is left to pay with. */
const changing: readonly number[] = [ShopType.Box, ShopType.Exchange];

const ofUnions: readonly number[] = [ShopType.Union, ShopType.UnionBuild];

/** The code that refuses the good, or undefined. */
function faultOf(player: Player, { shop_id: type, index, num }: Order): number | undefined {
  if (!isOpen(player, type)) return Code.NOT_OPEN;
  if (ofUnions.includes(type) && !unionOf(player)) return Code.NO_UNION;
  const stock = shops.get(type)?.stockOf(player);
  if (!stock?.goods[index - 1]) return Code.NOT_FOR_SALE;
  if (num !== 1) return Code.BAD_REQUEST;
  if (!knowsGoods(player, type)) return Code.GOODS_CHANGED;
  if (isSoldOut(stock, index)) return Code.SOLD_OUT;
  return type === ShopType.Daily && isPlaceLocked(player, index) ? Code.PLACE_LOCKED : undefined;
}

/** Takes the first price that the player can pay, or returns the code that says why not. */
function payGood(player: Player, type: number, good: number): number | undefined {
  const { asset_type, asset_val, assets = [] } = rowOf(good) ?? {};
  const prices = assets.length > 0 ? assets : [[asset_type ?? 0, asset_val ?? 0] as const];
  const isPaid = prices.some(([code, amount]) =>
    type === ShopType.Box ? payBox(player, good, code, amount) : payItem(player, code, amount),
  );
  if (isPaid) return undefined;
  if (type === ShopType.Box && takesKeysOnly(player, good)) return Code.BOUGHT_ALL;
  return lackOf(prices.at(-1)?.[0] ?? 0);
}

/** Buys one unit of a good. */
export function buyGood(player: Player, order: Order): SC10701 | undefined {
  const { shop_id: type, index } = order;
  const answer = (code: number) => SC10701.of({ ...order, code });
  const stock = shops.get(type)?.stockOf(player);
  const good = stock?.goods[index - 1] ?? 0;
  const fault = faultOf(player, order) ?? payGood(player, type, good);
  if (!stock || fault) {
    if (fault === Code.GOODS_CHANGED) renewShops(player);
    return answer(fault ?? Code.NOT_FOR_SALE);
  }
  const { item_bid, num, buy } = rowOf(good) ?? { item_bid: 0, num: 0, buy: 0 };
  if (buy > 0) stock.bought.set(index, (stock.bought.get(index) ?? 0) + 1);
  const isChanging = changing.includes(type);
  // The client adds the purchase when it gets the answer, so a list that already includes it has to
  // follow.
  if (isChanging) player.send(answer(Code.BOUGHT));
  give(player, [[item_bid, num]]);
  if (!isChanging) return answer(Code.BOUGHT);
  player.send(showShop(player, type));
  return undefined;
}
