/*
 * Lays out one award cell for a mail: picture, amount and a hidden overlay with a check mark.
 */
import { AwardItem } from '../../../../src/features/main/email/AwardItem';
import { node, plate, sprite, title } from '../../kit';
import { theme } from '../../theme';

/**
 * The mask comes last so that, once active, its shade dims both the picture and the amount.
 */
export default plate(
  'cell',
  { size: [84, 89], with: AwardItem },
  {
    icon: sprite('', { size: [62, 62], at: [0, 3] }),
    num: title(20, { align: 'right', width: 76, at: [38, -26] }),
    mask: node(
      { size: [84, 84], active: false },
      {
        shade: plate('plain', { size: [72, 72], color: theme.cell.face, opacity: 170 }),
        check: sprite('ui/frame/check', { size: [44, 48], color: theme.progress.upper }),
      },
    ),
  },
);
