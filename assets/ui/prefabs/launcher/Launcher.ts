import { Graphics } from '../../../../engine';
import { GameLogo } from '../../../../src/features/start/launcher/GameLogo';
import { LauncherView } from '../../../../src/features/start/launcher/LauncherView';
import { node, progress, screen, sprite, title } from '../../kit';
import { scenery, standing } from '../../scenery';

export default screen(
  { with: LauncherView },
  {
    garden: scenery({
      cactus: standing('fight/model/1002', [-165, -760], 200),
      tulip: standing('fight/model/1005', [160, -765], 190),
      sunflower: standing('fight/model/1006', [0, -810], 290),
      rose: standing('fight/model/1024', [-270, -860], 160),
      snail: standing('ui/images/snail', [268, -880], 140),
      mushroom: standing('fight/model/1004', [-120, -910], 160),
      blossom: standing('fight/model/1001', [115, -920], 160),
    }),
    logo: node({ edges: { top: 190 }, with: GameLogo }),
    bottom: node(
      { edges: { left: 0, right: 0, bottom: 0 }, size: [720, 300] },
      {
        circle: sprite('ui/images/wait', { at: [0, 60], size: [92, 92] }),
        tip: title(30, { at: [0, -20], width: 640 }),
        progressBar: progress(
          { at: [0, -70], width: 520, opacity: 0 },
          {
            progress: title(22, { width: 480 }),
          },
        ),
        version: title(20, { align: 'right', edges: { right: 24, bottom: 20 } }),
      },
    ),
    mask: node({ color: '#a9e6ff', with: Graphics }),
  },
);
