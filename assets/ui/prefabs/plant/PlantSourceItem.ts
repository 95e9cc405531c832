/*
 * Lays out a card for one way to get a plant. The closed text and the jump button share the centre
 * [0, -86], so PlantSourceItem should have just one of them showing.
 */
import { PlantSourceItem } from '../../../../src/features/garden/plant/PlantSourceItem';
import { button, i18n, label, plate, sprite } from '../../kit';
import { theme } from '../../theme';

const size = [184, 270] as const;

export default plate(
  'row',
  { size, with: PlantSourceItem },
  {
    jumpIcon: sprite('', { size: [92, 92], at: [0, 72] }),
    desc: label(23, { size: [164, 62], at: [0, -12] }),
    closed: label(20, { size: [164, 74], at: [0, -86], color: theme.secondText }),
    jumpBtn: button('green', {
      size: [156, 74],
      at: [0, -86],
      text: i18n('UI_GO_TO'),
      click: 'jump',
    }),
  },
);
