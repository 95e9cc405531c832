/*
 * Offers a single plant for direct purchase: the enlarged plant, its name and description, and a
 * button with the price.
 */
import { PlantDirBuyView } from '../../../../src/features/garden/plant/PlantDirBuyView';
import { button, label, line, node, sprite, title } from '../../kit';
import { theme } from '../../theme';

/**
 * The price is laid out as a line, which keeps icon and amount side by side; the click calls buy.
 */
export default node(
  { size: [500, 460], with: PlantDirBuyView },
  {
    plantItem: node({ at: [0, 135], scale: 1.5 }),
    plantName: label(32, { at: [0, 15], width: 460 }),
    plantDesc: label(24, { at: [0, -50], width: 440, wrap: true, color: theme.secondText }),
    buyBtn: button(
      'green',
      { size: [260, 100], at: [0, -165], weighty: true, click: 'buy' },
      {
        price: line(
          { gap: 10, height: 56 },
          { priceIcon: sprite('', { size: [52, 52] }), desc: title(36, { width: 150 }) },
        ),
      },
    ),
  },
);
