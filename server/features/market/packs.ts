import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import { MatchType } from '../../../src/proto/codes';
import { pay } from '../../assets';
import { Code } from '../../Code';
import type { Charge } from '../../charges';
import type { Deed } from '../../deeds';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { give } from '../../rewards';
import { isOpen } from '../../unlocks';
import { gemPacks } from './gemPacks';
import {
  type Family,
  families,
  levelled,
  plantLevels,
  playerLevels,
  revenge,
  timed,
  upgrade,
} from './packFamilies';
import { findOffer, isForMoney, offerPack, tellPacks, wasOffered } from './packOffers';

/** Days between packs on occasions that may be frequent. */
const PAUSE = 3;
/** How many defeats in a row trigger a pack. */
const DEFEATS = 3;

const occasionsOf = kept('packOccasions', () => ({
  /** The server's days of the last timed pack and of the last one after defeats. */
  timed: Number.NEGATIVE_INFINITY,
  revenge: Number.NEGATIVE_INFINITY,
  defeats: 0,
  /** The highest levels of the player and of plants that have triggered a pack. */
  level: 0,
  plantLevels: new Set<number>(),
}));

const isRested = ({ server }: Player, last: number) => Math.abs(server.day - last) >= PAUSE;

function greet(player: Player): void {
  const occasions = occasionsOf(player);
  if (!isRested(player, occasions.timed)) return;
  occasions.timed = player.server.day;
  offerPack(player, timed);
}

/** Passing several levels at once triggers only one pack. */
function checkLevel(player: Player): void {
  const occasions = occasionsOf(player);
  const place = playerLevels.findLastIndex((level) => level <= player.level);
  const level = playerLevels[place] ?? 0;
  if (level <= occasions.level) return;
  occasions.level = level;
  offerPack(player, levelled, place);
}

function checkPlant(player: Player, level: number): void {
  const place = plantLevels.indexOf(level);
  const seen = occasionsOf(player).plantLevels;
  if (place < 0 || seen.has(level)) return;
  seen.add(level);
  offerPack(player, upgrade, place);
}

function countBattle(player: Player, { won, type }: Extract<Deed, { kind: 'battle' }>): void {
  if (type !== MatchType.BATTLE_TYPE_AGAINST) return;
  const occasions = occasionsOf(player);
  occasions.defeats = won ? 0 : occasions.defeats + 1;
  if (occasions.defeats < DEFEATS || !isRested(player, occasions.revenge)) return;
  occasions.revenge = player.server.day;
  occasions.defeats = 0;
  offerPack(player, revenge);
}

/** The code that refuses the pack, or undefined. */
function faultOf(player: Player, family: Family, id: number, byMoney: boolean): Code | undefined {
  const offer = findOffer(player, family, id);
  if (!offer) return wasOffered(player, family, id) ? Code.OFFER_ENDED : Code.UNKNOWN;
  if (offer.isBought) return Code.PACK_BOUGHT;
  return isForMoney(offer) === byMoney ? undefined : Code.BAD_REQUEST;
}

function take(player: Player, family: Family, id: number): void {
  const offer = findOffer(player, family, id);
  if (offer) offer.isBought = true;
}

function buy(player: Player, family: Family, id: number): Code {
  const fault = faultOf(player, family, id, false);
  if (fault) {
    // The client may be showing expired packs.
    tellPacks(player);
    return fault;
  }
  if (!pay(player, { diamond: family.diamonds })) return Code.TOO_FEW_DIAMONDS;
  take(player, family, id);
  give(player, family.gives);
  return Code.BOUGHT;
}

const onBuy =
  (family: Family) =>
  (player: Player, { id }: { readonly id: number }): void =>
    player.send(family.answer({ code: buy(player, family, id), id }));

const charge = (family: Family): Charge => ({
  id: family.product,
  feature: family.feature,
  pos: 1,
  price: family.yuan,
  name: family.names[0] ?? '',
  gives: family.gives,
  isSold: (player, pack) => !faultOf(player, family, pack, true),
  deliver(player, pack) {
    take(player, family, pack);
    // Answers as if the client had asked: only that removes the pack from its list.
    player.send(family.answer({ code: Code.BOUGHT, id: pack }));
  },
});

/** Limited-time packs for certain occasions. */
export const packs: Feature = {
  charges: [...families.map(charge), ...gemPacks],

  enter: tellPacks,

  hears(player, deed) {
    if (!isOpen(player, Mod.PUSH_GIFT)) return;
    if (deed.kind === 'login') greet(player);
    if (deed.kind === 'login' || deed.kind === 'level') checkLevel(player);
    if (deed.kind === 'plantLevel') checkPlant(player, deed.level);
    if (deed.kind === 'battle') countBattle(player, deed);
  },

  requests: {
    12301: onBuy(timed),
    16101: onBuy(levelled),
    13101: onBuy(revenge),
    13201: onBuy(upgrade),
  },
};
