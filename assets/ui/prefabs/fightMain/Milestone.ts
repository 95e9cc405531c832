import { MilestoneView } from '../../../../src/features/battle/fightMain/MilestoneView';
import { Moments } from '../../../../src/ui/components/Moments';
import { burst, halo } from '../../celebration';
import { dim, node, screen, sprite, title } from '../../kit';
import { board } from '../../results';
import { trophy } from '../../trophy';

/** Covers the fight page: the cup hides the page's own. */
export default screen(
  { with: MilestoneView },
  {
    dim: dim({ opacity: 0, with: [] }),
    stage: node({ with: Moments }),
    rank: node(
      { at: [0, 200], active: false },
      {
        rays: node({ opacity: 0 }, { turning: halo(900, 170, 16) }),
        cup: trophy(),
        flash: sprite('ui/frame/light', { size: [320, 320], opacity: 0 }),
        stars: node({ active: false }, { burst: burst(12, 300) }),
        ribbon: node(
          { at: [0, -150], active: false },
          {
            ground: board('ui/atlas/result/title1', { size: [440, 112] }),
            tierName: title(46, { at: [0, 6], width: 300 }),
          },
        ),
      },
    ),
  },
);
