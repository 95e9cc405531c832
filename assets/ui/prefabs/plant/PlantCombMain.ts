import { call } from '../../../../engine';
import { PlantCombMainCP } from '../../../../src/features/garden/lineUp/PlantCombMainCP';
import { PlantMainComb } from '../../../../src/features/garden/lineUp/PlantMainComb';
import { PlantMainCombLibray } from '../../../../src/features/garden/lineUp/PlantMainCombLibray';
import { column, i18n, label, node, plate, press, sprite, title } from '../../kit';
import { theme } from '../../theme';

const openGuide = call('openGuide', { on: 'comb', component: 'PlantMainComb' });

export default node(
  { size: [720, 0], anchor: [0.5, 1], with: PlantCombMainCP },
  {
    comb: node(
      { size: [720, 300], anchor: [0.5, 1], with: PlantMainComb },
      {
        desc: title(28, {
          text: i18n('UI_GROUP_TITLE'),
          align: 'left',
          at: [-330, -36],
          width: 400,
        }),
        tipsBtn: plate(
          'chip',
          { size: [244, 66], at: [214, -36], with: press(openGuide) },
          {
            icon: sprite('ui/atlas/main/task', { size: [38, 38], at: [-92, 0] }),
            label: label(22, {
              text: i18n('UI_BATTLE_GUIDE'),
              at: [6, 0],
              width: 150,
              color: theme.panel.border,
            }),
          },
        ),
        sugNode: node({ at: [0, -193] }),
      },
    ),
    libray: column({
      size: [720, 0],
      anchor: [0.5, 1],
      at: [0, -318],
      gap: 14,
      with: PlantMainCombLibray,
    }),
  },
);
