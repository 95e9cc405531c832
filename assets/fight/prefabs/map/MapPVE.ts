import { MapPVENode } from '../../../../src/fight/map/MapPVENode';
import { BossRepressTipNode } from '../../../../src/fight/ui/BossRepressTipNode';
import { i18n, light, line, node, sprite, title } from '../../../ui/kit';
import { bossBar, duoMap } from '../../map';
import { digits } from '../../parts';

const arrow = (picture: string, color: string) =>
  sprite(picture, { size: [32, 32], at: [20, 0], color, active: false });

/** The round, the cards it is worth, and the level of its boss. */
const round = {
  roundFlagLabel: light(20, { text: i18n('UI_ROUND_STR'), at: [-169, 0], width: 84 }),
  roundCountLabel: digits('NORMAL', 26, { at: [-109, 0] }),
  cards: sprite('ui/icons/item/3', { size: [38, 38], at: [-69, 0] }),
  won: line(
    { gap: 0, height: 30, at: [-27, 0] },
    { plus: digits('NORMAL', 24, {}, '~'), plantLabel: digits('NORMAL', 24) },
  ),
  bossWord: light(18, { text: 'BOSS', at: [25, 0], width: 50 }),
  bossLevLabel: title(20, { at: [90, 0], width: 74 }),
  /** Whether the player's cards are a match for the boss. A touch shows more. */
  strength: node(
    { size: [180, 66], at: [124, 0], with: BossRepressTipNode },
    { good: arrow('ui/frame/arrowUp', '#7cf04a'), bad: arrow('ui/frame/arrowDown', '#ff6a4a') },
  ),
};

export default duoMap(MapPVENode, false, bossBar(426, round));
