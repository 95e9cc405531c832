import type { MatchType } from '../../src/proto/codes';
import type { Code } from '../Code';
import type { GameServer } from '../GameServer';
import type { Player } from '../Player';

/** A feature's rules for the battles it offers. */
export interface Fight {
  /**
   * The code that keeps the player from a battle. Checked when a search begins and again when the
   * battle does, since the price may have been spent by then.
   */
  faultOf(player: Player): Code | undefined;
  /** The battle begins: takes the price. */
  begin?(player: Player): void;
  /** The server has lost the battle before its end: returns the price. */
  giveBack?(player: Player): void;
  /** The plants to fight with instead of the player's own deck. */
  deck?(player: Player): readonly { readonly bid: number; readonly evolved: number }[];
}

/** Undefined for battles that aren't found by a search. */
export const fightOf = ({ features }: GameServer, type: MatchType): Fight | undefined =>
  features.find(({ fights }) => fights?.[type])?.fights?.[type];
