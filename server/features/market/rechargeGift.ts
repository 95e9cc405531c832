import { ChargeEData } from '../../../assets/data/charges';
import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import {
  SC10682,
  SC10685,
  SC10690,
  SC10691,
  SC10692,
  SC10693,
  SC12800,
} from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { give, listed } from '../../rewards';
import { isOpen } from '../../unlocks';

/** The state of a day, in the numbers used by the client. */
enum Day {
  CLAIMED = 0,
  WAITS = 1,
  READY = 2,
}

/** Whether the client offers it. */
enum Offer {
  SHOWN = 1,
  HIDDEN = 2,
}

const tiers = Object.entries(ChargeEData.ChargeTiredChargeEData ?? {}).map(([id, row]) => ({
  id: Number(id),
  yuan: row.con,
  days: row.gain.map(([, rewards]) => rewards),
}));
type Tier = (typeof tiers)[number];

const bookOf = kept('rechargeGift', () => ({
  /** The amount paid so far, in yuan. */
  total: 0,
  /** The server's day on which each tier was reached. */
  reached: new Map<number, number>(),
  /** The days claimed of each tier. */
  claimed: new Map<number, Set<number>>(),
}));

/** After the tier was reached, one more day opens at each midnight. */
function stateOf(player: Player, { id }: Tier, day: number): Day {
  const { reached, claimed } = bookOf(player);
  if (claimed.get(id)?.has(day)) return Day.CLAIMED;
  const since = player.server.day - (reached.get(id) ?? Number.POSITIVE_INFINITY);
  return since >= day - 1 ? Day.READY : Day.WAITS;
}

const isDone = (player: Player) =>
  tiers.every((tier) => tier.days.every((_, i) => stateOf(player, tier, i + 1) === Day.CLAIMED));

const total = (player: Player) => SC10692.of({ chargetotal: String(bookOf(player).total) });

const days = (player: Player) =>
  SC10690.of({
    datas: tiers.map((tier) => ({
      reward_id: tier.id,
      acidlist: tier.days.map((rewards, i) => ({
        day_id: i + 1,
        status: stateOf(player, tier, i + 1),
        items: listed(rewards),
      })),
    })),
  });

const offer = (player: Player) =>
  SC10693.of({ states: isDone(player) ? Offer.HIDDEN : Offer.SHOWN });

function count(player: Player, yuan: number): void {
  const book = bookOf(player);
  book.total += yuan;
  for (const { id, yuan: needed } of tiers) {
    if (book.total >= needed && !book.reached.has(id)) book.reached.set(id, player.server.day);
  }
  player.send(total(player));
  player.send(days(player));
}

function claim(player: Player, id: number, day: number): Code {
  const tier = tiers.find((each) => each.id === id);
  const rewards = tier?.days[day - 1];
  if (!isOpen(player, Mod.RECHARGE_GIFT)) return Code.NOT_OPEN;
  if (!tier || !rewards) return Code.NO_REWARD;
  const state = stateOf(player, tier, day);
  if (state !== Day.READY) {
    return state === Day.CLAIMED ? Code.REWARD_CLAIMED : Code.REWARD_NOT_REACHED;
  }
  const { claimed } = bookOf(player);
  claimed.set(id, (claimed.get(id) ?? new Set<number>()).add(day));
  if (isDone(player)) player.send(offer(player));
  give(player, rewards);
  return Code.DONE;
}

/** Gifts for having paid, spread over the following days. */
export const rechargeGift: Feature = {
  enter(player) {
    const { reached } = bookOf(player);
    // A clock that was once ahead must not delay anybody.
    for (const [id, day] of reached) reached.set(id, Math.min(day, player.server.day));
    player.send(total(player));
    player.send(offer(player));
  },
  hears(player, deed) {
    if (deed.kind === 'pay') count(player, deed.yuan);
  },
  newDay: (player) => player.send(days(player)),

  requests: {
    10690: days,
    10691(player, { reward_id, type: day_id }) {
      return SC10691.of({ reward_id, day_id, code: claim(player, reward_id, day_id) });
    },
    10692: total,
    // Gifts for the first payment and daily gifts aren't offered.
    10682: () => SC10682.of({ datas: [] }),
    10685: (player) => SC10685.of({ chargetotal: String(bookOf(player).total) }),
    12800: () => SC12800.of({ con_charge: [] }),
  },
};
