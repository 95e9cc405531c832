/*
 * Builds one day's tile in the login rewards, with the day, the reward, its amount and a state
 * line. A strip of light sweeps across it behind a mask. The overlays for lit, dimmed, ticked and
 * red dot start hidden, so the tile begins in its plain look.
 */
import { below, Mask, Sprite, use } from '../../../../engine';
import { loginItem } from '../../../../src/features/events/loginWelfare/loginItem';
import { LightSweep } from '../../../../src/ui/components/LightSweep';
import { badge, label, light, line, node, plate, sprite, title } from '../../kit';
import { theme } from '../../theme';

const size = [154, 184] as const;
/**
 * Sliced with a custom size, so the picture given later stretches to the tile without distorting
 * its corners.
 */
const board = use(Sprite, { _sizeMode: 'custom', _type: 'sliced' });
/**
 * Finds the strip by the name `light`, below the node that carries this component.
 */
const sweep = use(LightSweep, { speed: 4, moveNode: below('light') });

/**
 * The strip is 420 long, well over the 223 diagonal of the masked area, so its ends stay out of
 * sight as it crosses at 45 degrees. The video icon, gap and label take 133 of the pill's 138.
 */
export default node(
  { size, with: [board, loginItem] },
  {
    lit: plate('goodLit', { size, active: false }),
    flash: node(
      { size: [142, 172], with: [Mask, sweep] },
      { light: plate('plain', { size: [46, 420], angle: 45, opacity: 110 }) },
    ),
    dayLabel: label(22, { width: 140, at: [0, 70] }),
    icon: sprite('', { size: [130, 130], at: [0, 8] }),
    numLabel: title(24, { at: [0, -32], width: 140 }),
    state: node(
      { at: [0, -68] },
      {
        ground: plate('pill', { size: [138, 34] }),
        line: line(
          { gap: 3, height: 30 },
          {
            videoNode: sprite('ui/atlas/main/video', { size: [26, 26], active: false }),
            stateLabel: light(18, { width: 104 }),
          },
        ),
      },
    ),
    mask: plate('row', { size, color: theme.row.face, opacity: 150, active: false }),
    stateNode: sprite('ui/atlas/season/tick', { size: [46, 46], at: [0, 78], active: false }),
    redPoint: badge('!', { at: [0, 78], active: false }),
  },
);
