import { MainItemCP } from '../../../../src/features/main/main/MainItemCP';
import { light, node, plate, sprite, title } from '../../kit';

export default node(
  { size: [104, 116], with: MainItemCP },
  {
    icon: sprite('', { size: [80, 80], at: [0, 14] }),
    desc: title(20, { width: 124, at: [0, -36] }),
    timeBG: plate('pill', { size: [112, 30], at: [0, -66] }, { time: light(18, { width: 96 }) }),
  },
);
