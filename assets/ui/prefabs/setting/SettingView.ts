/*
 * Holds the scrolling settings list, 612 wide in a 588 node, so it overhangs by 12 on either side.
 */
import { SettingView } from '../../../../src/features/account/setting/SettingView';
import { column, node, scroll } from '../../kit';

export default node(
  { size: [588, 800], with: SettingView },
  {
    scrollView: scroll(
      { size: [612, 800], edges: { top: 0, bottom: 0 } },
      { content: column({ width: 612, gap: 14 }) },
    ),
  },
);
