/*
 * Lays out the level-up celebration: two halos and a burst behind the plant card, then the
 * description, experience bar and attribute rows. The card, halos and burst share the centre [0,
 * 340] and must move together. The row starts hidden inside a column that grows downwards from 54.
 */
import { PlantUpgradeView } from '../../../../src/features/garden/plant/PlantUpgradeView';
import { burst, dusk, halo, pop } from '../../celebration';
import { column, i18n, light, node, plate, progress, screen, sprite, title } from '../../kit';

const size = [520, 62] as const;

/**
 * The jump node doubles its arrow, so the arrow's -16 counts as -32 and lands at 132 - 32 = 100,
 * level with the bar and just off its left end.
 */
export default screen(
  { with: PlantUpgradeView },
  {
    // The window below has a shade of its own.
    dim: dusk(),
    light1: node({ at: [0, 340] }, { rays: halo(820, 130, 24) }),
    light2: node({ at: [0, 340] }, { rays: halo(600, 110, -18) }),
    stars: burst(14, 360, { at: [0, 340] }),
    headline: title(60, { at: [0, 556], width: 660, with: pop() }),
    card: node({ at: [0, 340], with: pop() }, { itemNode: node({ scale: 1.9 }) }),
    desc: title(40, { at: [0, 158], width: 640 }),
    expBar: progress({ size: [320, 40], at: [0, 100] }),
    jump: node(
      { at: [-172, 132], scale: 2 },
      { arrow: sprite('', { size: [36, 36], at: [0, -16] }) },
    ),
    progress: title(26, { at: [10, 100], width: 250 }),
    attrs: column(
      { width: size[0], gap: 10, anchor: [0.5, 1], at: [0, 54] },
      {
        attr: plate(
          'pill',
          { size, active: false },
          {
            icon: sprite('', { size: [46, 46], at: [-226, 0] }),
            name: light(26, { align: 'left', width: 190, at: [-190, 0] }),
            pre: light(28, { align: 'right', width: 110, at: [112, 0] }),
            delta: title(30, { align: 'right', width: 120, at: [240, 0], color: '#c8f06a' }),
          },
        ),
      },
    ),
    closeTip: light(26, { text: i18n('UI_CLOSE_TIP'), at: [0, -470], width: 640 }),
  },
);
