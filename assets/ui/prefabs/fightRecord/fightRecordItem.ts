/*
 * Lays out one battle record: result at the left, player and score above, a line of plants below,
 * and a report button at the right.
 */
import { FightRecordItem } from '../../../../src/features/battle/fightRecord/FightRecordItem';
import { button, label, line, node, plate, sprite, title } from '../../kit';
import { board } from '../../results';

/**
 * The score is anchored by its right edge at 192, so longer numbers grow left, away from the
 * report button at 208. The plants start at -184 and overlap by 20: five that are 80 wide would
 * take 320.
 */
export default node(
  { size: [588, 176], with: FightRecordItem },
  {
    bgSp: board('ui/atlas/fightRecord/yellowBg', { size: [588, 176] }),
    fightIcon: sprite('', { size: [72, 72], at: [-238, 34] }),
    resultLab: title(26, { at: [-238, -40], width: 100 }),
    lvIcon: plate('level', { size: [48, 40], at: [-152, 48] }),
    levelLabel: title(22, { at: [-152, 49], width: 42 }),
    playerName: label(28, { align: 'left', at: [-120, 48], size: [210, 56] }),
    score: line(
      { anchor: [1, 0.5], at: [192, 48], gap: 6, height: 36 },
      { icon: sprite('ui/atlas/fight/trophy', { size: [34, 34] }), scoreLab: title(24) },
    ),
    plantNode: line({ anchor: [0, 0.5], at: [-184, -32], gap: -20, height: 80 }),
    report: button(
      'red',
      { size: [72, 73], at: [244, 36], icon: '', click: 'onReportBtn' },
      {
        flag: sprite('ui/atlas/fight/surrender', { size: [34, 38] }),
      },
    ),
  },
);
