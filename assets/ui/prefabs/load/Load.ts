/*
 * Builds the loading screen: a row of standing figures above a progress bar, with tips below. The
 * two middle figures get a clip player and can move, while the outer two stand still.
 */
import { ClipPlayer } from '../../../../engine';
import { LoadView } from '../../../../src/features/start/load/LoadView';
import { light, node, progress, screen, title } from '../../kit';
import { scenery, standing } from '../../scenery';

/** The picture moves, while its shadow stays. */
const actor = (path: string, x: number, size: number) => ({
  ...standing(path, [x, 60], size),
  with: ClipPlayer,
});

/**
 * The bar and its texts start without values. The lower tip is tied to the screen's bottom edge,
 * while the figures and the bar keep their place around the centre.
 */
export default screen(
  { with: LoadView },
  {
    bg: scenery(),
    middle: node(
      { at: [0, -60] },
      {
        tulip: standing('ui/title/tulip', [-240, 75], 130),
        cactus: standing('ui/title/cactus', [235, 60], 130),
        anim1: actor('ui/title/daisy', -90, 200),
        anim2: actor('ui/images/snail', 110, 130),
        progressBar: progress({ size: [520, 44] }, { progress: title(26, { width: 200 }) }),
        tip2: light(22, { at: [0, -50], width: 640 }),
      },
    ),
    bottom: node(
      { edges: { left: 0, right: 0, bottom: 90 }, size: [720, 80] },
      { tip: title(26, { size: [640, 76] }) },
    ),
  },
);
