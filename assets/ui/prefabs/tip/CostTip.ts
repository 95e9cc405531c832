/*
 * Builds a confirmation for `CostTipView`: a text above a button that shows an icon beside a
 * label.
 */
import { CostTipView } from '../../../../src/features/common/components/CostTipView';
import { button, label, line, node, sprite, title } from '../../kit';

/**
 * The button is centred at -72 and 96 high, so it ends at -120, 10 above the node's lower edge.
 */
export default node(
  { size: [520, 260], with: CostTipView },
  {
    desc: label(28, { size: [520, 120], at: [0, 66] }),
    confirmBtn: button(
      'green',
      { size: [280, 96], at: [0, -72], weighty: true, click: 'confirm' },
      {
        content: line(
          { gap: 12, height: 60 },
          { assetIcon: sprite('', { size: [54, 54] }), label: title(34, { width: 180 }) },
        ),
      },
    ),
  },
);
