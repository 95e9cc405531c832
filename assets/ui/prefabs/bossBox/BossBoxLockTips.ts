/*
 * A pill with a clock, a text and a countdown. The time has its own label, so that the countdown
 * leaves the words beside it alone.
 */
import { BossBoxLockTipsCP } from '../../../../src/features/events/bossBox/BossBoxLockTipsCP';
import { CountdownCP } from '../../../../src/ui/components/CountdownCP';
import { light, line, plate, sprite } from '../../kit';

export default plate(
  'pill',
  { size: [500, 48], with: BossBoxLockTipsCP },
  {
    words: line(
      { gap: 10, height: 40 },
      {
        clock: sprite('ui/atlas/season/clock', { size: [34, 34] }),
        tips: light(23),
        time: light(23, { with: CountdownCP }),
      },
    ),
  },
);
