import { adventureMap } from './adventureMap';
import { arenaStage } from './arenaStage';
import { dungeon } from './dungeon';
import { eventPlaces } from './eventPlaces';
import type { Pictures } from './Picture';

/** The page of the events, and where its places lead. */
export const arena: Pictures = {
  ...eventPlaces,
  ...arenaStage,
  ...adventureMap,
  ...dungeon,
};
