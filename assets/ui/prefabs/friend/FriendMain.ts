/*
 * Lays out the framed page with a strip of tabs above an area for panels. The tab starts inactive
 * and the area starts empty, so only the frame and strip show until code fills them.
 */
import { FriendMain } from '../../../../src/features/people/friend/FriendMain';
import { fill, label, line, node, panel, stretched } from '../../kit';

/** A quiet tab on a strip. The mark is behind the chosen one. */
const menuNode = node(
  { size: [208, 66], active: false },
  {
    mark: stretched('ui/atlas/friend/chosen', { size: [208, 62], active: false }),
    label: label(24, { width: 180 }),
  },
);

/**
 * The panel area gets 1022 - 116 - 16 = 890, the height that FriendGift and FriendSelf are laid
 * out for.
 */
export default node(
  { size: [680, 1022], edges: { top: 108, bottom: 150 }, with: FriendMain },
  {
    ground: panel({ size: [680, 1022], edges: fill }),
    strip: stretched('ui/atlas/friend/strip', { size: [632, 70], edges: { top: 28 } }),
    tabs: line({ gap: 0, height: 66, edges: { top: 30 } }, { menuNode }),
    panels: node({ size: [648, 890], edges: { top: 116, bottom: 16 } }),
  },
);
