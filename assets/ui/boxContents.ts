import type { NodeSpec } from '../../engine';
import { BoxContents } from '../../src/features/common/components/BoxContents';
import { grid, light, node, plate, sprite, title } from './kit';

const size = [164, 136] as const;

/** Coloured by quality, which shows on dark ground only. */
const name = { ground: plate('pill', { size: [150, 36], at: [0, -40] }) };

/** One kind of thing that may be in the box. */
const item = plate(
  'cell',
  { size },
  {
    ...name,
    icon: sprite('', { size: [66, 66], at: [-40, 22] }),
    desc: light(21, { at: [0, -40], width: 134 }),
    // Below the sign: some are long.
    num: title(30, { align: 'left', at: [0, 5], width: 74 }),
    infoBtn: node(
      { size: [66, 66], at: [56, 42] },
      { sign: sprite('ui/frame/help', { size: [36, 40] }) },
    ),
  },
);

/** What a box can hold, for windows that show a box. The currency in it has a slot of its own. */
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
