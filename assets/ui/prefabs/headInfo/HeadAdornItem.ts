/*
 * Builds one cell of the head adornment grid, able to show either a picture or a sample text
 * bubble. Both share one spot, and the text, name pill, highlight and red dot start hidden.
 */
import { HeadAdornItemCP } from '../../../../src/features/account/headAdorn/HeadAdornItemCP';
import { badge, i18n, light, node, plate, sprite } from '../../kit';
import { theme } from '../../theme';

const size = [110, 124] as const;

/**
 * The highlight is 8 units larger than the cell both ways, so it shows as a rim of 4 around it.
 */
export default node(
  { size, with: HeadAdornItemCP },
  {
    higHlight: plate('button/gold', { size: [118, 132], active: false }),
    bg: plate('cell', { size: [106, 118], at: [0, 2.5] }),
    headSprite: sprite('', { size: [82, 82], at: [0, 8] }),
    bubbleLabel: light(22, { text: 'Abc', color: theme.text, at: [0, 8], active: false }),
    base: plate(
      'pill',
      { size: [100, 30], at: [0, -40], active: false },
      { nameLabel: light(18, { text: i18n('UI_HEADADORN_DESC7'), width: 90 }) },
    ),
    redPoint: badge('!', { at: [42, 48], active: false }),
  },
);
