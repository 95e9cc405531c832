import { sprite } from './kit';

/** The garden in which the story begins. */
export const night = sprite('ui/guide/night', {
  size: [960, 1600],
  anchor: [0.5, 1],
  edges: { top: 0 },
});
