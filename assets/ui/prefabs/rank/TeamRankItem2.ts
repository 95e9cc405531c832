/*
 * Lays out one team member, with player and deck placed from the same x.
 */
import { TeamRankItem2 } from '../../../../src/features/people/rank/TeamRankItem2';
import { node } from '../../kit';
import { deckBeside, ranked } from '../../standing';

export default node(
  { size: [530, 96], with: TeamRankItem2 },
  { player: ranked(-216, 470), plantNode: deckBeside(-216) },
);
