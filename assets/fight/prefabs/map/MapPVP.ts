import { MapPVPNode } from '../../../../src/fight/map/MapPVPNode';
import { press, title } from '../../../ui/kit';
import { bossBar, duoMap } from '../../map';
import { corner, digits } from '../../parts';

const countdown = {
  remainLabel: title(20, { at: [-84, 0], width: 84 }),
  bossLabel: digits('NORMAL', 22, { at: [18, 0] }),
};

export default duoMap(MapPVPNode, true, {
  ...bossBar(270, countdown, { with: press('openBossInfo') }),
  surroundNode: corner('ui/atlas/fight/surrender', { left: 12 }, press('surrender')),
});
