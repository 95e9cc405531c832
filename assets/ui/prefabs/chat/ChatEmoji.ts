/*
 * Shows the emoji in a scrolling grid within a panel; the grid holds a single item.
 */
import { use } from '../../../../engine';
import { ChatEmojiView } from '../../../../src/features/people/chat/ChatEmojiView';
import { grid, node, panel, scroll, sprite } from '../../kit';

/**
 * The numbers give exactly five columns: 5 * 66 + 4 * 42 + 2 * 37 = 572.
 */
export default node(
  { size: [620, 400], with: use(ChatEmojiView, { quickClose: true }) },
  {
    win: panel(
      { size: [620, 400] },
      {
        scrollView: scroll(
          { size: [572, 352] },
          {
            content: grid(
              { width: 572, gap: 42, padding: 37 },
              { item: sprite('', { size: [66, 66] }) },
            ),
          },
        ),
      },
    ),
  },
);
