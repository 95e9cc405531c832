/*
 * Lays out a framed page with toggles at the top, an empty area for the chosen contents and an
 * invite button at the bottom.
 */
import { FriendRealMain } from '../../../../src/features/people/friend/FriendRealMain';
import { button, fill, i18n, line, node, panel, plate, title } from '../../kit';

/**
 * Starts active, unlike the tab in FriendMain, so this one shows from the start.
 */
const toggle = plate(
  'chip',
  { size: [270, 70] },
  {
    mark: plate('button/gold', { size: [270, 77], active: false }),
    label: title(24, { width: 240 }),
  },
);

/**
 * The content area ends 116 + 780 = 896 below the top and the button begins at 1022 - 22 - 92 =
 * 908, which leaves 12 between them.
 */
export default node(
  { size: [680, 1022], edges: { top: 108, bottom: 150 }, with: FriendRealMain },
  {
    ground: panel({ size: [680, 1022], edges: fill }),
    toggles: line({ gap: 16, height: 70, edges: { top: 30 } }, { toggle }),
    contextNode: node({ size: [632, 780], edges: { top: 116 } }),
    inviteNode: button('green', {
      size: [320, 92],
      edges: { bottom: 22 },
      text: i18n('UI_INVITE_FRIEND'),
      click: 'invite',
    }),
  },
);
