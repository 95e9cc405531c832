/*
 * Lays out one advertised game, an icon on a plate with its title beneath, as a cell for
 * `promoted`.
 */
import { XYXPromoItem } from '../../../../src/features/people/xyx/XYXPromoItem';
import { node, plate, sprite, title } from '../../kit';

export default node(
  { size: [104, 136], with: XYXPromoItem },
  {
    bgNode: plate('cell', { size: [100, 105], at: [0, 17] }),
    iconSprite: sprite('', { size: [84, 84], at: [0, 17] }),
    titleLabel: title(22, { at: [0, -52], width: 112 }),
  },
);
