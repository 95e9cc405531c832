/*
 * Shows the credits as one scrolling rich text over a dark mask, under ProducerView.
 */
import { ProducerView } from '../../../../src/features/account/setting/ProducerView';
import { column, dim, node, rich, screen, scroll } from '../../kit';
import { theme } from '../../theme';

/**
 * The 900 high blank after the text lets its end scroll up until it is 100 below the top of the
 * 1000 high view.
 */
export default screen(
  { with: ProducerView },
  {
    mask: dim({ opacity: 210 }),
    scrollview: scroll(
      { size: [640, 1000] },
      {
        content: column(
          { width: 640, gap: 0 },
          {
            richText: rich(28, { align: 'center', width: 620, color: theme.white }),
            blankSp: node({ size: [640, 900] }),
          },
        ),
      },
    ),
  },
);
