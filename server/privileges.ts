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

const alarms: Record<Card, ReturnType<typeof alarm>> = {
  month: alarm((player) => did(player, { kind: 'card', card: 'month', begins: false })),
  vip: alarm((player) => did(player, { kind: 'card', card: 'vip', begins: false })),
};

export const endOfCard = (player: Player, card: Card): number => endsOf(player)[card];

const holds = (player: Player, card: Card) => player.server.seconds < endsOf(player)[card];

/** A second chest lines up, ten draws cost less, and diamonds come each day. */
export const hasMonthCard = (player: Player): boolean => holds(player, 'month');

/** The lanes for VIPs are open. */
export const isVip = (player: Player): boolean => holds(player, 'vip');

/** Everybody hears of a card's end by its deed, if the player is here then. */
export function watchCards(player: Player): void {
  for (const [card, end] of Object.entries(endsOf(player)) as [Card, number][]) {
    alarms[card](player, end > player.server.seconds ? end : null);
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
