/*
 * Puts the shared daily gifts in a window with a title and a close button. DailyWelfare2 uses the
 * same gifts, so changing them affects both.
 */
import { DailyWelfare } from '../../../../src/features/events/dailyWelfare/DailyWelfare';
import { dailyGifts } from '../../dailyGifts';
import { i18n, panel, screen, shade, signButton, titleBar } from '../../kit';

export default screen(
  { with: DailyWelfare },
  {
    dim: shade(),
    window: panel(
      { size: [648, 886] },
      {
        ...dailyGifts,
        titleBar: titleBar({ text: i18n('UI_DAILY_TITLE'), at: [0, 440] }),
        closeBtn: signButton('close', { at: [294, 424], click: 'close' }),
      },
    ),
  },
);
