import { alarm } from './alarm';
import { did } from './deeds';
import { kept } from './kept';
import type { Player } from './Player';
import { DAY } from './time';

/** A card that is bought for a limited time. */
export type Card = 'month' | 'vip';

const DAYS = 30;

/** When the cards expire, in seconds. */
const endsOf = kept('cards', (): Record<Card, number> => ({ month: 0, vip: 0 }));

/** The expirations that have been announced. */
const toldOf = kept('toldCards', (): Record<Card, number> => ({ month: 0, vip: 0 }));

function tellEnd(player: Player, card: Card): void {
  did(player, { kind: 'card', card, begins: false });
  toldOf(player)[card] = endsOf(player)[card];
}

/** Whoever is away is told on their return: until then, the mails with their rewards might expire. */
const alarmFor = (card: Card) =>
  alarm((player) => {
    if (player.connection) tellEnd(player, card);
  });

const alarms = { month: alarmFor('month'), vip: alarmFor('vip') };

export const endOfCard = (player: Player, card: Card): number => endsOf(player)[card];

const holds = (player: Player, card: Card) => player.server.seconds < endsOf(player)[card];

/** With it, a second chest can be queued, ten draws cost less, and diamonds arrive each day. */
export const hasMonthCard = (player: Player): boolean => holds(player, 'month');

/** Whether the VIP lanes are open. */
export const isVip = (player: Player): boolean => holds(player, 'vip');

/**
 * Unclaimed rewards on the VIP lanes still belong to the player after the card has expired, until
 * that is announced.
 */
export const ownsVipLanes = (player: Player): boolean => endsOf(player).vip > toldOf(player).vip;

/** Announces a card's expiry when it happens, or at the latest when the player returns. */
export function watchCards(player: Player): void {
  for (const [card, end] of Object.entries(endsOf(player)) as [Card, number][]) {
    const isOver = end <= player.server.seconds;
    alarms[card](player, isOver ? null : end);
    if (isOver && end > toldOf(player)[card]) tellEnd(player, card);
  }
}

/** Another card extends the time. */
export function addCard(player: Player, card: Card): void {
  const ends = endsOf(player);
  ends[card] = Math.max(ends[card], player.server.seconds) + DAYS * DAY;
  watchCards(player);
  did(player, { kind: 'card', card, begins: true });
}

const emojisOf = kept('paidEmojis', () => ({ isOwner: false }));

/** The emojis on sale can be sent in battles once the player owns them. */
export const ownsEmojis = (player: Player): boolean => emojisOf(player).isOwner;

export function gainEmojis(player: Player): void {
  emojisOf(player).isOwner = true;
}
