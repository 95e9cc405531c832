/*
 * Builds the list for `UnionApplySelfView`, which fills the whole height, and a note for an empty
 * list.
 */
import { UnionApplySelfView } from '../../../../src/features/people/union/UnionApplySelfView';
import { node } from '../../kit';
import { emptyList, peopleList } from '../../peopleList';

export default node(
  { size: [632, 800], with: UnionApplySelfView },
  {
    listView: peopleList('union/UnionItem', [640, 800], 0),
    tip: emptyList('ui/atlas/union/asked', 'UI_UNION_NONE_ASKED', 20),
  },
);
