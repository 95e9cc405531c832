/*
 * Draws one cell of the arena's awards: the prize on a card and below it a piece of the progress
 * bar with a mark on it. The pieces are 125 wide in a cell of 124, so neighbours overlap by 1 and
 * no seam shows when cells touch. The outline is 20 high behind a track of 12, which leaves 4
 * above and below. The filled piece covers the track exactly once it is switched on.
 */
import { ArenaAwardItem } from '../../../../src/features/events/arena/ArenaAwardItem';
import { Sparks } from '../../../../src/ui/components/Sparks';
import { i18n, node, plate, sprite, stretched, title } from '../../kit';
import { theme } from '../../theme';

export default node(
  { size: [124, 196], with: ArenaAwardItem },
  {
    // The bars of all cells form a single one.
    back: plate('plain', { size: [125, 20], at: [0, -70], color: theme.outline }),
    track: plate('plain', { size: [125, 12], at: [0, -70], color: '#8f7360' }),
    barNode: plate('plain', { size: [125, 12], at: [0, -70], active: false, color: '#7fce3a' }),
    bg: stretched('ui/atlas/season/cell', { size: [112, 132], at: [0, 26] }),
    rays: sprite('ui/frame/rays', { size: [150, 150], at: [0, 36], active: false }),
    item: node({ at: [0, 30], scale: 0.84 }),
    // The whole cell takes the tap.
    claim: plate(
      'button/green',
      { size: [112, 52], at: [0, -22], active: false },
      { caption: title(22, { text: i18n('UI_CLAIM'), width: 92 }) },
    ),
    sparks: node(
      { at: [0, 30], with: Sparks },
      { spark: sprite('ui/frame/star', { size: [36, 36], active: false }) },
    ),
    mask: sprite('ui/atlas/season/tick', { size: [40, 40], at: [40, 74], active: false }),
    mark: sprite(
      'ui/atlas/season/mark',
      { size: [50, 50], at: [0, -70] },
      { rankNumLab: title(24, { width: 44 }) },
    ),
  },
);
