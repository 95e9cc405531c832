/*
 * Announces a boss in a panel over a dimmed screen. The picture and most texts are fixed here; the
 * large time label starts without a text and waits for code to set it.
 */
import { GuideBossView } from '../../../../src/features/start/guide/GuideBossView';
import { dim, i18n, label, panel, screen, sprite, title, titleBar } from '../../kit';

/**
 * Children are drawn in this order, so the rays lie over the mask and behind the panel. At 900
 * across they reach out around its 600 by 520.
 */
export default screen(
  { with: GuideBossView },
  {
    mask: dim({ with: [] }),
    rays: sprite('ui/frame/rays', { size: [900, 900] }),
    win: panel(
      { size: [600, 520] },
      {
        head: titleBar(
          { at: [0, 250] },
          { titleLabel: title(42, { text: i18n('UI_GUIDE_BOSS_TITILE1'), width: 360 }) },
        ),
        boss: sprite('fight/model/2101', { size: [150, 150], at: [-170, 90] }),
        titleLabel2: title(40, { text: i18n('UI_GUIDE_BOSS_TITLE2'), at: [80, 150], width: 340 }),
        timeLabel: title(84, { at: [80, 62], color: '#ffd95a' }),
        timeTip: label(26, { text: i18n('UI_GUIDE_BOSS_TIME_TIP'), at: [0, -40], width: 540 }),
        tipLabel1: label(26, { text: i18n('UI_GUIDE_BOSS_TIP1'), at: [0, -110], width: 540 }),
        tipLabel2: label(26, { text: i18n('UI_GUIDE_BOSS_TIP2'), at: [0, -160], width: 540 }),
      },
    ),
  },
);
