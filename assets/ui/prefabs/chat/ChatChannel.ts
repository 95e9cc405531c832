/*
 * Frames a scrolling column for chat channels in a panel. The column starts without rows, and the
 * scroll area leaves 24 free on every side, as (620 - 572) / 2 shows.
 */
import { use } from '../../../../engine';
import { ChatChannelView } from '../../../../src/features/people/chat/ChatChannelView';
import { column, node, panel, scroll } from '../../kit';

export default node(
  { size: [620, 760], with: use(ChatChannelView, { quickClose: true }) },
  {
    win: panel(
      { size: [620, 760] },
      {
        scrollView: scroll(
          { size: [572, 712] },
          { content: column({ width: 572, gap: 12, padding: 6 }) },
        ),
      },
    ),
  },
);
