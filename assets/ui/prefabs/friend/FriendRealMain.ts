import { FriendRealMain } from '../../../../src/features/people/friend/FriendRealMain';
import { button, i18n, line, node, panel, plate, title } from '../../kit';

const toggle = plate(
  'chip',
  { size: [270, 70] },
  {
    mark: plate('button/gold', { size: [270, 77], active: false }),
    label: title(24, { width: 240 }),
  },
);

export default node(
  { size: [680, 1022], edges: { top: 108 }, with: FriendRealMain },
  {
    ground: panel({ size: [680, 1022] }),
    toggles: line({ gap: 16, height: 70, at: [0, 446] }, { toggle }),
    contextNode: node({ size: [632, 780], at: [0, 8] }),
    inviteNode: button('green', {
      size: [320, 92],
      at: [0, -444],
      text: i18n('UI_INVITE_FRIEND'),
      click: 'invite',
    }),
  },
);
