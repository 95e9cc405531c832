/*
 * Lays out one fossil tile with its name, picture and price.
 */
import { FossilItem } from '../../../../src/features/garden/fossil/FossilItem';
import { badge, i18n, label, node, pill, plate, sprite, title } from '../../kit';

/**
 * The const assertion keeps this a pair instead of a number array; the tile and its plate share
 * it.
 */
const size = [160, 176] as const;

/**
 * The price and over have the same centre, so hide one when showing the other.
 */
export default node(
  { size, with: FossilItem },
  {
    bg: plate('cell', { size, at: [0, 2.5] }),
    icon: sprite('', { size: [82, 82], at: [0, 3] }),
    nameLab: label(21, { width: 148, at: [0, 61] }),
    price: pill('ui/icons/item/chestKey', { size: [112, 42], at: [0, -58] }),
    over: title(22, {
      text: i18n('UI_FOSSIL_GIFT_OVER'),
      at: [0, -58],
      width: 142,
      active: false,
    }),
    lock: sprite('ui/icons/item/item_lock', { size: [44, 44], at: [0, 19], active: false }),
    maskLab: title(22, { at: [0, -17], width: 142, active: false }),
    ready: badge('!', { at: [70, 80], active: false }),
  },
);
