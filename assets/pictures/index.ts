import { battle } from './battle';
import { fightPage } from './fightPage';
import { items } from './items';
import { main } from './main';
import { monsters } from './monsters';
import type { Pictures } from './Picture';
import { people } from './people';
import { plants } from './plants';
import { scenery } from './scenery';
import { ui } from './ui';
import { views } from './views';

/**
 * All pictures. What is on the screen together stands in one list and shares atlas pages, so that
 * it is drawn in few steps.
 */
export const pictureSets: Pictures[][] = [
  [ui, items, main, fightPage, views, people, scenery],
  [plants, monsters, battle],
];
