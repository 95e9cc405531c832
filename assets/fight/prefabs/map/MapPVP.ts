import { MapPVPNode } from '../../../../src/fight/map/MapPVPNode';
import { press, sprite, title } from '../../../ui/kit';
import { bossBar, duoMap } from '../../map';
import { digits } from '../../parts';

const countdown = {
  remainLabel: title(20, { at: [-84, 0], width: 84 }),
  bossLabel: digits('NORMAL', 22, { at: [18, 0] }),
};

export default duoMap(MapPVPNode, true, {
  ...bossBar(270, countdown, { with: press('openBossInfo') }),
  surroundNode: sprite('ui/atlas/fight/surrender', {
    edges: { left: 26, bottom: 34 },
    with: press('surrender'),
  }),
});
