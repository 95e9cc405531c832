import { FightBoxCP } from '../../../../src/features/battle/fightBox/FightBoxCP';
import { node, plate, price, sprite, title } from '../../kit';

export default node(
  { size: [150, 162], with: FightBoxCP },
  {
    bg: plate('box', { size: [150, 170] }),
    icon: sprite('', { size: [76, 76], at: [0, 22] }),
    stateLabel: title(22, { width: 136 }),
    cost: price('', '', { at: [0, -56], font: 20 }),
    title: plate(
      'button/green',
      { size: [146, 40], at: [0, 70] },
      {
        clock: sprite('ui/atlas/fightBox/clock', { size: [28, 28], at: [-54, 0] }),
        titleLabel: title(20, { width: 130 }),
      },
    ),
  },
);
