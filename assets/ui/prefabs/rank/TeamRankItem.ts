import { TeamRankItem } from '../../../../src/features/people/rank/TeamRankItem';
import { label, row, sprite, title } from '../../kit';
import member from './TeamRankItem2';

export default row(
  { size: [588, 236], with: TeamRankItem },
  {
    rankNumBg: sprite('', { size: [58, 58], at: [-254, -10] }),
    rankNum: title(24, { at: [-254, -10], width: 54 }),
    round: label(24, { align: 'left', at: [-214, 96], width: 300 }),
    member0: { ...member, at: [40, 36] },
    member1: { ...member, at: [40, -64] },
  },
);
