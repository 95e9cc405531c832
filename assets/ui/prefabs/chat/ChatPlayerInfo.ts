/*
 * Shows a small menu of actions for a player, in a panel with an arrow at its left side. The root
 * fills its parent, while the panel takes up just a part of it.
 */
import { ChatPlayerInfo } from '../../../../src/features/people/chat/ChatPlayerInfo';
import { column, fill, i18n, label, node, panel, press, sprite } from '../../kit';

/**
 * Follows the parameter of i18n, so a wrong key fails to compile.
 */
type Name = Parameters<typeof i18n>[0];

const act = (icon: string, text: Name, click: string) =>
  node(
    { size: [280, 66], with: press(click) },
    {
      icon: sprite(icon, { size: [40, 40], at: [-106, 0] }),
      label: label(24, { text: i18n(text), align: 'left', at: [-72, 0], width: 200 }),
    },
  );

/**
 * The panel's height follows from its rows: 6 * 66 = 396, plus 8 above and 8 below, makes 412.
 * Adding or removing an action means changing it too.
 */
export default node(
  { size: [720, 1280], edges: fill, with: ChatPlayerInfo },
  {
    win: panel(
      { size: [300, 412] },
      {
        arrow: sprite('ui/atlas/chat/arrow', { size: [24, 36], at: [-160, 60] }),
        list: column(
          { width: 280, gap: 0, anchor: [0.5, 1], edges: { top: 8 } },
          {
            playerInfo: act('ui/atlas/chat/profile', 'UI_CHAT_PLAY_INFO', 'OnPlayerInfo'),
            pvp: act('ui/atlas/friend/team', 'UI_CHAT_PLAY_INFO_PVP', 'OnPvp'),
            pve: act('ui/atlas/friend/fight', 'UI_CHAT_PLAY_INFO_PVE', 'OnPve'),
            report: act('ui/atlas/chat/report', 'UI_CHAT_PLAY_INFO_REPOTR', 'OnReport'),
            shield: act('ui/atlas/chat/shield', 'UI_CHAT_PLAY_INFO_SHIELD', 'OnShield'),
            addFirend: act('ui/atlas/chat/add', 'UI_STRENGTHEN_ADD', 'OnAdd'),
          },
        ),
      },
    ),
  },
);
