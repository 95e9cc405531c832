/*
 * Lays out the body of a mail on a bubble plate: wrapped text from the top, a sideways strip along
 * the bottom, and a claim or delete button to the right of the strip.
 */
import { EmailContent } from '../../../../src/features/main/email/EmailContent';
import { button, i18n, label, line, plate, scroll } from '../../kit';

/** One of the buttons is next to the attachments. */
const place = { size: [156, 83] as const, edges: { right: 20, bottom: 15 } };

/**
 * Both buttons spread the same place, so they overlap exactly and delete is drawn over claim if
 * both are active. The strip ends at 22 + 354 = 376 and the buttons begin at 560 - 20 - 156 = 384,
 * which leaves only 8 between them.
 */
export default plate(
  'bubble',
  { size: [560, 240], anchor: 0.5, with: EmailContent },
  {
    textLab: label(24, {
      align: 'left',
      width: 512,
      wrap: true,
      anchor: [0, 1],
      edges: { left: 24, top: 20 },
    }),
    itemNode: scroll(
      { size: [354, 100], sideways: true, edges: { left: 22, bottom: 8 } },
      { content: line({ gap: 6, height: 89 }) },
    ),
    gainBtnNode: button('green', { ...place, text: i18n('UI_MAIL_GAIN'), click: 'onGainBtn' }),
    deleBtnNode: button('red', {
      ...place,
      text: i18n('UI_MAIL_DELE'),
      weighty: true,
      click: 'onDeleBtn',
    }),
  },
);
