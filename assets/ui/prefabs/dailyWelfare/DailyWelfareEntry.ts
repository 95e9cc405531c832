/*
 * Builds the board's entry for daily gifts, with a count that stays hidden until activated.
 */
import { DailyWelfareEntryCP } from '../../../../src/features/events/dailyWelfare/DailyWelfareEntryCP';
import { atEntry, entry } from '../../board';
import { count, i18n } from '../../kit';

export default entry(DailyWelfareEntryCP, 'ui/atlas/season/gifts', i18n('UI_BOARD_GIFTS'), {
  redPoint: count('2', { at: atEntry, active: false }),
});
