/*
 * Lays out the window for inviting friends: a shade, and a panel with a picture above a list whose
 * rows are filled by `fillRow`.
 */
import { InviteFriendView } from '../../../../src/features/people/xyx/InviteFriendView';
import { i18n, list, panel, screen, shade, signButton, sprite, titleBar } from '../../kit';

/**
 * Four rows of 152 with gaps of 14 take 650 of the list's 670.
 */
export default screen(
  { with: InviteFriendView },
  {
    dim: shade(),
    panel: panel(
      { size: [660, 1010] },
      {
        titleBar: titleBar({ text: i18n('UI_INVITE_FRIEND'), at: [0, 500] }),
        visitors: sprite('ui/atlas/xyx/visitors', { at: [0, 330] }),
        listView: list({
          size: [612, 670],
          at: [0, -122],
          item: 'ui/prefabs/xyx/InviteFriendItem',
          render: 'fillRow',
          gap: 14,
        }),
        closeNode: signButton('close', { at: [296, 488], click: 'close' }),
      },
    ),
  },
);
