import { findCharge } from '../../charges';
import type { GameServer } from '../../GameServer';
import { kept } from '../../kept';
import type { Player } from '../../Player';

/** What a payment was for. */
export interface Order {
  readonly product: string;
  /** The offer, if a product has several. */
  readonly pack: number;
  /** The amount paid, in fen. */
  readonly price: number;
}

interface Settled extends Order {
  readonly isDelivered: boolean;
}

const LONGEST_NUMBER = 64;
/**
 * How many of a player's orders are remembered. A repeated order arrives long before there are this
 * many others.
 */
const MOST = 500;

/** A player's orders by number, oldest first. One that arrives again has already been settled. */
const settledOf = kept('orders', () => new Map<string, Settled>());

/** Parses an untrusted text that should contain a record. */
function recordIn(text: unknown): Readonly<Record<string, unknown>> {
  try {
    const value: unknown = JSON.parse(String(text));
    return typeof value === 'object' ? { ...value } : {};
  } catch {
    return {};
  }
}

/** Some objects can't be converted to a string. */
const textIn = (value: unknown) => (typeof value === 'object' ? '' : String(value));

/**
 * Settles an order from the order service, and returns whether it was delivered. What it is for is
 * in its attachment. An order's number begins with the buyer's id, so that nobody else can use it.
 */
export function settle(
  server: GameServer,
  text: string,
  deliver: (player: Player, order: Order) => boolean,
): boolean {
  const { price, attach } = recordIn(text);
  const told = recordIn(attach);
  const player = server.accounts.player(textIn(told.role_id));
  const number = textIn(told.order_id);
  if (!player || textIn(told.account) !== player.id) return false;
  if (!number.startsWith(`${player.id}-`) || number.length > LONGEST_NUMBER) return false;
  const order = {
    product: textIn(told.product_id),
    pack: Number(textIn(told.rand_charge_id)),
    price: Number(textIn(price)),
  };
  const settled = settledOf(player);
  const known = settled.get(number);
  if (known) return known.isDelivered && known.product === order.product;
  // Orders for things that don't exist would fill the records forever.
  if (!findCharge(server, order.product, order.price)) return false;
  // Whatever happens next, it isn't delivered a second time.
  settled.set(number, { ...order, isDelivered: false });
  for (const oldest of settled.keys()) if (settled.size > MOST) settled.delete(oldest);
  const isDelivered = deliver(player, order);
  settled.set(number, { ...order, isDelivered });
  return isDelivered;
}

/**
 * What mini-game platforms need to know about an order before they take the money. Each uses its
 * own fields.
 */
export function receiptOf(text: string) {
  const { price, attach } = recordIn(text);
  const number = textIn(recordIn(attach).order_id);
  return {
    ...{ prepayId: number, bill_no: number, customId: number, cpOrderNumber: number },
    // In the platforms' own coins, ten to the yuan.
    amt: Math.round(Number(textIn(price)) / 10),
  };
}
