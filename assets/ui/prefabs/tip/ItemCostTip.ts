/*
 * Builds a confirmation for `ItemCostTipView`: an enlarged item, its number and a button with icon
 * and label.
 */
import { ItemCostTipView } from '../../../../src/features/common/components/ItemCostTipView';
import { button, line, node, sprite, title } from '../../kit';

/**
 * At scale 1.6 the 104 high item takes 166.4, so it ends near -13, above the number at -46.
 */
export default node(
  { size: [520, 340], with: ItemCostTipView },
  {
    itemNode: node({ size: [92, 104], at: [0, 70], scale: 1.6 }),
    num: title(34, { at: [0, -46], width: 480 }),
    confirmBtn: button(
      'green',
      { size: [280, 96], at: [0, -116], weighty: true, click: 'confirm' },
      {
        content: line(
          { gap: 12, height: 60 },
          { assetIcon: sprite('', { size: [54, 54] }), label: title(34, { width: 180 }) },
        ),
      },
    ),
  },
);
