import { SC10806, SC10807 } from '../../../src/proto/ProtoMessages';
import { pay } from '../../assets';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { openBox } from '../../openBox';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';

const BOX = 1005;
/** How many co-op cards each of a day's chests takes. */
const PRICES = [30, 60, 90];

const todayOf = keptFor('day', 'cardChest', () => ({ opened: 0 }));

/** The price of the next chest; 0 if none is left today. */
const priceOf = (player: Player): number => PRICES[todayOf(player).opened] ?? 0;

const tell = (player: Player): void =>
  player.send(SC10807.of({ chest_id: BOX, cards: priceOf(player), code: Code.DONE }));

/** Co-op battles earn cards, and cards open a limited number of chests a day. */
export const cardChest: Feature = {
  enter: tell,
  newDay: tell,

  requests: {
    10806(player) {
      const card = priceOf(player);
      if (card === 0) return SC10806.of({ code: Code.NO_CHEST });
      if (!pay(player, { card })) return SC10806.of({ code: Code.TOO_FEW_CARDS });
      todayOf(player).opened++;
      tell(player);
      openBox(player, BOX);
      return SC10806.of({ code: Code.DONE });
    },
  },
};
