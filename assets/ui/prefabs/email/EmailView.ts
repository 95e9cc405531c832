/*
 * Lays out the mail page: a scrolling column of mails, a notice for an empty list and a button
 * that claims everything. The notice and the button both start hidden, and the column declares no
 * rows of its own.
 */
import { asset, use } from '../../../../engine';
import { EmailView } from '../../../../src/features/main/email/EmailView';
import { button, column, i18n, label, node, scroll, sprite } from '../../kit';
import { theme } from '../../theme';

/**
 * EmailView receives both prefabs through these property names, so a rename has to be made in the
 * class too.
 */
const rows = {
  itemNode: asset('prefab', 'ui/prefabs/email/EmailItem'),
  contentPre: asset('prefab', 'ui/prefabs/email/EmailContent'),
};

/**
 * The list spans 58 + 407 = 465, the page's top edge, down to 58 - 407 = -349. The button's top is
 * at -413 + 48 = -365, which leaves 16 between them.
 */
export default node(
  { size: [588, 930], with: use(EmailView, rows) },
  {
    empty: node(
      { active: false },
      {
        icon: sprite('ui/atlas/mail/mail2', { size: [150, 150], at: [0, 60], opacity: 150 }),
        label: label(26, {
          text: i18n('UI_MAIL_NONE'),
          at: [0, -50],
          width: 500,
          color: theme.secondText,
        }),
      },
    ),
    scrollView: scroll(
      { size: [612, 814], at: [0, 58] },
      { content: column({ width: 612, gap: 14, padding: 8 }) },
    ),
    allBtn: button('green', {
      size: [280, 96],
      at: [0, -413],
      text: i18n('UI_MAIL_GAIN_ALL'),
      click: 'claimAll',
      active: false,
    }),
  },
);
