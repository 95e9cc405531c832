import type { NodeSpec } from '../../engine';
import { BoxContents } from '../../src/features/common/components/BoxContents';
import { grid, light, node, plate, sprite, title } from './kit';

const size = [164, 136] as const;

/** Coloured by quality, which needs a dark background. */
const name = { ground: plate('pill', { size: [150, 36], at: [0, -40] }) };

/** One kind of item that may be in the box. */
const item = plate(
  'cell',
  { size },
  {
    ...name,
    icon: sprite('', { size: [68, 77], at: [0, 20] }),
    desc: light(21, { at: [0, -40], width: 134 }),
    num: title(28, { align: 'right', at: [64, -2], width: 120 }),
    // The plants that are possible.
    infoBtn: node({ size }),
  },
);

/** What a box can hold, for windows that show a box. Its currency has a slot of its own. */
export const boxContents: NodeSpec = node(
  { size: [560, 136], with: BoxContents },
  {
    light: sprite('', { size: [560, 560] }),
    boxIcon: sprite('', { size: [150, 150] }),
    slot: plate(
      'cell',
      { size, at: [-176, 0] },
      {
        itemIcon: sprite('', { size: [84, 84], at: [0, 18] }),
        itemNum: title(27, { at: [0, -42], width: 148 }),
      },
    ),
    list: grid({ width: 516, gap: 12 }, { item }),
  },
);
