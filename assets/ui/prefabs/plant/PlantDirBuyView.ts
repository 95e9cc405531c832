import { PlantDirBuyView } from '../../../../src/mod/plant/PlantDirBuyView';
import { button, label, line, node, sprite, title } from '../../kit';

export default node(
  { size: [500, 380], with: PlantDirBuyView },
  {
    plantItem: node({ at: [0, 95], scale: 1.5 }),
    plantName: label(32, { at: [0, -25], width: 460 }),
    buyBtn: button(
      'green',
      { size: [260, 100], at: [0, -125], click: 'buy' },
      {
        price: line(
          { gap: 10, height: 56 },
          { priceIcon: sprite('', { size: [52, 52] }), desc: title(36, { width: 150 }) },
        ),
      },
    ),
  },
);
