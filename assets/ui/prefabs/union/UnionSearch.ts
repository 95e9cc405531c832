/*
 * Lays out the union search: a text field and its button above a list of unions, with a notice for
 * when nothing is found.
 */
import { UnionSearchView } from '../../../../src/features/people/union/UnionSearchView';
import { button, i18n, node, textField } from '../../kit';
import { emptyList, peopleList } from '../../peopleList';

/**
 * The field ends at -84 + 230 = 146 and the button starts at 236 - 75 = 161, a gap of 15.
 */
export default node(
  { size: [632, 900], with: UnionSearchView },
  {
    editBox: textField({
      size: [460, 72],
      at: [-84, 404],
      placeholder: i18n('UI_UNION_SEARCH_PLACEHOLDER'),
    }),
    confirmNode: button('blue', {
      size: [150, 80],
      at: [236, 402],
      text: i18n('UI_SEARCH'),
      click: 'confirm',
    }),
    listView: peopleList('union/UnionItem', [640, 790], -50),
    tip: emptyList('ui/atlas/union/search', 'UI_UNION_SEARCH_NOT', -20),
  },
);
