import { asset, use } from '../../../../engine';
import { FightRecordView } from '../../../../src/features/battle/fightRecord/FightRecordView';
import { column, node, scroll, sprite } from '../../kit';

const itemPre = asset('prefab', 'ui/prefabs/fightRecord/fightRecordItem');

export default node(
  { size: [604, 860], with: use(FightRecordView, { itemPre }) },
  {
    empty: sprite('ui/atlas/fightRecord/fightIcon', {
      size: [150, 150],
      opacity: 110,
      active: false,
    }),
    scrollView: scroll(
      { size: [612, 860] },
      { content: column({ width: 612, gap: 14, padding: 8 }) },
    ),
  },
);
