/*
 * Lays out a team's row with its rank, its round and two members.
 */
import { TeamRankItem } from '../../../../src/features/people/rank/TeamRankItem';
import { label, row, sprite, title } from '../../kit';
import member from './TeamRankItem2';

/**
 * Spreading copies the imported member, so both places differ without changing it; 100 apart
 * leaves a gap of 4.
 */
export default row(
  { size: [628, 244], with: TeamRankItem },
  {
    rankNumBg: sprite('', { size: [58, 58], at: [-274, -10] }),
    rankNum: title(24, { at: [-274, -10], width: 54 }),
    round: label(24, { align: 'left', at: [-234, 96], width: 300 }),
    member0: { ...member, at: [42, 36] },
    member1: { ...member, at: [42, -64] },
  },
);
