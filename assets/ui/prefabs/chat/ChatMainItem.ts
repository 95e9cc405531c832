/*
 * Lays out a single line of chat, stretched across its parent. The icon, description and message
 * follow each other from the left, so a longer description pushes the message along.
 */
import { ChatMainItem } from '../../../../src/features/people/chat/ChatMainItem';
import { light, line, node, rich, sprite } from '../../kit';
import { theme } from '../../theme';

export default node(
  { size: [672, 34], edges: { left: 0, right: 0 }, with: ChatMainItem },
  {
    words: line(
      { height: 34, gap: 8, anchor: [0, 0.5], edges: { left: 0 } },
      {
        chanelIcon: sprite('', { size: [26, 26] }),
        desc: light(20, { color: '#cfe9b0' }),
        richText: rich(20, { color: theme.white, atlas: 'ui/icons/emoji/emoji' }),
      },
    ),
  },
);
