import { MatchType } from '../src/proto/codes';
import { kindOf } from '../src/rules/battleKinds';
import type { Player } from './Player';

/** Somebody in a battle, with the plants that he fights with. */
export interface Fighter {
  readonly player: Player;
  readonly cards: readonly { readonly bid: number; readonly evo: number }[];
}

/** What a player has done, for all who count it. */
export type Deed =
  | {
      readonly kind: 'battle';
      readonly type: MatchType;
      /** As the result says: those who fight together never lose. */
      readonly won: boolean;
      /**
       * Somebody gave up at once, or the player has beaten him before today. It counts for no task, or two
       * accounts would do so all day.
       */
      readonly isWorthless?: boolean;
      /** The winner had beaten the other before today: neither has won or lost anything. */
      readonly isRepeated?: boolean;
      readonly rounds: number;
      /** His partner has hardly fought: they are no team. */
      readonly isAlone?: boolean;
      /** Killed on the player's own path. */
      readonly bosses: number;
      readonly score: number;
      readonly others: readonly Fighter[];
    }
  /** The player has another name or sex. */
  | { readonly kind: 'rename' }
  /** The player's own level. */
  | { readonly kind: 'level'; readonly level: number }
  | { readonly kind: 'card'; readonly card: 'vip' | 'month'; readonly begins: boolean }
  /** Any chest was opened, wherever it came from. */
  | { readonly kind: 'chest'; readonly chest: number }
  | { readonly kind: 'plantLevel'; readonly plant: number; readonly level: number }
  | { readonly kind: 'evolve'; readonly plant: number }
  /** The first one of a day. */
  | { readonly kind: 'login' }
  /** The player has looked into a shop. */
  | { readonly kind: 'shop'; readonly shop: number }
  | { readonly kind: 'build'; readonly build: number }
  | { readonly kind: 'pay'; readonly yuan: number };

/** In versus. The tutorial's battles look the same to who fights them. */
export function isVictory(deed: Deed): boolean {
  if (deed.kind !== 'battle' || !deed.won || deed.isWorthless) return false;
  const { form, isTutorial } = kindOf(deed.type);
  return deed.type === MatchType.BATTLE_TYPE_AGAINST || (form === 'versus' && !!isTutorial);
}

/** Tells all features what a player has done, once it is booked. */
export function did(player: Player, deed: Deed): void {
  player.server.tellFeatures(`Deed '${deed.kind}'`, (feature) => feature.hears?.(player, deed));
}
