/*
 * Builds the form to found a union from the shared `unionForm`, with a name field, a priced button
 * and a line about the required level.
 */
import { UnionCreateCP } from '../../../../src/features/people/union/UnionCreateView';
import { UnionEData } from '../../../data/union';
import { foundingPrice } from '../../foundingPrice';
import { i18n, label } from '../../kit';
import { theme } from '../../theme';
import { unionForm } from '../../unionForm';

/**
 * Read once as the module loads. If the table entry or its limit is missing, the text gets 0 and
 * loading doesn't fail.
 */
const { vp_limit = 0 } = UnionEData.UnionStaticEData ?? {};

export default unionForm(
  {
    view: UnionCreateCP,
    caption: 'UI_UNION_NAME',
    placeholder: 'UI_UNION_CREATE_PLACEHOLDER',
    confirm: {
      text: i18n('UI_CREATE'),
      price: foundingPrice,
      weighty: true,
      size: [340, 96],
      at: [0, -426],
    },
  },
  {
    needLv: label(20, {
      text: i18n('UI_UNION_NEXT_LV_DESC', vp_limit),
      at: [0, -364],
      width: 500,
      color: theme.secondText,
    }),
  },
);
