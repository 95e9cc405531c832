/*
 * Builds the form to edit a union's introduction from the shared `unionForm`, with a save button.
 */
import { UnionEditView } from '../../../../src/features/people/union/UnionEditView';
import { i18n } from '../../kit';
import { unionForm } from '../../unionForm';

export default unionForm({
  view: UnionEditView,
  caption: 'UI_UNION_INTRO',
  placeholder: 'UI_UNION_INTRO_PLACEHOLDER',
  confirm: { text: i18n('UI_SAVE') },
});
