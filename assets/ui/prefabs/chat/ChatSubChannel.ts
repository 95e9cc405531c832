/*
 * Shows subchannels in a scrolling column. It comes with one row, which has a name on the left and
 * a fixed text for a full channel on the right.
 */
import { ChatSubChannelView } from '../../../../src/features/people/chat/ChatSubChannelView';
import { column, i18n, label, node, row, scroll } from '../../kit';
import { theme } from '../../theme';

/**
 * The row is 488 wide because the padding takes 6 from each side of 500.
 */
export default node(
  { size: [500, 560], with: ChatSubChannelView },
  {
    scrollView: scroll(
      { size: [500, 560] },
      {
        content: column(
          { width: 500, gap: 12, padding: 6 },
          {
            item: row(
              { size: [488, 90] },
              {
                desc: label(28, { align: 'left', at: [-216, 0], width: 330 }),
                desc2: label(24, {
                  text: i18n('UI_CHAT_CHANNEL_FULL'),
                  ...{ align: 'right', at: [216, 0], width: 110, color: theme.secondText },
                }),
              },
            ),
          },
        ),
      },
    ),
  },
);
