import { call } from '../../../../engine';
import { PlantCombMainCP } from '../../../../src/features/garden/lineUp/PlantCombMainCP';
import { PlantMainComb } from '../../../../src/features/garden/lineUp/PlantMainComb';
import { PlantMainCombLibray } from '../../../../src/features/garden/lineUp/PlantMainCombLibray';
import { button, column, i18n, node } from '../../kit';

const openGuide = call('openGuide', { on: 'comb', component: 'PlantMainComb' });

export default node(
  { size: [720, 0], anchor: [0.5, 1], with: PlantCombMainCP },
  {
    comb: node(
      { size: [700, 480], anchor: [0.5, 1], with: PlantMainComb },
      {
        tipsBtn: button('gold', {
          size: [320, 76],
          at: [0, -40],
          text: i18n('UI_BATTLE_GUIDE'),
          icon: 'ui/atlas/main/task',
          click: openGuide,
        }),
        sugNode: node({ at: [0, -286] }),
      },
    ),
    libray: column({
      size: [720, 0],
      anchor: [0.5, 1],
      at: [0, -496],
      gap: 14,
      with: PlantMainCombLibray,
    }),
  },
);
