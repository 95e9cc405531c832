import { MapPVENode } from '../../../../src/fight/map/MapPVENode';
import { i18n, light, sprite, title } from '../../../ui/kit';
import { bossBar, duoMap } from '../../map';
import { digits } from '../../parts';

/** The round, the cards that it adds to the reward, and the level of its boss. */
const round = {
  roundFlagLabel: light(20, { text: i18n('UI_ROUND_STR'), at: [-156, 0], width: 84 }),
  roundCountLabel: digits('NORMAL', 26, { at: [-96, 0] }),
  cards: sprite('ui/icons/item/13', { size: [38, 38], at: [-46, 0] }),
  plantLabel: digits('NORMAL', 24, { at: [-8, 0] }),
  bossLevLabel: title(22, { at: [74, 0], width: 90 }),
};

export default duoMap(MapPVENode, false, bossBar(400, round));
