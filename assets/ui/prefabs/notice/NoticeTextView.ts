import { NoticeTextView } from '../../../../src/mod/notice/NoticeTextView';
import { button, column, node, rich, row, scroll, toggle } from '../../kit';

const width = 560;
const textWidth = width - 56;

export default node(
  { size: [width, 760], with: NoticeTextView },
  {
    ground: row(
      { size: [width, 540], at: [0, 110] },
      {
        text: scroll(
          { size: [textWidth, 500] },
          {
            content: column(
              { width: textWidth },
              { richText: rich(26, { width: textWidth, at: [-textWidth / 2, 0] }) },
            ),
          },
        ),
      },
    ),
    toggle: toggle({ size: [320, 66], at: [0, -206], text: '' }),
    confirmBtn: button('green', { size: [300, 100], at: [0, -316], text: '', click: 'confirm' }),
  },
);
