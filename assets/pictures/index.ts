import { arena } from './arena';
import { battle } from './battle';
import { battlefields, skinIcons } from './battlefields';
import { chat } from './chat';
import { companionPictures } from './effects';
import { fightPage } from './fightPage';
import { friends } from './friends';
import { guide } from './guide';
import { items } from './items';
import { journey } from './journey';
import { lineUps } from './lineUps';
import { main } from './main';
import { monsters } from './monsters';
import type { Pictures } from './Picture';
import { packs } from './packs';
import { people } from './people';
import { evolvedPlants, plantFaces, plants } from './plants';
import { pots } from './pots';
import { results } from './results';
import { scenery } from './scenery';
import { seasons } from './seasons';
import { shop } from './shop';
import { stages } from './stages';
import { tasks } from './tasks';
import { title } from './title';
import { ui } from './ui';
import { union } from './union';
import { views } from './views';
import { xyx } from './xyx';

/**
 * All pictures. What is on the screen together stands in one list and shares atlas pages, so that
 * it is drawn in few steps. The first one is small: it is all that the way to the login shows. The
 * last one comes with the first battle.
 */
export const pictureSets: Pictures[][] = [
  [ui, scenery, title],
  [items, main, fightPage, views, people, skinIcons, guide, journey],
  [shop, packs],
  [tasks, seasons, arena, lineUps],
  [chat, friends, stages, union, xyx],
  [plants],
  [evolvedPlants],
  [monsters, battle, companionPictures, pots, plantFaces, battlefields, results],
];
