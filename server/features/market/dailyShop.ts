import { AdEData } from '../../../assets/data/AdEData';
import { cardsGood, Goods } from '../../../assets/data/goods';
import { ShopEData } from '../../../assets/data/shop';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { ShopType } from '../../../src/dataEnum/ShopEnum';
import { Code } from '../../Code';
import { choosePlant, ownsPlant } from '../../garden';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { isVip } from '../../privileges';
import { isOpen } from '../../unlocks';
import { stock } from './Stock';

const PAUSE_SECONDS = 60;
/** Every tenth refresh brings a legendary plant that the player lacks. */
const LUCKY = 10;
/** The index of the legendary plants. */
const LEGENDS = 6;
const { ad_time: usual = 0, vip_add_time: more = 0 } = AdEData.AdStaticEData ?? {};
const unlocks = ShopEData.ShopStaticEData?.daily_shop_unlock ?? [];

/** All refreshes so far, as long as legendary plants were available. */
const refreshesOf = kept('shopRefreshes', () => ({ total: 0 }));

function drawGoods(player: Player, isLucky = false): number[] {
  const common = choosePlant(player, 1);
  const other = choosePlant(player, 1, (plant) => plant !== common);
  const legend = choosePlant(player, 4, (plant) => !isLucky || !ownsPlant(player, plant));
  const cards = (plant: number) => cardsGood(ShopType.Daily, plant);
  const hasTicket = player.day % 2 === 0 && isOpen(player, CliModIndex.ARENA);
  return [
    Goods.DAILY_GOLD,
    cards(common),
    hasTicket ? Goods.TICKET : cards(other),
    cards(choosePlant(player, 2)),
    cards(choosePlant(player, 3)),
    cards(legend),
  ];
}

export const dailyStock = keptFor('day', 'dailyShop', (player: Player) => ({
  ...stock(drawGoods(player)),
  refreshes: 0,
  /** When the goods can be replaced again, in seconds. */
  readyAt: 0,
}));

/** Whether the player still lacks the trophies for this slot. */
export const isPlaceLocked = ({ assets }: Player, place: number): boolean =>
  assets.score < (unlocks[place - 1] ?? 0);

/** What the client shows about the refreshes. */
export function refreshState(player: Player) {
  const { refreshes, readyAt } = dailyStock(player);
  const times = LUCKY - (refreshesOf(player).total % LUCKY);
  return { refresh_times: refreshes, refresh_timeout: readyAt, times };
}

/** The code that refuses new goods, or undefined. */
export function refreshFault(player: Player): number | undefined {
  const { refreshes, readyAt } = dailyStock(player);
  if (refreshes >= usual + (isVip(player) ? more : 0)) return Code.NO_REFRESH;
  return player.server.seconds < readyAt ? Code.VIDEO_NOT_READY : undefined;
}

/** Replaces the goods early. */
export function refresh(player: Player): void {
  const daily = dailyStock(player);
  const isLucky = !isPlaceLocked(player, LEGENDS) && ++refreshesOf(player).total % LUCKY === 0;
  daily.refreshes++;
  daily.readyAt = player.server.seconds + PAUSE_SECONDS;
  Object.assign(daily, stock(drawGoods(player, isLucky)));
}
