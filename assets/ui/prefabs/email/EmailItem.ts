/*
 * Lays out one row of the mail list: a picture cell, a title over a time, and an open plate at the
 * right. The row itself carries the press on readEmail, so the open plates are only pictures of a
 * button.
 */
import { EmailItem } from '../../../../src/features/main/email/EmailItem';
import { count, i18n, label, plate, press, row, sprite, title } from '../../kit';
import { theme } from '../../theme';

/**
 * Both colours use the same size and position, so changing from one to the other needs only the
 * active flags.
 */
const open = (colour: 'green' | 'blue', active = true) =>
  plate(
    `button/${colour}`,
    { size: [136, 69], at: [206, 16], active },
    { label: title(26, { text: i18n('UI_MAIL_OPEN'), width: 112 }) },
  );

/**
 * Blue read starts visible and green gift starts hidden; with both active, gift would cover read.
 */
export default row(
  { with: [press('readEmail'), EmailItem] },
  {
    cell: plate(
      'cell',
      { size: [84, 89], at: [-232, 0] },
      { icon: sprite('', { size: [62, 62], at: [0, 1] }) },
    ),
    title: label(28, { align: 'left', size: [304, 66], at: [-176, 17] }),
    time: label(20, { align: 'left', width: 304, at: [-176, -36], color: theme.secondText }),
    read: open('blue'),
    gift: open('green', false),
    validTime: label(20, { width: 152, at: [206, -40], color: theme.secondText }),
    unread: count('!', { at: [276, 46], active: false }),
  },
);
