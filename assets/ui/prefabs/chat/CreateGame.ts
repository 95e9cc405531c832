/*
 * Offers two kinds of game to create, one above the other, each with its own handler.
 */
import { ChatCreateGameView } from '../../../../src/features/people/chat/ChatCreateGameView';
import { button, i18n, label, node, row, sprite } from '../../kit';

type Name = Parameters<typeof i18n>[0];

/**
 * Builds one of the two rows. With a height of 170 and centres at 95 and -95, they leave a gap of
 * 20 between them.
 */
const choice = (picture: string, y: number, name: Name, click: string) =>
  row(
    { size: [560, 170], at: [0, y] },
    {
      icon: sprite(picture, { size: [100, 100], at: [-204, 0] }),
      title: label(32, { text: i18n(name), align: 'left', at: [-130, 0], width: 180 }),
      btn: button('gold', {
        ...{ size: [190, 90], at: [166, 0] },
        text: i18n('UI_CHAT_CREATE_ROOM'),
        weighty: true,
        click,
      }),
    },
  );

export default node(
  { size: [560, 370], with: ChatCreateGameView },
  {
    pvp: choice('ui/atlas/friend/fight', 95, 'UI_CHAT_CREATEGAME_PVP_TITLE', 'OnPvpBtn'),
    pve: choice('ui/atlas/friend/team', -95, 'UI_CHAT_CREATEGAME_PVE_TITLE', 'OnPveBtn'),
  },
);
