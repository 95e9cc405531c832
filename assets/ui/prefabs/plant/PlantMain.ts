import { asset, call, Layout, type NodeSpec, ref, use } from '../../../../engine';
import { PlantMain } from '../../../../src/features/garden/plant/PlantMain';
import { PlantMainDeck } from '../../../../src/features/garden/plant/PlantMainDeck';
import { PlantMainLibray } from '../../../../src/features/garden/plant/PlantMainLibray';
import { VirtualListLayout } from '../../../../src/ui/VirtualListLayout';
import { fossilDeck } from '../../fossilDeck';
import { button, column, line, node, plate, title } from '../../kit';
import { gemEntry, pageTab } from '../../plantPage';

const library = (method: string) =>
  call(method, { on: 'librayNode', component: 'PlantMainLibray' });

const battleDeck = plate(
  'box',
  { size: [700, 372], with: PlantMainDeck },
  {
    desc: title(30, { align: 'left', at: [-322, 142], width: 360 }),
    attrBtn: button(
      'blue',
      {
        size: [220, 66],
        at: [218, 142],
        click: call('showAttrDesc', { on: 'deck/battleDeck', component: 'PlantMainDeck' }),
      },
      { attrNum: title(24, { width: 190 }) },
    ),
    groups: line({ gap: 10, height: 66, at: [0, 68] }, { group: pageTab(156, 'checkmark') }),
    // Room for all five from the start: the first ones don't move aside for the next.
    items: line({ gap: -23, size: [588, 188], fixed: true, at: [0, -66], scale: 1.2 }),
  },
);

/** A grid of cells, and beside it the layers in which their parts stand. It lies in the page's scroll view. */
function cells(name: string, item: string, render: string, layers: readonly string[]): NodeSpec {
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
    // Its layout does nothing: it says that the page's height is no affair of the list.
    { ...place, with: Layout },
    {
      [`${name}List`]: node({ ...place, with: list }),
      ...Object.fromEntries(layers.map((layer) => [layer, node()])),
    },
  );
}

const heading = (children: Record<string, NodeSpec>) => node({ size: [700, 66] }, children);

export default column(
  {
    size: [720, 0],
    anchor: [0.5, 1],
    gap: 14,
    fixed: true,
    with: use(PlantMain, { deckNodes: [ref('deck'), ref('fossilDeck')] }),
  },
  {
    menus: line({ gap: 10, height: 66 }, { menuNode: pageTab(300) }),
    deck: node({ size: [700, 372] }, { battleDeck }),
    fossilDeck,
    librayNode: column(
      { size: [720, 0], anchor: [0.5, 1], gap: 10, with: PlantMainLibray },
      {
        gemEntry,
        head: heading({
          libray: title(28, { align: 'left', at: [-334, 0], width: 420 }),
          sortNode: button(
            'blue',
            { size: [220, 66], at: [226, 0], click: library('switchSort') },
            { label: title(24, { width: 190 }) },
          ),
        }),
        collectItems: cells('collect', 'PlantMainItem', 'renderCollectedHandler', [
          'plant',
          'anim',
          'mid',
          'label',
        ]),
        head2: heading({ libray2: title(28, { align: 'left', at: [-334, 0], width: 660 }) }),
        notCollectItems: cells('notCollect', 'PlantLockMainItem', 'renderNotCollectedHandler', [
          'plant',
          'label',
        ]),
      },
    ),
  },
);
