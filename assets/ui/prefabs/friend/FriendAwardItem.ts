import { FriendAwardItem } from '../../../../src/features/people/friend/FriendAwardItem';
import { button, i18n, row } from '../../kit';
import { playerCard } from '../../playerCard';

export default row(
  { size: [632, 120], with: FriendAwardItem },
  {
    player: playerCard({ at: [-258, 0] }),
    feedbackBtn: button('gold', {
      size: [150, 80],
      at: [120, -2],
      text: i18n('UI_FRIEND_VAL_FEEDBACK'),
      click: 'onFeedbackBtn',
    }),
    gainBtn: button('green', {
      size: [110, 80],
      at: [252, -2],
      text: i18n('UI_GET_BTN'),
      click: 'onGainBtn',
    }),
  },
);
