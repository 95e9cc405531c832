/*
 * Shows a notice as a web page in a window over a dimmed screen. Below the page come a toggle and
 * a button whose click calls confirm, both handled through NoticeView.
 */
import { WebView } from '../../../../engine';
import { NoticeView } from '../../../../src/features/main/notice/NoticeView';
import { button, dim, node, panel, screen, toggle } from '../../kit';

export default screen(
  { with: NoticeView },
  {
    mask: dim(),
    window: panel(
      { size: [648, 1000] },
      {
        web: node({ size: [580, 740], at: [0, 96], with: WebView }),
        toggle: toggle({ size: [320, 66], at: [0, -320], text: '' }),
        confirmBtn: button('green', {
          size: [300, 100],
          at: [0, -410],
          text: '',
          click: 'confirm',
        }),
      },
    ),
  },
);
