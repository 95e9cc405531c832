/*
 * Lays out a full-screen tip: a picture on rays over a dimming layer, with an initially empty line
 * of text below.
 */
import { GuideTipView } from '../../../../src/features/start/guide/GuideTipView';
import { dim, screen, sprite, title } from '../../kit';

export default screen(
  { with: GuideTipView },
  {
    mask: dim(),
    light: sprite('ui/frame/rays', { size: [800, 800] }),
    icon: sprite('fight/model/sunny', { size: [248, 320], at: [0, 130] }),
    tipLabel: title(60, { width: 660, at: [0, -90] }),
  },
);
