/*
 * Shows a boss with its skills in a window, and arrows to step to another one. The window hangs
 * from its upper edge, so the positions inside count down from there. InputBlocker sits on the
 * window and not on the dimmed ground around it.
 */
import { InputBlocker, Mask } from '../../../../engine';
import { BossInfoView } from '../../../../src/features/battle/bossInfo/BossInfoView';
import {
  closeHint,
  column,
  dim,
  label,
  node,
  panel,
  plate,
  press,
  screen,
  sprite,
  title,
} from '../../kit';
import { theme } from '../../theme';

/**
 * Starts inactive. Three rows fit the area for skills: 3 * 80 + 2 * 4 = 248 of 250.
 */
const itemPrefab = plate(
  'row',
  { size: [560, 80], active: false },
  {
    name: label(23, {
      align: 'left',
      at: [-262, 17],
      width: 520,
      color: theme.buttons.gold.outline,
    }),
    desc: label(21, { align: 'left', at: [-262, -15], size: [524, 46] }),
  },
);

/**
 * Both arrows share one height beside the picture; the click is the name of the view's method.
 */
const arrow = (name: string, x: number, click: string) =>
  sprite(`ui/frame/${name}`, { size: [76, 76], at: [x, -170], with: press(click) });

/**
 * The window's upper edge is at 320, so its lower one is at 320 - 660 = -340, and the hint to
 * close follows at -360. The skills start at the top of their area and grow downwards, and the
 * mask cuts off what goes beyond its 250.
 */
export default screen(
  { with: BossInfoView },
  {
    mask: dim({ opacity: 170 }),
    window: panel(
      { size: [640, 660], with: InputBlocker, anchor: [0.5, 1], at: [0, 320] },
      {
        head: plate(
          'title',
          { size: [420, 98], at: [0, -14] },
          { titel: title(40, { width: 370 }) },
        ),
        rays: sprite('ui/frame/rays', { size: [330, 330], at: [0, -190], opacity: 160 }),
        bossIcon: sprite('', { size: [220, 220], at: [0, -190] }),
        leftBtn: arrow('arrowLeft', -230, 'onLeft'),
        rightBtn: arrow('arrowRight', 230, 'onRight'),
        area: node(
          { size: [600, 250], anchor: [0.5, 1], at: [0, -340], with: Mask },
          { skills: column({ width: 560, gap: 4, anchor: [0.5, 1] }, { itemPrefab }) },
        ),
      },
    ),
    closeLabel: closeHint(24, { at: [0, -360] }),
  },
);
