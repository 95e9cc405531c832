import { DeckCards } from '../../../../src/features/people/rank/DeckCards';
import { TeamRankItem2 } from '../../../../src/features/people/rank/TeamRankItem2';
import { line, node } from '../../kit';
import { playerCard } from '../../playerCard';

export default node(
  { size: [490, 96], with: TeamRankItem2 },
  {
    player: playerCard({ at: [-196, 0] }, 190),
    plantNode: line({ gap: -52, height: 50, anchor: [1, 0.5], at: [240, 0], with: DeckCards }),
  },
);
