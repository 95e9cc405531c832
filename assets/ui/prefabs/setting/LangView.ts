/*
 * Builds the language list, whose column starts empty and is filled from the langItem prefab given
 * to LangView.
 */
import { asset, use } from '../../../../engine';
import { LangView } from '../../../../src/features/account/setting/LangView';
import { column, node, scroll } from '../../kit';

const langItem = asset('prefab', 'ui/prefabs/setting/langItem');

/**
 * With buttons 96 high, padding 30 and gap 24, two rows need 30 + 96 + 24 + 96 + 30 = 276, the
 * height of the view; more rows scroll.
 */
export default node(
  { size: [520, 276], with: use(LangView, { langItem }) },
  {
    scrollView: scroll(
      { size: [520, 276] },
      { content: column({ width: 520, gap: 24, padding: 30 }) },
    ),
  },
);
