/*
 * Lays out one message of the chat list: the head on the left, the name above, and a bubble with
 * either rich text or an invitation to a room. The room part starts inactive inside the same
 * bubble and carries its own join button.
 */
import { ListItem, use } from '../../../../engine';
import { ChatItem } from '../../../../src/features/people/chat/ChatItem';
import { DeckCards } from '../../../../src/features/people/rank/DeckCards';
import { button, i18n, label, line, node, plate, rich, sprite } from '../../kit';
import { theme } from '../../theme';

/** From the middle to where names and bubbles begin. */
const START = 224;

/**
 * The anchor is the top edge, so children have negative y and a taller message grows downwards.
 * The bubble hangs from its upper left corner, so resizing it keeps its start at -224, which is 12
 * right of the head's edge at -236.
 */
export default node(
  { size: [628, 140], anchor: [0.5, 1], with: [ListItem, ChatItem] },
  {
    headItemNode: node({ size: [70, 70], at: [-271, -35] }),
    name: node(
      { at: [-START, -14] },
      {
        levIcon: sprite('', { size: [28, 28], at: [14, 0] }),
        roleName: label(20, { align: 'left', at: [34, 0], width: 320, color: theme.secondText }),
      },
    ),
    msgNode: plate(
      'bubble',
      { size: [300, 60], anchor: [0, 1], at: [-START, -32] },
      {
        richText: rich(24, { atlas: 'ui/icons/emoji/emoji' }),
        roomNode: node(
          { size: [496, 150], active: false },
          {
            roomDesc: label(24, { at: [-224, 42], align: 'left', size: [440, 52] }),
            items: line({
              ...{ gap: -42, height: 60 },
              anchor: [0, 0.5],
              at: [-226, -24],
              with: use(DeckCards, { cardScale: 0.48 }),
            }),
            roomBtn: button('gold', {
              size: [136, 74],
              at: [160, -24],
              text: i18n('UI_CHAT_JOIN_GAME'),
              weighty: true,
              click: 'joinGame',
            }),
          },
        ),
      },
    ),
  },
);
