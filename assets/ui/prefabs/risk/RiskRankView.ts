/*
 * Builds the full risk ranking: a scrolling list of rows and, below it, a line for the player's
 * own rank.
 */
import { RiskRankItem } from '../../../../src/features/events/risk/RiskRankItem';
import { RiskRankView } from '../../../../src/features/events/risk/RiskRankView';
import { column, label, line, list, node, row, sprite, title } from '../../kit';

/**
 * Badges and rank label share x -244, so a row should show one or the other. The name ends at -132
 * + 240 = 108 and the right-aligned stage begins at 268 - 150 = 118, which leaves 10 between them.
 */
const item = row(
  { size: [580, 92], with: RiskRankItem },
  {
    indexNodes: node(
      { at: [-244, 0] },
      [1, 2, 3].map((i) => sprite(`ui/atlas/rank/rankBg${i}`, { size: [60, 60], active: false })),
    ),
    rankLabel: title(32, { at: [-244, 0], width: 70 }),
    triopySprite: sprite('', { size: [58, 58], at: [-174, 0] }),
    nameLabel: label(26, { align: 'left', size: [240, 60], at: [-132, 0] }),
    stageLabel: label(26, { align: 'right', width: 150, at: [268, 0], color: '#8a6334' }),
  },
);

export default column(
  { width: 580, gap: 18, with: RiskRankView },
  {
    listView: list({ item, render: 'renderHandler', gap: 10, size: [580, 720] }),
    mine: line({ gap: 12, height: 50 }, { myRankTipLabel: label(28), myIndexLabel: title(34) }),
  },
);
