import { ShopEData } from '../../../assets/data/shop';
import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import { SC10750 } from '../../../src/proto/ProtoMessages';
import type { Feature } from '../../Feature';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { give } from '../../rewards';
import { isOpen } from '../../unlocks';

/** Seconds between two boxes of a kind. */
const PAUSE = 600;
/** How far ahead the client's clock may be, in seconds. */
const EARLY = 2;

const rows = ShopEData.ShopAdEData ?? {};

const todayOf = keptFor(
  'day',
  'freeBoxes',
  () =>
    Object.entries(rows).map(([id, { ad_times }]) => ({
      goods_id: Number(id),
      bought_times: 0,
      /** Videos still to be watched for the next box. */
      ad_times,
      /** When the box is available again, in seconds. */
      cd: 0,
      /** Left over from an earlier day, so it doesn't count for this one. */
      isLeft: false,
    })),
  (player, last) => {
    for (const box of todayOf(player)) {
      const { ad_times = box.ad_times } =
        last.find(({ goods_id }) => goods_id === box.goods_id) ?? {};
      Object.assign(box, { ad_times, isLeft: ad_times === 0 });
    }
  },
);

const list = (player: Player) => SC10750.of({ items: todayOf(player) });

/** The box, if it is available now or once its videos have been watched. */
function find(player: Player, id: number) {
  const box = todayOf(player).find(({ goods_id }) => goods_id === id);
  const row = rows[id];
  const isDue = !!box && !!row && box.bought_times < row.times;
  const isReady = isDue && player.server.seconds >= box.cd - EARLY;
  return isReady && isOpen(player, Mod.SHOP_FREE) ? { box, row } : undefined;
}

function claim(player: Player, { box, row }: NonNullable<ReturnType<typeof find>>): void {
  if (!box.isLeft) box.bought_times++;
  box.isLeft = false;
  box.cd = player.server.seconds + PAUSE;
  box.ad_times = row.ad_times;
  give(player, row.box_reward);
}

/** Boxes that cost only videos, a limited number a day. Refusals show in the list. */
export const freeBoxes: Feature = {
  enter: (player) => player.send(list(player)),
  newDay: (player) => player.send(list(player)),

  requests: {
    /** A video was watched. */
    10750(player, { goods_id }) {
      const found = find(player, goods_id);
      if (found?.row.ad_times === 1) claim(player, found);
      else if (found && found.box.ad_times > 0) {
        found.box.ad_times--;
        give(player, found.row.ad_reward);
      }
      return list(player);
    },

    10751(player, { goods_id }) {
      const found = find(player, goods_id);
      if (found?.box.ad_times === 0) claim(player, found);
      player.send(list(player));
    },
  },
};
