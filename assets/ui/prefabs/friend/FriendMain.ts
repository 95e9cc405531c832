import { FriendMain } from '../../../../src/features/people/friend/FriendMain';
import { fill, line, node, panel, plate, title } from '../../kit';

/** A small tab; the mark lies behind the chosen one. */
const menuNode = plate(
  'chip',
  { size: [204, 70], active: false },
  {
    mark: plate('button/gold', { size: [204, 77], active: false }),
    label: title(24, { width: 180 }),
  },
);

export default node(
  { size: [680, 1022], edges: { top: 108, bottom: 150 }, with: FriendMain },
  {
    ground: panel({ size: [680, 1022], edges: fill }),
    tabs: line({ gap: 10, height: 70, edges: { top: 30 } }, { menuNode }),
    panels: node({ size: [648, 890], edges: { top: 116, bottom: 16 } }),
  },
);
