/*
 * Lays out a gift's opening effect, with InputBlocker on the screen; the window starts at opacity
 * 0 and stays unseen until that is raised.
 */
import { InputBlocker } from '../../../../engine';
import { PushGiftOpenView } from '../../../../src/features/market/pushGift/PushGiftOpenView';
import { node, screen, sprite } from '../../kit';

export default screen(
  { with: [InputBlocker, PushGiftOpenView] },
  {
    win: node(
      { size: [420, 420], opacity: 0 },
      {
        light: sprite('ui/frame/rays', { size: [560, 560], opacity: 200 }),
        iconSp: sprite('', { size: [260, 260] }),
      },
    ),
  },
);
