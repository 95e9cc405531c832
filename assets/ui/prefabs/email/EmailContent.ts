import { EmailContent } from '../../../../src/mod/email/EmailContent';
import { button, label, line, node, plate } from '../../kit';

/** Beside the attachments stands one of the buttons. */
const place = { size: [156, 83] as const, edges: { right: 20, bottom: 15 }, text: '' };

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
    itemNode: node(
      { size: [350, 100], edges: { left: 22, bottom: 6 } },
      { content: line({ gap: 10, height: 89, anchor: [0, 0.5], at: [-175, 0] }) },
    ),
    gainBtnNode: button('green', { ...place, click: 'onGainBtn' }),
    deleBtnNode: button('red', { ...place, click: 'onDeleBtn' }),
  },
);
