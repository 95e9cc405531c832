import { GameLogo } from '../../../../src/features/start/launcher/GameLogo';
import { BaseView } from '../../../../src/ui/BaseView';
import { node, screen } from '../../kit';
import { scenery } from '../../scenery';

/** Stands there while the game starts, on platforms that ask for it. */
export default screen(
  { with: BaseView },
  { garden: scenery(), logo: node({ edges: { top: 190 }, with: GameLogo }) },
);
