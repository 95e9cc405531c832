import { SC10806, SC10807 } from '../../../src/proto/ProtoMessages';
import { alarm } from '../../alarm';
import { pay } from '../../assets';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import { openBox } from '../../openBox';
import type { Player } from '../../Player';

const BOX = 1005;
/** The co-op cards that the chests of a day take, one after the other. */
const PRICES = [30, 60, 90];

const stateOf = kept('cardChest', (player) => ({ day: player.server.day, opened: 0 }));

const wake = alarm(tell);

/** Of the next chest; 0 once there is none left today. */
function priceOf(player: Player): number {
  const state = stateOf(player);
  const { day } = player.server;
  if (day > state.day) Object.assign(state, { day, opened: 0 });
  return PRICES[state.opened] ?? 0;
}

function tell(player: Player): void {
  player.send(SC10807.of({ chest_id: BOX, cards: priceOf(player), code: Code.DONE }));
  wake(player, player.server.midnight);
}

/** Co-op battles bring cards, and cards open a chest: some each day. */
export const cardChest: Feature = {
  enter: tell,

  requests: {
    10806(player) {
      const card = priceOf(player);
      if (card === 0) return SC10806.of({ code: Code.NO_CHEST });
      if (!pay(player, { card })) return SC10806.of({ code: Code.TOO_FEW_CARDS });
      stateOf(player).opened++;
      tell(player);
      openBox(player, BOX);
      return SC10806.of({ code: Code.DONE });
    },
  },
};
