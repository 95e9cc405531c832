import { battle } from './battle';
import { battlefields, skinIcons } from './battlefields';
import { fightPage } from './fightPage';
import { items } from './items';
import { main } from './main';
import { monsters } from './monsters';
import type { Pictures } from './Picture';
import { people } from './people';
import { plants } from './plants';
import { results } from './results';
import { scenery } from './scenery';
import { ui } from './ui';
import { views } from './views';

/**
 * All pictures. What is on the screen together stands in one list and shares atlas pages, so that
 * it is drawn in few steps. The first one is small: it is all that the way to the login shows. The
 * last one comes with the first battle.
 */
export const pictureSets: Pictures[][] = [
  [ui, scenery],
  [items, main, fightPage, views, people, skinIcons],
  [plants],
  [monsters, battle, battlefields, results],
];
