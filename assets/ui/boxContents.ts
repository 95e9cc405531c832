import type { NodeSpec } from '../../engine';
import { BoxContents } from '../../src/mod/common/BoxContents';
import { grid, node, plate, sprite, title } from './kit';

/** One kind of thing that may be in the box. */
const item = plate(
  'cell',
  { size: [272, 104] },
  {
    icon: sprite('', { size: [68, 68], at: [-86, 0] }),
    desc: title(22, { align: 'left', width: 166, at: [-40, 17] }),
    num: title(26, { align: 'left', width: 130, at: [-40, -18] }),
    infoBtn: node(
      { size: [66, 66], at: [102, -14] },
      { sign: sprite('ui/frame/help', { size: [42, 46] }) },
    ),
  },
);

/** What a box can hold, for windows that show a box. */
export const boxContents: NodeSpec = node(
  { size: [560, 104], with: BoxContents },
  {
    light: sprite('', { size: [560, 560] }),
    boxIcon: sprite('', { size: [150, 150] }),
    list: grid({ width: 560, gap: 16 }, { item }),
  },
);
