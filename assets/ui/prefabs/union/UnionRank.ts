/*
 * Shows the union ranking as a single list, with rows from the UnionRankItem prefab.
 */
import { UnionRankView } from '../../../../src/features/people/union/UnionRankView';
import { node } from '../../kit';
import { peopleList } from '../../peopleList';

export default node(
  { size: [628, 900], with: UnionRankView },
  { listView: peopleList('union/UnionRankItem', [636, 900], 0) },
);
