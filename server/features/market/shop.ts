/*
 * Connects the shops to the client's requests and to the video that renews the daily goods. A
 * renewal by video and one by request share the same check and the same action, so both count
 * towards one limit and one pause.
 */
import { AdTypeEnum } from '../../../src/dataEnum/AdEDataEnum';
import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import { ShopType } from '../../../src/dataEnum/ShopEnum';
import { SC10702 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import { did } from '../../deeds';
import type { Feature } from '../../Feature';
import type { Player } from '../../Player';
import { isOpen } from '../../unlocks';
import { buyGood } from './buyGood';
import { refresh, refreshFault } from './dailyShop';
import { renewShops, showShop } from './shownGoods';
import { shops } from './stocks';

const faultOf = (player: Player) =>
  isOpen(player, Mod.SHOPDAILY) ? refreshFault(player) : Code.NOT_OPEN;

/**
 * Checks nothing itself, so faultOf has to come first. The goods are replaced before the message
 * is built, which therefore shows the new ones.
 */
function refreshDaily(player: Player): void {
  refresh(player);
  player.send(showShop(player, ShopType.Daily));
}

/** Sells goods for what players earn in the game. */
export const shop: Feature = {
  videos: { [AdTypeEnum.SHOPDAILY]: { faultOf, give: refreshDaily } },

  enter(player) {
    // The client requests this shop only when it is opened, but its entry shows what is new.
    if (isOpen(player, Mod.SHOPUNION)) player.send(showShop(player, ShopType.Union));
  },

  newDay: renewShops,

  requests: {
    10700(player, { shop_id }) {
      // An unknown shop has no stock to mark, but showShop still gets its id.
      const stock = shops.get(shop_id)?.stockOf(player);
      if (stock) stock.seen = true;
      return showShop(player, shop_id);
    },

    10701: buyGood,

    10702(player, { shop_id }) {
      const fault = shop_id === ShopType.Daily ? faultOf(player) : Code.BAD_REQUEST;
      if (fault) return SC10702.of({ code: fault });
      // Sends the new goods itself, ahead of the code returned below.
      refreshDaily(player);
      return SC10702.of({ code: Code.DONE });
    },

    10708(player, { shop_id }) {
      if (shops.has(shop_id)) did(player, { kind: 'shop', shop: shop_id });
    },
  },
};
