import { PlantCobItem } from '../../../../src/features/garden/lineUp/PlantCobItem';
import { button, line, node, sprite, title } from '../../kit';

export default node(
  { size: [116, 196], with: PlantCobItem },
  {
    itemNode: node({ at: [0, 36] }),
    checkBtn: button(
      'green',
      { size: [112, 68], at: [0, -62], click: 'getJump' },
      {
        content: line(
          { gap: 4, height: 36 },
          { priceIcon: sprite('', { size: [34, 34] }), desc: title(24, { width: 96 }) },
        ),
      },
    ),
  },
);
