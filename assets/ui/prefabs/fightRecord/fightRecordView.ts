/*
 * Lays out the list of battle records, with a notice for when there are none.
 */
import { asset, use } from '../../../../engine';
import { FightRecordView } from '../../../../src/features/battle/fightRecord/FightRecordView';
import { column, node, scroll } from '../../kit';
import { emptyList } from '../../peopleList';

/**
 * Passed to FightRecordView under this very name, so the constant and the property must be renamed
 * together.
 */
const itemPre = asset('prefab', 'ui/prefabs/fightRecord/fightRecordItem');

export default node(
  { size: [604, 860], with: use(FightRecordView, { itemPre }) },
  {
    empty: emptyList('ui/atlas/fightRecord/fightIcon', 'UI_FIGHT_RECORD_NONE'),
    scrollView: scroll(
      { size: [612, 860] },
      { content: column({ width: 612, gap: 14, padding: 8 }) },
    ),
  },
);
