/*
 * Lays out a window that lists bosses for one player at a time, with an arrow that calls
 * switchPlayer. The list holds a single hidden row that serves as the pattern for the others.
 */
import { InputBlocker } from '../../../../engine';
import { BossRepressItem } from '../../../../src/features/battle/bossInfo/BossRepressItem';
import { BossRepressView } from '../../../../src/features/battle/bossInfo/BossRepressView';
import {
  column,
  dim,
  label,
  light,
  node,
  panel,
  plate,
  press,
  screen,
  sprite,
  title,
} from '../../kit';

/**
 * Inactive, so the pattern itself takes no visible place in the list. The tip's plate and its text
 * are siblings with the same centre, and have to be moved together.
 */
const item = node(
  { size: [540, 96], active: false, with: BossRepressItem },
  {
    ground: plate('row', { size: [540, 96] }),
    bgSprite: sprite('', { size: [72, 81], at: [-220, 0] }),
    iconSprite: sprite('', { size: [56, 56], at: [-220, 4] }),
    typeSprite: sprite('', { size: [28, 28], at: [-246, 30] }),
    levLabel: label(26, { align: 'left', at: [-168, 0], width: 110 }),
    tip: plate('pill', { size: [296, 50], at: [110, 0] }),
    tipLabel: light(25, { at: [110, 0], width: 280 }),
  },
);

/**
 * The title bar reaches 385 + 49 = 434, above the panel's edge at 390, so it needs an InputBlocker
 * of its own. The list is anchored by its top at 154 and grows down: five rows take 5 * 96 + 4 * 4
 * = 496 and end at -342, inside the panel, while a sixth would pass its lower edge at -390.
 */
export default screen(
  { with: BossRepressView },
  {
    mask: dim({ opacity: 150 }),
    window: panel(
      { size: [600, 780], with: InputBlocker },
      {
        bar: plate('title', { size: [420, 98], at: [0, 385], with: InputBlocker }),
        titleLabel: title(36, { at: [0, 389], width: 372 }),
        bossLabel: label(24, { at: [0, 283], size: [530, 92] }),
        playerLabel: label(28, { at: [0, 202], width: 380 }),
        arrow: sprite('ui/frame/arrowRight', {
          size: [66, 66],
          at: [230, 202],
          with: press('switchPlayer'),
        }),
        list: column({ anchor: [0.5, 1], at: [0, 154], width: 540, gap: 4 }, { item }),
      },
    ),
  },
);
