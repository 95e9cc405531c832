/*
 * Builds the panel for choosing a head adornment: a preview with a dress button, three tabs and a
 * scrolling grid. HeadAdornView sits on the root, and the list component asks its `renderHandler`
 * to fill the cells. The preview, the tabs and the grid are stacked in 640 units of height without
 * overlap.
 */
import { asset, call, ref, ScrollView, Sprite, use } from '../../../../engine';
import { HeadAdornView } from '../../../../src/features/account/headAdorn/HeadAdornView';
import { ListView2 } from '../../../../src/ui/lists/ListView2';
import { badge, button, i18n, label, node, row, scroll, tab, tabs, title } from '../../kit';

/**
 * The face and the bubble take the same place at the left. The bubble's sprite has no picture
 * here; its custom size and sliced type let a later one stretch to 200 by 84.
 */
const look = row(
  { size: [588, 240] },
  {
    face: node({ size: [96, 96], at: [-186, 0], scale: 1.8 }),
    bubble: node(
      {
        size: [200, 84],
        at: [-176, 7],
        with: use(Sprite, { _sizeMode: 'custom', _type: 'sliced' }),
      },
      { bubbleiconLabel: label(24, { width: 176 }) },
    ),
    headKuangLabel: title(30, { align: 'left', at: [-60, 82], width: 336 }),
    heanNameLabel: label(24, { align: 'left', at: [-60, 42], width: 336 }),
    condLabel: label(22, { align: 'left', at: [-60, 8], width: 336 }),
    btnNode: button(
      'green',
      { size: [220, 80], at: [50, -62], click: 'onDress' },
      { label: title(28, { width: 190 }) },
    ),
  },
);

/**
 * The number picks the caption, so 2 gives `UI_HEADADORN_DESC2`, and only 1 starts checked. The
 * red dot starts hidden.
 */
const kind = (type: 1 | 2 | 3) =>
  tab(
    { text: i18n(`UI_HEADADORN_DESC${type}`), checked: type === 1, click: 'onTab' },
    { RedPoint: badge('', { at: [78, 26], active: false }) },
  );

/**
 * Five cells of 110 with four gaps of 8 take 582, which leaves 10 of the 592 wide view for the
 * margins. Change the cell width, column count or view width together.
 */
const list = use(ListView2, {
  scrollView: ref('listView', ScrollView),
  _prefab: asset('prefab', 'ui/prefabs/headInfo/HeadAdornItem'),
  renderHandler: call('renderHandler'),
  column: 5,
  spacingX: 8,
  spacingY: 10,
  margin: { x: 4, y: 4, z: 6, w: 6 },
});

/**
 * The spread copies the preview and adds its position. `listView` must keep its name, because the
 * list finds its scroll view through it.
 */
export default node(
  { size: [588, 640], with: HeadAdornView },
  {
    look: { ...look, at: [0, 200] },
    tabs: tabs(
      { gap: 16, height: 66, at: [0, 32] },
      { tab1: kind(1), tab2: kind(2), tab3: kind(3) },
    ),
    listView: scroll({ size: [592, 300], at: [0, -164], with: list }, { content: {} }),
  },
);
