/*
 * Lays out a full-screen page with a row of chips at the upper left and an empty node that covers
 * the screen. The chip starts inactive, so nothing shows until code fills both.
 */
import { FriendMainEntry } from '../../../../src/features/people/friend/FriendMainEntry';
import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { fill, line, node, plate, title } from '../../kit';

/**
 * The mark is declared before the label so that it is drawn behind the text.
 */
const menuNode = plate(
  'chip',
  { size: [138, 66], active: false },
  {
    mark: plate('button/gold', { size: [138, 73], active: false }),
    label: title(28, { size: [112, 62] }),
  },
);

/** The tabs are where other pages show the player, up to the currencies. */
export default node(
  { size: [720, 1280], edges: fill, with: [BelowNotch, FriendMainEntry] },
  {
    tabs: line(
      { gap: 8, height: 66, anchor: [0, 0.5], edges: { left: 16, top: 14 } },
      { menuNode },
    ),
    libraysNode: node({ size: [720, 1280], edges: fill }),
  },
);
