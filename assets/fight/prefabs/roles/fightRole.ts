import { Breath } from '../../../../src/fight/looks/Breath';
import { PlayRole } from '../../../../src/fight/roles/PlayRole';
import { HslSprite } from '../../../../src/ui/components/HslSprite';
import { node, sprite } from '../../../ui/kit';
import { digits } from '../../parts';

/** A plant on its cell. */
export default node(
  { size: [100, 105], with: PlayRole },
  {
    shade: sprite('fight/model/shade', { at: [0, -34] }),
    lit: sprite(''),
    plate: node({ scale: 0.8 }, { qualityBgSprite: sprite('', { with: HslSprite, opacity: 0 }) }),
    // The plant calculates its own scale on `rootNode`.
    body: node(
      { scale: 0.64, at: [0, 16] },
      {
        // Muzzle flashes appear behind the plant.
        bulletSprite: sprite('', { with: HslSprite, opacity: 0 }),
        rootNode: node(
          {},
          {
            rootSprite: sprite(
              '',
              { with: [HslSprite, Breath] },
              { face: sprite('', { with: HslSprite }) },
            ),
          },
        ),
      },
    ),
    pot: sprite('', { at: [0, -21], with: HslSprite }),
    levLabel: digits('MERGE', 22, { at: [0, -33] }),
  },
);
