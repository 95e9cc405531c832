import type { MatchType } from '../../src/proto/codes';
import type { Code } from '../Code';
import type { GameServer } from '../GameServer';
import type { Player } from '../Player';

/** What a feature decides of the battles to which it leads. */
export interface Fight {
  /**
   * The code that keeps the player from one. Whoever looks for a battle is asked, and again when that
   * begins: by then he may have spent what it costs.
   */
  faultOf(player: Player): Code | undefined;
  /** It begins, and takes what it costs. */
  begin?(player: Player): void;
  /** The server has lost it before its end: what it cost comes back. */
  giveBack?(player: Player): void;
  /** What the player fights with, in place of his own deck. */
  deck?(player: Player): readonly { readonly bid: number; readonly evolved: number }[];
}

/** None for battles that no feature leads to by a search. */
export const fightOf = ({ features }: GameServer, type: MatchType): Fight | undefined =>
  features.find(({ fights }) => fights?.[type])?.fights?.[type];
