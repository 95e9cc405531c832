/*
 * Shows an invitation to a game over a dimmed background: the head on top, a title, a row of
 * overlapping cards, and buttons to refuse or accept.
 */
import { use } from '../../../../engine';
import { ChatInviteGame } from '../../../../src/features/people/chat/ChatInviteGame';
import { DeckCards } from '../../../../src/features/people/rank/DeckCards';
import { button, dim, i18n, label, line, node, panel, sprite } from '../../kit';

/**
 * The two type icons share a spot at the lower right of the head, so one must be hidden. The
 * buttons run from -260 to -20 and from 20 to 260, leaving 40 between them.
 */
export default node(
  { size: [620, 620], with: ChatInviteGame },
  {
    dim: dim(),
    ground: panel({ size: [620, 620] }),
    headContent: node({ size: [124, 124], at: [0, 216] }),
    pveType: sprite('ui/atlas/friend/team', { size: [56, 56], at: [74, 166] }),
    pvpType: sprite('ui/atlas/friend/fight', { size: [56, 56], at: [74, 166] }),
    battleTitle: label(28, { at: [0, 96], size: [540, 76] }),
    items: line({ gap: -12, height: 100, at: [0, -36], with: use(DeckCards, { cardScale: 0.72 }) }),
    cancelBtn: button('red', {
      ...{ size: [240, 100], at: [-140, -222] },
      text: i18n('UI_CHAT_INVITE_REFUSE'),
      click: 'OnCancel',
    }),
    definelBtn: button('green', {
      ...{ size: [240, 100], at: [140, -222] },
      text: i18n('UI_CHAT_INVITE_GREE'),
      weighty: true,
      click: 'OnDefine',
    }),
  },
);
