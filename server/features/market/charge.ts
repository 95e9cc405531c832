import { priceKey, savingKey } from '../../../assets/data/prices';
import { SC11200, SC11201 } from '../../../src/proto/ProtoMessages';
import { type Charge, chargesOf, findCharge, textOf } from '../../charges';
import { did } from '../../deeds';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { endOf } from '../../periods';
import { give, type Rewards } from '../../rewards';
import { type Order, receiptOf, settle } from './orders';

/** How many times each charge was bought in the period that ends at `until`. */
const boughtOf = kept('purchases', () => new Map<string, { count: number; until: number }>());

const amounts = (rewards: Rewards) => rewards.map(([bid, val]) => ({ bid, bind_type: 0, val }));

/** When the current limit ends. */
const endOfLimit = (player: Player, { limit: [, per] = [0, 'ever'] }: Charge): number =>
  per === 'ever' ? Number.POSITIVE_INFINITY : endOf(player.server, per);

function countOf(player: Player, charge: Charge): number {
  const { count = 0, until = 0 } = boughtOf(player).get(charge.id) ?? {};
  return until === endOfLimit(player, charge) ? count : 0;
}

const isSoldOut = (player: Player, charge: Charge) =>
  !!charge.limit && countOf(player, charge) >= charge.limit[0];

function offer(player: Player, charge: Charge) {
  const { id, feature, pos, price, worth, icons = [], limit } = charge;
  return {
    id,
    cli_mod_id: feature,
    type: charge.type,
    pos,
    price,
    name: textOf(charge.name),
    show_price: textOf(priceKey(price)),
    ...(worth && {
      old_price: textOf(priceKey(worth)),
      discount: textOf(savingKey(price, worth)),
    }),
    angle_icon: textOf(charge.tag),
    icon: icons[0],
    icon2: icons[1],
    icon3: icons[2],
    bg: charge.bg,
    day_limit: limit?.[0],
    day_count: countOf(player, charge),
    rand_charge_id: charge.packOf?.(player),
    is_buy: isSoldOut(player, charge) ? 1 : 0,
    is_first: charge.isFirst?.(player) ? 1 : 0,
    desc: textOf(charge.desc),
    show: amounts(charge.gives),
    present: amounts(charge.present ?? []),
  };
}

const offers = (player: Player) =>
  SC11200.of({ charges: chargesOf(player.server).map((charge) => offer(player, charge)) });

/** The offers have changed. */
export const tellCharges = (player: Player): void => player.send(offers(player));

/**
 * Hands over what was paid for. Call this only with a payment that the order service has confirmed.
 * If it returns false, the player gets nothing and the payment has to be refunded.
 */
export function deliver(player: Player, { product, pack, price }: Order): boolean {
  const charge = findCharge(player.server, product, price);
  if (!charge || isSoldOut(player, charge) || charge.isSold?.(player, pack) === false) return false;
  const { gives, present = [], limit } = charge;
  const isFirst = charge.isFirst?.(player);
  if (limit) {
    const until = endOfLimit(player, charge);
    boughtOf(player).set(charge.id, { count: countOf(player, charge) + 1, until });
  }
  give(player, isFirst ? [...gives, ...present] : gives);
  charge.deliver?.(player, pack);
  player.send(SC11201.of({ charge: offer(player, charge) }));
  did(player, { kind: 'pay', yuan: charge.price });
  return true;
}

/** What is sold for money. */
export const charge: Feature = {
  web: {
    /** The order service. Only a test server has one, which delivers at once. */
    '/order'({ body }, server) {
      const isSettled = server.trial.unpaid && settle(server, body, deliver);
      return isSettled ? { success: 1, data: receiptOf(body) } : { success: 0 };
    },
  },

  settings: ({ origin }) => ({ order_url: `${origin}/order` }),

  newDay: tellCharges,

  requests: { 11200: offers },
};
