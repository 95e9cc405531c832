import { alarm } from './alarm';
import { did } from './deeds';
import { kept } from './kept';
import type { Player } from './Player';
import { DAY } from './time';

/** What is bought for some time. */
export type Card = 'month' | 'vip';

const DAYS = 30;

/** The seconds at which the cards end. */
const endsOf = kept('cards', (): Record<Card, number> => ({ month: 0, vip: 0 }));

/** The ends of which everybody has heard. */
const toldOf = kept('toldCards', (): Record<Card, number> => ({ month: 0, vip: 0 }));

function tellEnd(player: Player, card: Card): void {
  did(player, { kind: 'card', card, begins: false });
  toldOf(player)[card] = endsOf(player)[card];
}

const alarms: Record<Card, ReturnType<typeof alarm>> = {
  month: alarm((player) => tellEnd(player, 'month')),
  vip: alarm((player) => tellEnd(player, 'vip')),
};

export const endOfCard = (player: Player, card: Card): number => endsOf(player)[card];

const holds = (player: Player, card: Card) => player.server.seconds < endsOf(player)[card];

/** A second chest lines up, ten draws cost less, and diamonds come each day. */
export const hasMonthCard = (player: Player): boolean => holds(player, 'month');

/** The lanes for VIPs are open. */
export const isVip = (player: Player): boolean => holds(player, 'vip');

/** What the lanes for VIPs have ready is still the player's: also after the card, until its end is told. */
export const ownsVipLanes = (player: Player): boolean => endsOf(player).vip > toldOf(player).vip;

/** Everybody hears of a card's end by its deed, at the latest when the player comes back. */
export function watchCards(player: Player): void {
  for (const [card, end] of Object.entries(endsOf(player)) as [Card, number][]) {
    const isOver = end <= player.server.seconds;
    alarms[card](player, isOver ? null : end);
    if (isOver && end > toldOf(player)[card]) tellEnd(player, card);
  }
}

/** Another one lasts longer. */
export function addCard(player: Player, card: Card): void {
  const ends = endsOf(player);
  ends[card] = Math.max(ends[card], player.server.seconds) + DAYS * DAY;
  watchCards(player);
  did(player, { kind: 'card', card, begins: true });
}

const emojisOf = kept('paidEmojis', () => ({ isOwner: false }));

/** The emojis that are sold can be sent in battles. */
export const ownsEmojis = (player: Player): boolean => emojisOf(player).isOwner;

export function gainEmojis(player: Player): void {
  emojisOf(player).isOwner = true;
}
