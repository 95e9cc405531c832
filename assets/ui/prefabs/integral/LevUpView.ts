/*
 * Shows the level-up celebration: a badge with the new level pops up over rays and a burst of
 * stars. The picture and the number share one node, so the pop moves them together. Rays, stars
 * and badge are centred on the same point.
 */
import { Material, use } from '../../../../engine';
import { LevUpView } from '../../../../src/features/account/role/LevUpView';
import { MaterialSprite } from '../../../../src/ui/components/MaterialSprite';
import { burst, pop } from '../../celebration';
import { dim, light, node, screen, sprite, title } from '../../kit';
import { press } from '../../kit/buttons';

/**
 * The flash material is attached but disabled, so the badge looks normal until it is switched on.
 * `win` covers the whole screen and comes last, so a press anywhere closes the view.
 */
export default screen(
  { with: LevUpView },
  {
    dim: dim({ opacity: 225 }),
    levIconBg: sprite('ui/frame/rays', { size: [820, 820], at: [0, 60], opacity: 130 }),
    stars: burst(14, 380, { at: [0, 60] }),
    badge: node(
      { at: [0, 60], with: pop() },
      {
        levIcon: sprite('ui/atlas/integral/level', {
          size: [300, 300],
          with: use(MaterialSprite, { _material: Material.FLASH, _enabled: false }),
        }),
        levLab: title(96, { at: [0, -12], width: 170 }),
      },
    ),
    title: title(56, { at: [0, 330], width: 660 }),
    closeTip: light(28, { at: [0, -330], width: 640 }),
    win: node({
      size: [720, 1280],
      edges: { left: 0, right: 0, top: 0, bottom: 0 },
      with: press('close'),
    }),
  },
);
