/*
 * Builds a strip with two headings on the left and one row of game icons on the right. The two
 * components need each other: XYXLoop finds the list by the key `list`, and the list calls XYXLoop
 * back through `path`. `with` comes after the caller's props, so these can change the size but not
 * the component.
 */
import { asset, below, call, type NodeSpec, use } from '../../engine';
import { XYXLoop } from '../../src/features/people/xyx/XYXLoop';
import { CellListView } from '../../src/ui/lists/CellListView';
import { column, i18n, node, type Props, title } from './kit';

/**
 * A cell is 104 wide, so five with gaps of 4 take 536 of the list's 540.
 */
const ICON = asset('prefab', 'ui/prefabs/xyx/HuTuiIcon');

/** Advertised games below a battle's result. `path` leads to the node from the view's root. */
export const promoted = (path: string, props: Props): NodeSpec =>
  node(
    {
      size: [690, 140],
      ...props,
      with: use(XYXLoop, { listView: below('list', CellListView), boxId: 'result' }),
    },
    {
      headings: column(
        { at: [-275, 0], gap: 4, width: 130 },
        {
          friends: title(26, { text: i18n('UI_PROMO_FRIENDS'), width: 130 }),
          best: title(22, { text: i18n('UI_PROMO_BEST'), width: 130 }),
        },
      ),
      list: node({
        size: [540, 136],
        at: [70, 0],
        with: use(CellListView, {
          item: ICON,
          horizontal: false,
          row: 1,
          col: 5,
          spaceX: 4,
          renderHandler: call('renderXYXPromoList', { on: path, component: 'XYXLoop' }),
        }),
      }),
    },
  );
