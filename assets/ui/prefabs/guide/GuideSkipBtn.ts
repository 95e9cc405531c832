import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { i18n, plate, screen, title } from '../../kit';

export default screen(
  { with: BelowNotch },
  {
    // Between the opponent's cards and the hole that their monsters come from.
    button: plate(
      'pill',
      { size: [70, 60], at: [219, 0], edges: { top: 76 } },
      { label: title(22, { text: i18n('UI_GUIDE_SKIP_BUTTON'), width: 60 }) },
    ),
  },
);
