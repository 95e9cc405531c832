import { adventureMap } from './adventureMap';
import { arenaStage } from './arenaStage';
import { dungeon } from './dungeon';
import { eventPlaces } from './eventPlaces';
import type { Pictures } from './Picture';

/** The events' page, and what its places lead to. */
export const arena: Pictures = {
  ...eventPlaces,
  ...arenaStage,
  ...adventureMap,
  ...dungeon,
};
