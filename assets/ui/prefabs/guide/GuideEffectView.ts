/*
 * Shows a card with an icon in front of light and rays, over a dimmed screen. Card, light and rays
 * hang under flyer, so moving or scaling that one node carries them together.
 */
import { GuideGainEffectView } from '../../../../src/features/start/guide/GuideGainEffectView';
import { dim, node, plate, screen, sprite } from '../../kit';

export default screen(
  { with: GuideGainEffectView },
  {
    mask: dim({ with: [] }),
    flyer: node(
      {},
      {
        bg3: sprite('ui/frame/rays', { size: [260, 260] }),
        bg1: sprite('ui/frame/light', { size: [130, 130], color: '#ffe9a0' }),
        bg2: sprite('ui/frame/rays', { size: [420, 420] }),
        iconBg: plate('card2', { size: [160, 178] }, { icon: sprite('', {}) }),
      },
    ),
  },
);
