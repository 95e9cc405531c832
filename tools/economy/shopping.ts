import { ChestEData } from '../../assets/data/evolution';
import { ShopEData } from '../../assets/data/shop';
import { deliver } from '../../server/features/market/charge';
import { heldOf } from '../../server/features/market/payItem';
import { isSoldOut, rowOf, shops } from '../../server/features/market/stocks';
import { gardenOf, groupOf, isComplete } from '../../server/garden';
import { EVOLUTION_KEY } from '../../src/dataEnum/FossilEnum';
import { ShopType, VIDEO } from '../../src/dataEnum/ShopEnum';
import { AssetVOCodeType as Asset } from '../../src/proto/codes';
import { type Client, isDone } from './Client';
import { bestPlants, canUpgrade } from './garden';

type Price = readonly [code: number, amount: number];

const { super_asset_val: SUPER = 0, wish_value: WISHES = 0 } = ShopEData.ShopStaticEData ?? {};
/** How many to keep for the next days. */
const TICKETS = 3;
/** Fen in a yuan. */
const FEN = 100;
/** The evolution keys that any chest could cost. */
const ANY_CHEST = Math.max(
  ...Object.values(ChestEData.ChestEData ?? {}).map(({ cost_key }) => cost_key[0]?.[1] ?? 0),
);

function pricesOf(good: number): readonly Price[] {
  const { asset_type = 0, asset_val = 0, assets = [] } = rowOf(good) ?? {};
  return assets.length > 0 ? assets : [[asset_type, asset_val]];
}

/** Buys as many of each good as wanted, as long as the server sells them. */
function buy(client: Client, shop_id: ShopType, wants: (good: number) => boolean): void {
  const { items = [] } = client.ask(10700, { shop_id }) ?? {};
  client.ask(10708, { shop_id });
  for (const [i, { goods_id }] of items.entries()) {
    const order = { shop_id, index: i + 1, num: 1 };
    while (wants(goods_id) && isDone(client.ask(10701, order)));
  }
}

/** Diamonds are saved for the next super box; anything beyond that can be spent. */
const canSpare =
  ({ player }: Client, kept: Readonly<Record<number, number>> = { [Asset.DIAMOND]: SUPER }) =>
  (good: number) =>
    pricesOf(good).some(
      ([code, price]) => code !== VIDEO && heldOf(player, code) - (kept[code] ?? 0) >= price,
    );

export function superBox(client: Client): void {
  client.ask(10704);
  const { plants } = gardenOf(client.player);
  const open = Object.values(ShopEData.ShopWishEData ?? {})
    .map(({ zw_bid }) => zw_bid)
    .filter((plant) => !isComplete(client.player, plant))
    // Plants the player already owns come first.
    .sort((a, b) => ((plants.get(b)?.bid ?? 0) % 100) - ((plants.get(a)?.bid ?? 0) % 100));
  if (heldOf(client.player, Asset.WISH) >= WISHES)
    client.ask(10705, { item_bids: open.slice(0, 3) });
}

/** Boxes for keys and hearts. */
export const boxShop = (client: Client): void => buy(client, ShopType.Box, canSpare(client));

/** Takes free goods, and cards for the deck while no plant is waiting for the gold. */
export function dailyShop(client: Client): void {
  const { player } = client;
  const deck = new Set(bestPlants(player).map(({ bid }) => groupOf(bid)));
  buy(client, ShopType.Daily, (good) => {
    const { item_bid = 0, asset_val = 0 } = rowOf(good) ?? {};
    const isWanted = deck.has(groupOf(item_bid)) && !isComplete(player, item_bid);
    return asset_val === 0 || (isWanted && !canUpgrade(client));
  });
}

/** Everything that the union's coins can buy, then keys for the rest. */
export function unionShop(client: Client): void {
  buy(client, ShopType.Union, canSpare(client, {}));
  const stock = shops.get(ShopType.Union)?.stockOf(client.player);
  const isEmpty = stock?.goods.every((_, i) => isSoldOut(stock, i + 1));
  const kept = {
    [Asset.UNION_COIN]: isEmpty ? 0 : Number.POSITIVE_INFINITY,
    [Asset.ARENA_TICKETS]: TICKETS,
    [EVOLUTION_KEY]: ANY_CHEST,
  };
  buy(client, ShopType.Exchange, canSpare(client, kept));
}

/** Only paying players have this many diamonds. */
export function diamondShops(client: Client): void {
  buy(client, ShopType.Legend, canSpare(client));
  buy(client, ShopType.Gold, canSpare(client));
}

/** Buys something for money. */
export function payFor(client: Client, product: string): void {
  const { player, server } = client;
  const charge = server.features
    .flatMap(({ charges }) => charges ?? [])
    .find(({ id }) => id === product);
  if (!charge) throw new Error(`Nobody sells ${product}`);
  deliver(player, { product, pack: 0, price: FEN * charge.price });
}
