/*
 * A page for a long notice, stacked as scrolling text, a toggle and a green button that calls
 * confirm on being clicked.
 */
import { NoticeTextView } from '../../../../src/features/main/notice/NoticeTextView';
import { button, node, toggle } from '../../kit';
import { longText } from '../../longText';

export default node(
  { size: [560, 760], with: NoticeTextView },
  {
    ground: longText([560, 540], { at: [0, 110] }),
    toggle: toggle({ size: [320, 66], at: [0, -206], text: '' }),
    confirmBtn: button('green', { size: [300, 100], at: [0, -316], text: '', click: 'confirm' }),
  },
);
