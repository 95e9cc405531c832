/*
 * Lays out one gift row: the player card, a gift picture with a short text beside it, and two text
 * buttons. The buttons name their handlers as strings, so a renamed handler has to be renamed here
 * as well.
 */
import { FriendAwardItem } from '../../../../src/features/people/friend/FriendAwardItem';
import { i18n, label, plate, press, row, sprite } from '../../kit';
import { playerCard } from '../../playerCard';

/** Quiet, because the button that accepts everything shines below the list. */
const act = (text: Parameters<typeof i18n>[0], width: number, x: number, click: string) =>
  plate(
    'chat/act',
    { size: [width, 66], at: [x, 0], with: press(click) },
    { label: label(22, { text: i18n(text), width: width - 16, at: [0, 2] }) },
  );

/**
 * The buttons span 25 to 175 and 191 to 301, which leaves 16 between them and keeps the second
 * within the row's half width of 316.
 */
export default row(
  { size: [632, 120], with: FriendAwardItem },
  {
    player: playerCard({ at: [-258, 0] }, 215),
    gift: sprite('ui/atlas/friend/gift', { size: [30, 30], at: [-64, -18] }),
    descLab: label(22, { align: 'left', at: [-44, -20], width: 50 }),
    feedbackBtn: act('UI_FRIEND_VAL_FEEDBACK', 150, 100, 'onFeedbackBtn'),
    gainBtn: act('UI_GET_BTN', 110, 246, 'onGainBtn'),
  },
);
