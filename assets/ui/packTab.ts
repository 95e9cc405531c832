import type { ComponentSpec } from '../../engine';
import { plate, title } from './kit';

/** One of several packs in a window. */
export const packTab = (tab: ComponentSpec) =>
  plate(
    'chip',
    { size: [200, 66], with: tab },
    {
      mark: plate('button/gold', { size: [200, 73], active: false }),
      desc: title(24, { width: 180 }),
    },
  );
