import { DeckCards } from '../../../../src/features/people/rank/DeckCards';
import { rankItem } from '../../../../src/features/people/rank/rankItem';
import { label, line, row, sprite, title } from '../../kit';
import { playerCard } from '../../playerCard';

export default row(
  { size: [588, 116], with: rankItem },
  {
    rankNumBg: sprite('', { size: [58, 58], at: [-254, 0] }),
    rankNum: title(24, { at: [-254, 0], width: 54 }),
    player: playerCard({ at: [-178, 0] }, 190),
    plant: line({ gap: -52, height: 50, anchor: [1, 0.5], at: [282, -16], with: DeckCards }),
    up: label(20, { at: [258, 34], width: 60, color: '#3fa52a' }),
    down: label(20, { at: [258, 34], width: 60, color: '#e0452f' }),
  },
);
