import { ShopEData } from '../../../assets/data/shop';
import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import { ShopType, VIDEO, WISHED_CARDS, WISHES } from '../../../src/dataEnum/ShopEnum';
import { SC10704, SC10705 } from '../../../src/proto/ProtoMessages';
import { gain, pay } from '../../assets';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { addCards } from '../../garden';
import { openBox, showBox } from '../../openBox';
import type { Player } from '../../Player';
import { endOfCard } from '../../privileges';
import { isOpen } from '../../unlocks';
import { countSuperBox, hasSuperBox, payBox } from './boxShop';
import { showShop } from './shownGoods';

/** How late an order may arrive that was placed while the month card was still valid. */
const LATE = 2;
const CHOICES = 3;

const {
  super_item_bid: box = 0,
  super_asset_val: price = 0,
  super_month_card_asset_val: reduced = 0,
  wish_item_bid: wishBox = 0,
  wish_value: wishes = 0,
} = ShopEData.ShopStaticEData ?? {};
const wishable = new Set(Object.values(ShopEData.ShopWishEData ?? {}).map(({ zw_bid }) => zw_bid));

/** In builds where videos replace money, one pays for the box, unless the last was too recent. */
function payForBox(player: Player): boolean {
  if (player.server.trial.isForVideos && payBox(player, box, VIDEO, 1)) return true;
  const hasCard = player.server.seconds - LATE < endOfCard(player, 'month');
  return pay(player, { diamond: hasCard ? reduced : price });
}

function buySuperBox(player: Player): number {
  if (!isOpen(player, Mod.SHOPBOX)) return Code.NOT_OPEN;
  if (!hasSuperBox(player)) return Code.BOUGHT_ALL;
  if (!payForBox(player)) return Code.TOO_FEW_DIAMONDS;
  countSuperBox(player);
  gain(player, { wish: WISHES });
  openBox(player, box);
  player.send(showShop(player, ShopType.Box));
  return Code.BOUGHT;
}

function openWishBox(player: Player, plants: readonly number[]): number {
  const chosen = new Set(plants);
  if (!isOpen(player, Mod.SHOPBOX)) return Code.NOT_OPEN;
  if (chosen.size !== CHOICES || plants.length !== CHOICES) return Code.NO_CHOICE;
  if (plants.some((plant) => !wishable.has(plant))) return Code.NO_CHOICE;
  if (!pay(player, { wish: wishes })) return Code.TOO_FEW_WISHES;
  const rewards = plants.map((bid) => ({ bid, bind: 0, num: addCards(player, bid, WISHED_CARDS) }));
  showBox(player, { bid: wishBox, rewards });
  return Code.DONE;
}

/** Ten draws at once. After enough boxes, the player can choose the contents of the next one. */
export const superBox: Feature = {
  requests: {
    10704: (player) => SC10704.of({ code: buySuperBox(player) }),
    10705: (player, { item_bids }) => SC10705.of({ code: openWishBox(player, item_bids) }),
  },
};
