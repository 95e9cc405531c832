import { FightBoxCP } from '../../../../src/features/battle/fightBox/FightBoxCP';
import { label, light, line, node, plate, sprite, title } from '../../kit';

/** Above the chest: what a tap does, or the time left. Below it: its duration or its price. */
export default node(
  { size: [152, 118], with: FightBoxCP },
  {
    rays: sprite('ui/frame/rays', { size: [250, 250], at: [0, 4], active: false }),
    bg: plate('box', { size: [152, 123] }),
    icon: sprite('', { size: [64, 64], at: [0, 7] }),
    free: light(20, { width: 130 }),
    open: title(30, { width: 140, at: [0, -35] }),
    foot: line(
      { gap: 5, height: 24, at: [0, -37] },
      {
        stateLabel: label(18),
        cost: line({ gap: 2 }, { icon: sprite('', { size: [22, 22] }), num: label(18) }),
      },
    ),
    title: plate(
      'chip',
      { size: [136, 32], at: [0, 56] },
      {
        clock: sprite('ui/atlas/fightBox/clock', { size: [26, 26], at: [-48, 0] }),
        titleLabel: label(18, { width: 122 }),
      },
    ),
  },
);
