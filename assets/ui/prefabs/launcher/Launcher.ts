/*
 * Builds the start-up screen: the title garden with a spinner, a tip, a progress bar and the
 * version at the bottom. The bottom group is tied to the lower edge, so it stays there on taller
 * screens.
 */
import { Graphics } from '../../../../engine';
import { LauncherView } from '../../../../src/features/start/launcher/LauncherView';
import { TitleEntrance } from '../../../../src/features/start/launcher/TitleEntrance';
import { node, progress, screen, sprite, title } from '../../kit';
import { titleGarden, titleLogo } from '../../titleGarden';

/**
 * The bar starts at opacity 0 but remains active. `mask` comes last, to lie over the rest, and has
 * a colour but no shape until something is drawn in its Graphics.
 */
export default screen(
  { with: [LauncherView, TitleEntrance] },
  {
    garden: titleGarden(),
    name: titleLogo(),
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
