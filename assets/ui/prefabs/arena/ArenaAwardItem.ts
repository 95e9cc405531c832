import { ArenaAwardItem } from '../../../../src/features/events/arena/ArenaAwardItem';
import { i18n, node, plate, sprite, stretched, title } from '../../kit';

export default node(
  { size: [124, 196], with: ArenaAwardItem },
  {
    back: plate('progressBack', { size: [126, 20], at: [0, -70] }),
    barNode: plate('progress', { size: [124, 14], at: [0, -70], active: false }),
    bg: stretched('ui/atlas/season/cell', { size: [112, 132], at: [0, 26] }),
    item: node({ at: [0, 30], scale: 0.84 }),
    // The whole cell takes the tap.
    claim: plate(
      'button/green',
      { size: [112, 52], at: [0, -22], active: false },
      { caption: title(22, { text: i18n('UI_CLAIM'), width: 92 }) },
    ),
    mask: sprite('ui/atlas/season/tick', { size: [40, 40], at: [40, 74], active: false }),
    mark: sprite(
      'ui/atlas/season/mark',
      { size: [50, 50], at: [0, -70] },
      { rankNumLab: title(24, { width: 44 }) },
    ),
  },
);
