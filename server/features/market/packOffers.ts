import { priceKey } from '../../../assets/data/prices';
import { AssetVOCodeType } from '../../../src/proto/ProtoVO';
import { alarm } from '../../alarm';
import { textOf } from '../../charges';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import type { Rewards } from '../../rewards';
import { HOUR } from '../../time';
import { type Family, families, type PackRecord } from './packFamilies';

export interface Offer {
  /** The feature's number followed by its own. */
  readonly id: number;
  /** The index of the occasion within its family. */
  readonly occasion: number;
  /** In seconds. */
  readonly end: number;
  isBought: boolean;
}

const shelfOf = kept('packs', () => ({
  offers: [] as Offer[],
  /** How many packs of each feature there have been. */
  counts: new Map<number, number>(),
}));

const firstId = ({ feature }: Family) => 10_000 * feature;

const belongs = (family: Family, { id }: Offer) =>
  id > firstId(family) && id < firstId(family) + 10_000;

/** Packs for money and for diamonds alternate, starting with money. */
export const isForMoney = ({ id }: Offer): boolean => id % 2 === 1;

const amounts = (things: Rewards) => things.map(([bid, num]) => ({ bid, num }));

function recordOf(family: Family, offer: Offer, isNew: boolean): PackRecord {
  const { names, descs, product, yuan, diamonds, worth, gives } = family;
  const name = textOf(names[offer.occasion] ?? names[0]);
  const own = { id: offer.id, name, desc: textOf(descs?.[offer.occasion]), gain: amounts(gives) };
  const time = { time: offer.end, is_old: isNew ? 0 : 1 };
  // Rounds the saving down.
  const plus = (price: number) => Math.ceil((10 * price) / worth);
  const { DIAMOND, MONEY_CHARGE } = AssetVOCodeType;
  if (!isForMoney(offer)) {
    const price = amounts([[DIAMOND, worth]]);
    const now_price = amounts([[DIAMOND, diamonds]]);
    return { ...own, ...time, price, now_price, plus: plus(diamonds) };
  }
  const price = amounts([[MONEY_CHARGE, worth / 10]]);
  const now_price = amounts([[MONEY_CHARGE, yuan]]);
  const [show_price, old_price] = [yuan, worth / 10].map((each) => textOf(priceKey(each)));
  const charge = { id: product, price: yuan, name, show_price, old_price };
  return { ...own, ...time, price, now_price, charge, plus: plus(10 * yuan) };
}

const wake = alarm(tellPacks);

function tell(player: Player, family: Family, fresh?: Offer): void {
  const offers = shelfOf(player).offers.filter((each) => belongs(family, each) && !each.isBought);
  const records = offers.map((each) => recordOf(family, each, each === fresh));
  player.send(family.list(records));
}

/** Sends all offers, and again when one of them ends. */
export function tellPacks(player: Player): void {
  const shelf = shelfOf(player);
  shelf.offers = shelf.offers.filter(({ end }) => end > player.server.seconds);
  for (const family of families) tell(player, family);
  awaitEnd(player);
}

function awaitEnd(player: Player): void {
  const ends = shelfOf(player).offers.map(({ end }) => end);
  wake(player, ends.length > 0 ? Math.min(...ends) : null);
}

/** The client lets a pack fly in whenever it is reported as new, so that is done only once. */
export function offerPack(player: Player, family: Family, occasion = 0): void {
  const { offers, counts } = shelfOf(player);
  const number = (counts.get(family.feature) ?? 0) + 1;
  const end = player.server.seconds + family.hours * HOUR;
  const offer = { id: firstId(family) + number, occasion, end, isBought: false };
  counts.set(family.feature, number);
  offers.push(offer);
  tell(player, family, offer);
  tell(player, family);
  awaitEnd(player);
}

/** Undefined once the offer has ended. */
export const findOffer = (player: Player, family: Family, id: number): Offer | undefined =>
  shelfOf(player).offers.find(
    (offer) => offer.id === id && belongs(family, offer) && offer.end > player.server.seconds,
  );

/** Whether there has ever been such a pack. */
export const wasOffered = (player: Player, family: Family, id: number): boolean =>
  id > firstId(family) && id <= firstId(family) + (shelfOf(player).counts.get(family.feature) ?? 0);
