import { LevRole } from '../../../../src/fight/roles/LevRole';
import { HslSprite } from '../../../../src/ui/components/HslSprite';
import { i18n, node, plate, sprite, title } from '../../../ui/kit';
import { digits } from '../../parts';

/** A card of the player's deck, with the price of its next level at its upper edge. */
export default node(
  { size: [88, 98], with: LevRole },
  {
    card: node({ scale: 0.95 }, { qualityBgSprite: sprite('', { with: HslSprite }) }),
    picture: node({ scale: 0.66, at: [0, 2] }, { rootSprite: sprite('', { with: HslSprite }) }),
    type: sprite('', { size: [28, 28], at: [-33, -34] }),
    levLabel: digits('LV', 26, { at: [11, -35] }),
    cost: plate(
      'pill',
      { size: [78, 30], at: [0, 45] },
      {
        energy: sprite('ui/atlas/fight/energy', { size: [28, 28], at: [-22, 0] }),
        spLabel: digits('NORMAL', 24, { at: [12, 0] }),
        // A 0 would look like a count.
        free: title(22, { text: i18n('UI_SHOP_FREERED'), color: '#c6ff7d', width: 70 }),
      },
    ),
  },
);
