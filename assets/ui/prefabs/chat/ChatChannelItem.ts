/*
 * Lays out one row for a chat channel, with a picture on the left, a name and time above, and a
 * line of chat below.
 */
import { ChatChannelItem } from '../../../../src/features/people/chat/ChatChannelItem';
import { label, rich, row, sprite } from '../../kit';
import { theme } from '../../theme';

const second = { color: theme.secondText };

/**
 * The channel icon and the face share one centre, so one of them has to be hidden.
 */
export default row(
  { size: [560, 110], with: ChatChannelItem },
  {
    channelIcon: sprite('', { size: [68, 68], at: [-226, 0] }),
    face: sprite('', { size: [72, 72], at: [-226, 0] }),
    levIcon: sprite('', { size: [34, 34], at: [-164, 22] }),
    desc: label(26, { align: 'left', at: [-138, 22], width: 220 }),
    chat: rich(22, { at: [-176, -20], atlas: 'ui/icons/emoji/emoji', ...second }),
    time: label(18, { align: 'right', at: [236, 22], width: 150, ...second }),
  },
);
