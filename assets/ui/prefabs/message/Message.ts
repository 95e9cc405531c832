/*
 * Holds the pill in which MessageView shows a short message.
 */
import { Label, use } from '../../../../engine';
import { MessageView } from '../../../../src/ui/MessageView';
import { node, plate, screen } from '../../kit';
import { theme } from '../../theme';

/**
 * The line height of 42 fits within the pill's 52.
 */
const text = use(Label, { _fontSize: 28, _lineHeight: 42, _align: 'center' });

/**
 * The pill starts hidden and is placed relative to its parent, 170 below the middle.
 */
export default screen(
  { with: MessageView },
  {
    // Below the middle, where gains are shown.
    place: node(
      { at: [0, -170] },
      {
        msgItem: plate(
          'pill',
          { size: [500, 52], active: false },
          { msg: node({ with: text, color: theme.white }) },
        ),
      },
    ),
  },
);
