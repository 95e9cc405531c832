/*
 * Builds the list of join requests for `UnionApplyView`, with a note for an empty list and a
 * button that refuses all.
 */
import { UnionApplyView } from '../../../../src/features/people/union/UnionApplyView';
import { button, i18n, node } from '../../kit';
import { emptyList, peopleList } from '../../peopleList';

/**
 * The list takes 690 of the 800 height; the button below it ends at -395, just inside the edge.
 */
export default node(
  { size: [628, 800], with: UnionApplyView },
  {
    listView: peopleList('union/UnionApplyItem', [636, 690], 54),
    tip: emptyList('ui/atlas/union/requests', 'UI_UNION_NO_REQUESTS', 60),
    cancelNode: button('red', {
      size: [280, 90],
      at: [0, -350],
      text: i18n('UI_UNION_REFUSE_ALL'),
      click: 'cancel',
    }),
  },
);
