import { Alignment, asset, call, Layout, type NodeSpec, ref, use } from '../../../../engine';
import { PlantMain } from '../../../../src/features/garden/plant/PlantMain';
import { PlantMainDeck } from '../../../../src/features/garden/plant/PlantMainDeck';
import { PlantMainLibray } from '../../../../src/features/garden/plant/PlantMainLibray';
import { VirtualListLayout } from '../../../../src/ui/lists/VirtualListLayout';
import { fossilDeck } from '../../fossilDeck';
import { column, label, line, node, plate, press, sprite, title } from '../../kit';
import { gemEntry, onward, panelTab, shelf } from '../../plantPage';
import { theme } from '../../theme';

const library = (method: string) =>
  call(method, { on: 'librayNode', component: 'PlantMainLibray' });

/** Includes the header with the tabs, and the shadow. */
const PANEL = 278;
/** From the panel's middle down to that of the gems. */
const BELOW = 192;
const HEAD = 92;
const GAP = 8;

/** A deck's number; golden for the chosen one. */
const group = node(
  { size: [66, 66] },
  {
    ground: plate('board', { size: [50, 50] }),
    checkmark: plate('button/gold', { size: [58, 61], active: false }),
    label: label(26, { width: 44 }),
  },
);

const battleDeck = plate(
  'box',
  { size: [700, PANEL], at: [0, 4], with: PlantMainDeck },
  {
    groups: line({ gap: 0, height: 66, at: [196, HEAD] }, { group }),
    // With room for all five from the start, the first ones don't move when the next appear.
    items: line({ gap: -23, size: [588, 188], fixed: true, at: [0, -34], scale: 1.2 }),
    // Next to the gems, below the panel.
    attrBtn: shelf(
      {
        at: [178, -BELOW],
        with: press(call('showAttrDesc', { on: 'deck/battleDeck', component: 'PlantMainDeck' })),
      },
      {
        icon: sprite('ui/frame/star', { size: [38, 38], at: [-138, 0] }),
        attrNum: label(24, { align: 'left', at: [-108, 0], width: 220 }),
        arrow: onward,
      },
    ),
  },
);

/** The board behind the cells grows with their list. */
const around = use(Alignment, {
  _left: -14,
  _right: -14,
  _top: -14,
  _bottom: -14,
  _mode: 'always',
});

/** A grid of cells, with the layers for their parts next to it. It is in the page's scroll view. */
function cells(
  name: string,
  item: string,
  render: string,
  layers: Record<string, NodeSpec>,
): NodeSpec {
  const list = use(VirtualListLayout, {
    _content: ref(`librayNode/${name}Items/${name}List`),
    _itemPrefab: asset('prefab', `ui/prefabs/plant/${item}`),
    renderHandler: library(render),
    renderCountByFrame: 5,
    type: 'grid',
    spacingX: 8,
    spacingY: 10,
  });
  const place = { size: [672, 0], anchor: [0.5, 1] } as const;
  return node(
    // The layout does nothing except keep the list from adapting the page's height.
    { ...place, with: Layout },
    {
      ground: plate('board', { size: [700, 0], with: around }),
      [`${name}List`]: node({ ...place, with: list }),
      ...layers,
    },
  );
}

const heading = (children: Record<string, NodeSpec>) => node({ size: [700, 60] }, children);

export default column(
  {
    size: [720, 0],
    anchor: [0.5, 1],
    gap: GAP,
    fixed: true,
    with: use(PlantMain, { deckNodes: [ref('deck'), ref('fossilDeck')] }),
  },
  {
    deck: node({ size: [700, PANEL] }, { battleDeck }),
    fossilDeck,
    // Without a height of its own, because its tabs are in the header of the panel above.
    menus: line(
      { gap: 4, at: [-140, 0] },
      { menuNode: panelTab(192, [0, PANEL / 2 + HEAD + GAP + 4]) },
    ),
    librayNode: column(
      { size: [720, 0], anchor: [0.5, 1], gap: 10, with: PlantMainLibray },
      {
        gemEntry,
        head: heading({
          libray: title(28, { align: 'left', at: [-334, 4], width: 420 }),
          sortNode: node(
            { size: [190, 66], at: [241, 4], with: press(library('switchSort')) },
            {
              ground: plate('board', { size: [190, 50] }),
              label: label(22, { width: 164, color: theme.panel.border }),
            },
          ),
        }),
        collectItems: cells('collect', 'PlantMainItem', 'renderCollectedHandler', {
          plant: node(),
          anim: node(),
          mid: node(),
          label: node(),
        }),
        head2: heading({ libray2: title(28, { align: 'left', at: [-334, 4], width: 660 }) }),
        notCollectItems: cells('notCollect', 'PlantLockMainItem', 'renderNotCollectedHandler', {
          plant: node({ opacity: 150 }),
          label: node(),
        }),
      },
    ),
  },
);
