/*
 * Combines a section for the suggested line-up with a list of further ones below it. Each has its
 * own component, and PlantCombMainCP sits on the node around them. The list's column starts empty.
 */
import { call } from '../../../../engine';
import { PlantCombMainCP } from '../../../../src/features/garden/lineUp/PlantCombMainCP';
import { PlantMainComb } from '../../../../src/features/garden/lineUp/PlantMainComb';
import { PlantMainCombLibray } from '../../../../src/features/garden/lineUp/PlantMainCombLibray';
import { column, i18n, label, node, plate, press, sprite, title } from '../../kit';
import { onward } from '../../plantPage';

/**
 * Names the node and component that handle the click, because openGuide belongs to PlantMainComb
 * and not to the root's component. Renaming comb breaks it.
 */
const openGuide = call('openGuide', { on: 'comb', component: 'PlantMainComb' });

/**
 * Anchors at the top let the contents extend downwards from y = 0. The first section is 300 high
 * and the list starts at -318, so 18 remain between them.
 */
export default node(
  { size: [720, 0], anchor: [0.5, 1], with: PlantCombMainCP },
  {
    comb: node(
      { size: [720, 300], anchor: [0.5, 1], with: PlantMainComb },
      {
        desc: title(28, {
          text: i18n('UI_GROUP_TITLE'),
          align: 'left',
          at: [-334, -36],
          width: 400,
        }),
        tipsBtn: node(
          { size: [270, 66], at: [215, -36], with: press(openGuide) },
          {
            ground: plate('board', { size: [270, 60] }),
            icon: sprite('ui/atlas/main/task', { size: [38, 38], at: [-102, 0] }),
            label: label(24, { text: i18n('UI_BATTLE_GUIDE'), at: [4, 0], width: 160 }),
            arrow: { ...onward, at: [112, 0] },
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
