/*
 * Offers a web page and a long text in the same place, for UpdateNotificationView to choose
 * between.
 */
import { WebView } from '../../../../engine';
import { UpdateNotificationView } from '../../../../src/features/main/notice/UpdateNotificationView';
import { node } from '../../kit';
import { longText } from '../../longText';

const size = [560, 680] as const;

export default node(
  { size, with: UpdateNotificationView },
  {
    web: node({ size, with: WebView }),
    richNode: longText(size),
  },
);
