import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { i18n, plate, screen, title } from '../../kit';

export default screen(
  { with: BelowNotch },
  {
    button: plate(
      'pill',
      { size: [118, 60], edges: { top: 76, right: 14 } },
      { label: title(22, { text: i18n('UI_GUIDE_SKIP_BUTTON'), width: 96 }) },
    ),
  },
);
