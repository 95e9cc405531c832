import { ShopType } from '../../../src/dataEnum/ShopEnum';
import { SC10700 } from '../../../src/proto/ProtoMessages';
import type { Player } from '../../Player';
import { endOf } from '../../periods';
import { boxState, leftForDiamonds, takesKeysOnly } from './boxShop';
import { refreshState } from './dailyShop';
import { heldOf } from './payItem';
import type { Stock } from './Stock';
import { rowOf, shops } from './stocks';

/** After the goods have been replaced, a tap may still mean the old ones for this many seconds. */
const CHANGE = 2;

/** What a client shows of a shop, and from when taps certainly refer to it. */
interface Shown {
  readonly goods: readonly number[];
  readonly since: number;
}

const shownTo = new WeakMap<Player, Map<number, Shown>>();

/** How many more can be bought for diamonds, or how much the player has of what is exchanged. */
function numberOf(player: Player, type: number, goods: Stock, place: number): number {
  const good = goods.goods[place - 1] ?? 0;
  if (type === ShopType.Box)
    return takesKeysOnly(player, good) ? -1 : leftForDiamonds(player, good);
  if (type !== ShopType.Exchange) return 0;
  return heldOf(player, rowOf(good)?.assets[0]?.[0] ?? 0);
}

/** The current state of a shop, which the client shows from now on. */
export function showShop(player: Player, type: number, isAsked = true): SC10700 {
  const { period, stockOf } = shops.get(type) ?? {};
  const stock = stockOf?.(player);
  if (!stock) return SC10700.of({ shop_id: type });
  const since = isAsked ? 0 : player.server.seconds + CHANGE;
  const shown = shownTo.get(player) ?? new Map<number, Shown>();
  shownTo.set(player, shown.set(type, { goods: stock.goods, since }));
  return SC10700.of({
    shop_id: type,
    timestamp: period ? endOf(player.server, period) : 0,
    is_new: stock.seen ? 0 : 1,
    items: stock.goods.map((goods_id, i) => ({
      goods_id,
      goods_num: numberOf(player, type, stock, i + 1),
      bought_times: stock.bought.get(i + 1) ?? 0,
    })),
    ...(type === ShopType.Limit && { refresh_timeout: endOf(player.server, 'week') }),
    ...(type === ShopType.Daily && refreshState(player)),
    ...(type === ShopType.Box && boxState(player)),
  });
}

const isShown = (player: Player, type: number, goods: readonly number[]) =>
  shops.get(type)?.stockOf(player).goods === goods;

/** Sends the changes in the shops that the player has seen. */
export function renewShops(player: Player): void {
  for (const [type, { goods }] of shownTo.get(player) ?? []) {
    if (!isShown(player, type, goods)) player.send(showShop(player, type, false));
  }
}

/** Whether a tap can only refer to the shop's current goods. */
export function knowsGoods(player: Player, type: number): boolean {
  const shown = shownTo.get(player)?.get(type);
  return !!shown && isShown(player, type, shown.goods) && player.server.seconds >= shown.since;
}
