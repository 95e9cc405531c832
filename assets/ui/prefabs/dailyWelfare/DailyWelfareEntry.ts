import { DailyWelfareEntryCP } from '../../../../src/features/events/dailyWelfare/DailyWelfareEntryCP';
import { badge, i18n, node, sprite, title } from '../../kit';

/** Like the icons of the other features. */
export default node(
  { size: [104, 116], with: DailyWelfareEntryCP },
  {
    icon: sprite('ui/atlas/season/gifts', { size: [80, 80], at: [0, 14] }),
    desc: title(20, { text: i18n('UI_DAILY_TITLE'), width: 124, at: [0, -36] }),
    redPoint: badge('2', { at: [40, 46], scale: 0.8, active: false }),
  },
);
