/*
 * Shows world channels in a scrolling column inside a panel, with one row in place that holds just
 * a centred name.
 */
import { use } from '../../../../engine';
import { ChatWorldChannelView } from '../../../../src/features/people/chat/ChatWorldChannelView';
import { column, label, node, panel, row, scroll } from '../../kit';

/**
 * The widths are nested: 460 less 24 on both sides gives 412, less 6 of padding gives 400.
 */
export default node(
  { size: [460, 640], with: use(ChatWorldChannelView, { quickClose: true }) },
  {
    win: panel(
      { size: [460, 640] },
      {
        scrollView: scroll(
          { size: [412, 592] },
          {
            content: column(
              { width: 412, gap: 10, padding: 6 },
              { item: row({ size: [400, 84] }, { desc: label(28, { width: 360 }) }) },
            ),
          },
        ),
      },
    ),
  },
);
