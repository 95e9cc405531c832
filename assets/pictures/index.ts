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
import { plantsPage } from './plantsPage';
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
 * The modules by when they are needed. Pictures that no screen shows together are separated
 * further, see `momentOf`.
 */
const modules: Record<string, Pictures[]> = {
  later: [
    ...[ui, scenery, title, items, main, fightPage],
    ...[views, people, skinIcons, plantsPage],
  ],
  guide: [guide, journey],
  shop: [shop, packs],
  events: [tasks, seasons, arena, lineUps],
  people: [chat, friends, stages, union, xyx],
};

const LOGIN =
  /^ui\/(title\/|images\/wait$|atlas\/main\/notice$|frame\/(panel|pill|plain|input|close|progress(Back)?|button\/(green|grey)(Down)?)$)/;
const MAIN =
  /^ui\/(frame|atlas\/(main|fightMain|fightBox|plant|login|loginwelfare)|icons\/(main|item|face|head))\/|^ui\/(images\/(garden|fence|tree)|atlas\/(gem\/gem4|chat\/world|season\/(gifts|vip))$)/;
/** Shown while searching for an opponent. */
const SEARCH = /^ui\/(atlas\/fightMain\/(clearing|glass)|images\/(grass\d|tuft|snail))$/;
/**
 * The emojis that players send each other in battles, the advice after a defeat, and a face that is
 * in a folder which battles load as a whole.
 */
const BATTLE = /^(ui\/icons\/(emoji|strengthen)\/|fight\/model\/face)/;
/** The emblems of a family of tiers, five each. */
const TIER = /^ui\/icons\/(?:trophy\/100|inteIcon\/)0?(\d+)$/;

/**
 * When a picture is first needed: at the login, on the main screen, in a search or a battle, or with
 * a tier.
 */
function momentOf(path: string): string | undefined {
  const tier = TIER.exec(path)?.[1];
  if (tier) return `tier ${Math.ceil(Number(tier) / 5)}`;
  if (LOGIN.test(path)) return 'login';
  if (SEARCH.test(path)) return 'search';
  if (BATTLE.test(path)) return 'battle';
  return MAIN.test(path) ? 'main' : undefined;
}

const sets: Record<string, Pictures[]> = { login: [], main: [] };
for (const [name, lists] of Object.entries(modules)) {
  for (const [path, picture] of lists.flatMap((pictures) => Object.entries(pictures))) {
    const set = momentOf(path) ?? name;
    sets[set] ??= [];
    sets[set].push({ [path]: picture });
  }
}

/**
 * All pictures. Those that appear on the screen together are in one list and share atlas pages, so
 * that they are drawn in few steps and nobody has to wait for pictures they can't see yet. The
 * first list covers everything up to the login, the second the main screen; the last one is loaded
 * with the first battle.
 */
export const pictureSets: Pictures[][] = [
  ...Object.values(sets),
  [plants],
  [evolvedPlants],
  [results],
  [monsters, battle, companionPictures, pots, plantFaces, battlefields],
];
