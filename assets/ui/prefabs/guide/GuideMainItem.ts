import { GuideMainItem } from '../../../../src/features/start/guide/GuideMainItem';
import { node, plate, sprite, stretched } from '../../kit';

export default node(
  { size: [560, 236], with: GuideMainItem },
  {
    effectNode: stretched('ui/guide/ring', { size: [272, 272] }),
    frame: plate('cell', { size: [200, 200] }, { icon: sprite('', {}) }),
    notPassNode: sprite('ui/frame/lock', { size: [80, 80] }),
    hand: sprite('ui/guide/hand', { size: [137, 180], anchor: [0.41, 0.814], at: [62, -34] }),
    passNode: sprite('ui/frame/check', { size: [84, 84], at: [78, -62], color: '#9be04f' }),
  },
);
