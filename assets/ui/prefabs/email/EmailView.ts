import { asset, use } from '../../../../engine';
import { EmailView } from '../../../../src/mod/email/EmailView';
import { button, column, label, node, scroll, spoken, sprite } from '../../kit';
import { theme } from '../../theme';

const rows = {
  itemNode: asset('prefab', 'ui/prefabs/email/EmailItem'),
  contentPre: asset('prefab', 'ui/prefabs/email/EmailContent'),
};

export default node(
  { size: [588, 860], with: use(EmailView, rows) },
  {
    empty: node(
      { active: false },
      {
        icon: sprite('ui/atlas/mail/mail2', { size: [150, 150], at: [0, 60], opacity: 150 }),
        label: label(26, {
          text: spoken('暂无邮件', 'No mail at the moment'),
          at: [0, -50],
          width: 500,
          color: theme.secondText,
        }),
      },
    ),
    scrollView: scroll(
      { size: [612, 744], at: [0, 58] },
      { content: column({ width: 612, gap: 14, padding: 8 }) },
    ),
    allBtn: button('green', {
      size: [280, 96],
      at: [0, -378],
      text: spoken('全部领取', 'Claim all'),
      click: 'claimAll',
      active: false,
    }),
  },
);
