import { slot } from './frames';
import { icon } from './icon';
import type { Pictures } from './Picture';

const pictures: Pictures = {
  'ui/atlas/fight/heart': icon('red-heart', { size: 48 }),
  'ui/atlas/fight/heartLost': icon('broken-heart', { size: 48 }),
  'ui/atlas/fight/energy': icon('glowing-star', { size: 72 }),
  'ui/atlas/fight/slot': slot(84, 84, 22, 4),
  'ui/atlas/fight/boss': icon('skull-and-crossbones', { size: 72 }),
  'ui/atlas/fight/time': icon('stopwatch', { size: 48 }),
  'ui/atlas/fight/surrender': icon('white-flag', { size: 64 }),
};

/** What the battle shows around plants and monsters: on one page with them. */
export const battle: Pictures = Object.fromEntries(
  Object.entries(pictures).map(([path, picture]) => [path, { ...picture, fineness: 1.5 }]),
);
