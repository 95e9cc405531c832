import { burst, pop } from '../../celebration';
import { i18n, node, plate, title } from '../../kit';
import { theme } from '../../theme';

/** Shows for a moment on a feature whose lock has sprung off. */
export default node(
  {},
  {
    stars: burst(10, 170),
    sign: plate(
      'badge',
      { size: [120, 62], at: [0, 62], with: pop() },
      { label: title(34, { text: i18n('UI_GAIN_NEW'), width: 100, color: theme.white }) },
    ),
  },
);
