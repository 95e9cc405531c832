/*
 * Lays out a screen that shows one picture on a glow, with FightBoxPushView on its root.
 */
import { FightBoxPushView } from '../../../../src/features/battle/fightBox/FightBoxPushView';
import { node, screen, sprite } from '../../kit';

/**
 * The win node starts at opacity 0 but stays active, so raising its opacity is enough to show it.
 */
export default screen(
  { with: FightBoxPushView },
  {
    win: node(
      { size: [180, 180], opacity: 0 },
      {
        light: sprite('ui/frame/light', { size: [260, 260], color: '#fff3a8' }),
        iconSp: sprite('', { size: [130, 130] }),
      },
    ),
  },
);
