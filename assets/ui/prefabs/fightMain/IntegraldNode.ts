import { use } from '../../../../engine';
import { TrophyEntry } from '../../../../src/features/battle/fightMain/TrophyEntry';
import { TallScreen } from '../../../../src/ui/TallScreen';
import { node, progress, sprite, title } from '../../kit';

/** In the middle between the top bar and the deck. */
export default node(
  {
    size: [400, 330],
    edges: { top: 300, bottom: 656 },
    with: [TrophyEntry, use(TallScreen, { scale: 1.4, bottom: 800 })],
  },
  {
    shadow: sprite('ui/frame/light', {
      size: [230, 60],
      at: [0, -8],
      color: '#1f4d16',
      opacity: 150,
    }),
    trophy: sprite('ui/atlas/fightMain/trophy', { size: [180, 180], at: [0, 74] }),
    tier: title(42, { at: [0, -48], width: 460 }),
    bar: progress({ size: [340, 36], at: [0, -108], text: '' }),
  },
);
