import { WebView } from '../../../../engine';
import { UpdateNotificationView } from '../../../../src/mod/notice/UpdateNotificationView';
import { column, node, rich, row, scroll } from '../../kit';

const size = [560, 680] as const;
const textWidth = size[0] - 56;

export default node(
  { size, with: UpdateNotificationView },
  {
    web: node({ size, with: WebView }),
    richNode: row(
      { size },
      {
        text: scroll(
          { size: [textWidth, size[1] - 40] },
          {
            content: column(
              { width: textWidth },
              { richText: rich(26, { width: textWidth, at: [-textWidth / 2, 0] }) },
            ),
          },
        ),
      },
    ),
  },
);
