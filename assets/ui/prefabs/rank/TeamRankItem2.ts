import { TeamRankItem2 } from '../../../../src/features/people/rank/TeamRankItem2';
import { node } from '../../kit';
import { deckBeside, ranked } from '../../standing';

export default node(
  { size: [490, 96], with: TeamRankItem2 },
  { player: ranked(-196, 430), plantNode: deckBeside(-196) },
);
