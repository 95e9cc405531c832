/*
 * Draws one level of the boss box: a medal on a vertical ribbon, with a holder for a prize on
 * either side. The finished ribbon hangs from the upper end in front of the other, so reducing its
 * height uncovers the one behind from below.
 */
import { BossBoxItemCP } from '../../../../src/features/events/bossBox/BossBoxItemCP';
import { button, node, price, sprite, title } from '../../kit';

/**
 * Half of the basic height of 216. The button at 258 reaches up to 304, beyond that height.
 */
const MIDDLE = 108;

/** Taller when there is more above the medal. Positions are relative to the lower edge. */
export default node(
  { size: [720, 216], anchor: [0.5, 0], with: BossBoxItemCP },
  {
    ribbon: sprite('ui/atlas/season/ribbonAhead', { size: [100, 216], anchor: [0.5, 0] }),
    done: sprite('ui/atlas/season/ribbon', { size: [100, 216], anchor: [0.5, 1], at: [0, 216] }),
    medal: sprite('ui/atlas/season/medal', { size: [92, 96], at: [0, MIDDLE] }),
    levelLab: title(36, { at: [0, MIDDLE + 3], width: 76 }),
    genItem: node({ at: [-212, MIDDLE] }),
    vipItem: node({ at: [226, MIDDLE] }),
    levelBuy: button(
      'green',
      { size: [144, 92], at: [0, 258], click: 'buyLevel', active: false },
      {
        level: title(22, { at: [0, 18], width: 124 }),
        price: price('ui/icons/item/1', '', { at: [0, -16], font: 26 }),
      },
    ),
    lockHolder: node({ at: [0, 232] }),
  },
);
