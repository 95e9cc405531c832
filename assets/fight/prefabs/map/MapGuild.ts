import { MapGuildNode } from '../../../../src/fight/map/MapGuildNode';
import { i18n, light, pill, title } from '../../../ui/kit';
import { riskMap } from '../../risk';

/** The damage done so far, as a score. */
const score = pill(
  '',
  { size: [330, 42], edges: { left: 14, top: 70 } },
  {
    hurtTipLabel: light(20, { text: i18n('UI_UNION_DUNG_TIP'), at: [-78, 0], width: 140 }),
    hurtValLabel: title(22, { at: [78, 0], width: 140 }),
  },
);

/** The special rule of the dungeon. */
const rule = pill(
  '',
  { size: [348, 42], edges: { right: 14, top: 70 } },
  { roundLabel: light(20, { width: 316 }) },
);

export default riskMap(MapGuildNode, { levNameLable: title(22, { width: 290 }) }, { score, rule });
