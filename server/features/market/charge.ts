import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { SC11200, SC11201 } from '../../../src/proto/ProtoMessages';
import { type Charge, charges } from '../../charges';
import type { Feature } from '../../Feature';
import type { GameServer } from '../../GameServer';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { give } from '../../rewards';

const purchasesOf = kept('payments', () => ({ week: 0, counts: new Map<string, number>() }));

/** Counted from Monday. Day 0 was a Thursday. */
const weekOf = ({ server }: Player) => Math.floor((server.day + 3) / 7);

/** How often the player has bought each charge this week. */
function countsOf(player: Player): Map<string, number> {
  const purchases = purchasesOf(player);
  const week = weekOf(player);
  if (purchases.week !== week) purchases.counts.clear();
  purchases.week = week;
  return purchases.counts;
}

function offer(player: Player, charge: Charge) {
  const { id, feature, pos, price, name, showPrice, desc, gives, limit } = charge;
  const count = countsOf(player).get(id) ?? 0;
  return {
    id,
    cli_mod_id: feature,
    pos,
    price,
    name,
    show_price: showPrice,
    desc,
    day_limit: limit,
    day_count: count,
    is_buy: count > 0 ? 1 : 0,
    show: gives.map(([bid, val]) => ({ bid, bind_type: 0, val })),
  };
}

/**
 * Hands over what was paid for. To be called only with a payment that the order service has confirmed.
 * If it returns false, the player gets nothing and the payment has to go back.
 */
export function deliver(player: Player, id: string): boolean {
  const charge = charges.get(id);
  const counts = countsOf(player);
  const count = counts.get(id) ?? 0;
  if (!charge || count >= charge.limit) return false;
  counts.set(id, count + 1);
  give(player, charge.gives);
  player.send(SC11201.of({ charge: offer(player, charge) }));
  return true;
}

/** A text from outside that should hold a record. */
function recordIn(text: unknown): Readonly<Record<string, unknown>> {
  try {
    const value: unknown = JSON.parse(String(text));
    return typeof value === 'object' ? { ...value } : {};
  } catch {
    return {};
  }
}

/** Records can't always be written as text. */
const nameIn = (value: unknown) => (typeof value === 'object' ? '' : String(value));

/** What an order is for travels in its attachment. The price is ours, whatever the order says. */
function take(server: GameServer, order: string): boolean {
  const { role_id, product_id } = recordIn(recordIn(order).attach);
  const player = server.accounts.player(nameIn(role_id));
  const charge = charges.get(nameIn(product_id));
  if (!server.trial.unpaid || !player || !charge?.isSold(player)) return false;
  return deliver(player, charge.id);
}

/** What is sold for money. */
export const charge: Feature = {
  opens: { [CliModIndex.EDU_EVO_GIFT]: 700 },

  web: {
    /** The order service. Only a server for trying things out has one that delivers at once. */
    '/order': ({ body }, server) => ({ success: take(server, body) ? 1 : 0 }),
  },

  settings: ({ origin }) => ({ order_url: `${origin}/order` }),

  requests: {
    11200: (player) =>
      SC11200.of({ charges: [...charges.values()].map((charge) => offer(player, charge)) }),
  },
};
