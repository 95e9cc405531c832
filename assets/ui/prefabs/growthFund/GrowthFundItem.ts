/*
 * Lays out one target: texts and a progress bar at the left, rewards in the middle, and a button
 * or a tick at the right. Those two share x 214 and the tick starts hidden, so they have to be
 * swapped. The ready background lies between the usual ground and the body, so it can be switched
 * on without covering the texts.
 */
import { use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { GrowthFundItemCP } from '../../../../src/features/events/growthFund/GrowthFundItemCP';
import {
  badge,
  button,
  label,
  line,
  node,
  progress,
  row,
  sprite,
  stretched,
  title,
} from '../../kit';
import { theme } from '../../theme';

/**
 * As wide as the rows in GrowthFund. Four of these with gaps of 10 need 526, which fits the list's
 * height of 536.
 */
const size = [588, 124] as const;

/**
 * The negative gap lets the boxes of neighbouring rewards overlap by 26, which keeps the row short
 * of the button.
 */
export default node(
  { size, with: GrowthFundItemCP },
  {
    ground: row({ size }),
    readyBg: stretched('ui/atlas/task/ready', { size, active: false }),
    body: node(
      { size },
      {
        title: label(25, { align: 'left', at: [-266, 38], width: 226 }),
        desc: label(21, { align: 'left', at: [-266, 8], width: 226, color: theme.secondText }),
        bar: progress(
          { size: [216, 28], at: [-158, -28] },
          { progress: title(18, { width: 190 }) },
        ),
        rewards: line(
          { gap: -26, height: 100, at: [52, 0], with: use(RewardRow, { cellScale: 0.7 }) },
          {},
        ),
      },
    ),
    takeSprite: button(
      'blue',
      { size: [128, 80], at: [214, -2], click: 'click' },
      { label: title(28, { width: 108, at: [0, 4] }) },
    ),
    tagNode: sprite('ui/atlas/season/tick', { size: [52, 52], at: [214, 0], active: false }),
    red: badge('1', { at: [276, 42], active: false }),
  },
);
