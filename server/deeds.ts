import { MatchType } from '../src/proto/codes';
import { kindOf } from '../src/rules/battleKinds';
import type { Player } from './Player';

/** A player in a battle, with the plants they fight with. */
export interface Fighter {
  readonly player: Player;
  readonly cards: readonly { readonly bid: number; readonly evo: number }[];
}

/** Something a player has done, for every feature that counts it. */
export type Deed =
  | {
      readonly kind: 'battle';
      readonly type: MatchType;
      /** As stated by the result: players who fight together never lose. */
      readonly won: boolean;
      /** Somebody gave up at once. It counts for no task; otherwise two accounts could do this all day. */
      readonly isWorthless?: boolean;
      readonly rounds: number;
      /** The partner has hardly fought, so this doesn't count as a team. */
      readonly isAlone?: boolean;
      /** Killed on the player's own path. */
      readonly bosses: number;
      readonly score: number;
      readonly others: readonly Fighter[];
    }
  /** The player's name or sex has changed. */
  | { readonly kind: 'rename' }
  /** The player has reached a new level. */
  | { readonly kind: 'level'; readonly level: number }
  | { readonly kind: 'card'; readonly card: 'vip' | 'month'; readonly begins: boolean }
  /** A chest was opened, wherever it came from. */
  | { readonly kind: 'chest'; readonly chest: number }
  | { readonly kind: 'plantLevel'; readonly plant: number; readonly level: number }
  | { readonly kind: 'evolve'; readonly plant: number }
  /** The first login of a day. */
  | { readonly kind: 'login' }
  /** The player has looked into a shop. */
  | { readonly kind: 'shop'; readonly shop: number }
  | { readonly kind: 'build'; readonly build: number }
  | { readonly kind: 'pay'; readonly yuan: number };

/** A victory in versus, which includes the tutorial's battles: they look the same to the player. */
export function isVictory(deed: Deed): boolean {
  if (deed.kind !== 'battle' || !deed.won || deed.isWorthless) return false;
  const { form, isTutorial } = kindOf(deed.type);
  return deed.type === MatchType.BATTLE_TYPE_AGAINST || (form === 'versus' && !!isTutorial);
}

/** Tells all features what a player has done, after it has been booked. */
export function did(player: Player, deed: Deed): void {
  player.server.tellFeatures(`Deed '${deed.kind}'`, (feature) => feature.hears?.(player, deed));
}
