import { i18n, plate, screen, title } from '../../kit';

export default screen(
  {},
  {
    button: plate(
      'pill',
      { size: [130, 48], edges: { top: 64, right: 14 } },
      { label: title(22, { text: i18n('UI_GUIDE_SKIP_BUTTON'), width: 110 }) },
    ),
  },
);
