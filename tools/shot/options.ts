/*
 * Turns the command line into the options that the rest of the tool works from, and holds the help
 * text. Parsing gives only strings and flags; names of views and languages and the sizes are then
 * checked, and the numbers are converted last. Whether the game is played is decided here, since
 * that settles which views are allowed and whether there are players. Without a view, the result
 * is null, before any of these checks.
 */
import { readdirSync } from 'node:fs';
import { sep } from 'node:path';
import { parseArgs } from 'node:util';
import { languages } from '../../assets/data/lang/Text';
import { plantId } from '../../assets/data/plants';
import { UIID } from '../../src/ui/UIID';
import { Misuse, refuseUnknown } from '../misuse';

/**
 * The defaults named here are repeated by hand in `readOptions`, so change both together.
 */
export const usage = `npm run shot -- <view or prefab> [options]
  --data '{"name":"A"}'  texts by the names of their nodes; for a view in \`UIID\`, its arguments
  --size 390x844,all     window sizes (720x1280); "all" adds a small and a large phone and a tablet
  --language ch,en       languages, one picture each
  --scale 2              pixels on the screen for each pixel of the page
  --island               with a notch at the top and a home bar at the bottom
  --wait 500             milliseconds of play before the picture is taken
  --out folder           where the pictures go (.build/shots)

In the game, with its server. Separate views with commas; "UIMain" is the main screen:
  --play                 as a new player
  --as rich,newcomer     as players of tools/players.ts
  --as my.ts             as each player that this file exports, like tools/players.ts
  --app wechat           inside another app
  --tap Main/topMenu,Friends
                         what to tap first: nodes by their paths, or texts

A series, which also puts all its pictures on one sheet:
  --seconds 4            how long, counted from the last tap
  --every 0.5            seconds between pictures
  --from 2               when to take the first one

The view "battle" is a whole battle, until the main screen is back:
  --battle coop          or "versus", or the number of an adventure level
  --deck 1,2,3,4,5       numbers of plants
  --level 6              the level of the deck
  --merge 15             merge matching plants once there are this many (7)
  --seed 2               a different seed gives a different battle`;

const allSizes = ['320x568', '390x844', '768x1024', '720x1280'];
/**
 * Empty parts are dropped, so an option left at '' gives an empty list, and a trailing comma does
 * no harm.
 */
const list = (text: string) => text.split(',').filter((part) => part);

function sizes(text: string): { width: number; height: number }[] {
  const names = list(text).flatMap((name) => (name === 'all' ? allSizes : [name]));
  // The set removes repeated sizes: "390x844,all" gives four, not five.
  return [...new Set(names)].map((name) => {
    // A missing or unreadable number becomes NaN, which fails the comparison below, as does the 0
    // that comes from "390x".
    const [width = Number.NaN, height = Number.NaN] = name.split('x').map(Number);
    if (!(width > 0 && height > 0)) throw new Misuse(`--size ${name}: write it like 390x844.`);
    return { width, height };
  });
}

/** Prefabs are given by path or by the last part of it; in the game there are only views. */
function refuseUnknownViews(views: readonly string[], isPlayed: boolean): void {
  const paths = readdirSync('assets', { recursive: true, encoding: 'utf8' });
  const files = paths.map((path) => path.replaceAll(sep, '/'));
  // The added slashes make only whole parts of a path match: "Friends" finds "ui/Friends.ts" but
  // not "ui/MyFriends.ts".
  const isPrefab = (name: string) => files.some((file) => `/${file}`.endsWith(`/${name}.ts`));
  for (const name of views) {
    // A name from `UIID` passes either way. Beyond those, a played game accepts "battle", and
    // otherwise a prefab file must exist.
    if (Object.hasOwn(UIID, name) || (isPlayed ? name === 'battle' : isPrefab(name))) continue;
    const others = isPlayed ? 'there is also "battle"' : 'the prefabs are in assets/ui/prefabs';
    throw new Misuse(`Unknown view: ${name}. src/ui/UIID.ts lists the views; ${others}.`);
  }
}

/** The parsed options, or undefined when no view is named. */
export function readOptions(args: string[]) {
  // The literal types let `parseArgs` infer which values are strings and which are flags.
  const text = (value = '') => ({ type: 'string', default: value }) as const;
  const flag = { type: 'boolean', default: false } as const;
  const { values, positionals } = parseArgs({
    args,
    allowPositionals: true,
    options: {
      ...{ data: text('null'), size: text('720x1280'), language: text(), scale: text('1') },
      ...{ wait: text('0'), out: text('.build/shots'), as: text(), tap: text(), app: text() },
      ...{ seconds: text('0'), every: text('1'), from: text('0') },
      ...{ battle: text('versus'), deck: text(), level: text('1'), merge: text('7') },
      ...{ seed: text('1'), play: flag, island: flag },
    },
  });
  // Views separated by spaces arrive as several positionals. The message shows them joined as they
  // should be written.
  if (positionals.length > 1)
    throw new Misuse(`Separate several views with commas: "${positionals.join(',')}".`);
  const views = list(positionals[0] ?? '');
  if (views.length === 0) return null;
  refuseUnknown('language', list(values.language), languages);
  // Any one of these starts the game; `--tap` or `--seconds` alone doesn't.
  const isPlayed = Boolean(values.play || values.app || values.as || views.includes('battle'));
  refuseUnknownViews(views, isPlayed);
  // Some defaults steer the callers. Without `--language`, the list holds one undefined, so the
  // loop over languages still runs once. A played game without `--as` gets the newcomer, but `as`
  // stays false, which keeps his name out of the file names. Without a game, the list of players
  // is empty, and that selects the prefab way. `until` is a time in seconds, not a count, and 0
  // means a single picture. The one level applies to every plant of the deck.
  return {
    views,
    data: JSON.parse(values.data) as object | null,
    sizes: sizes(values.size),
    languages: values.language ? list(values.language) : [undefined],
    scale: Number(values.scale),
    island: values.island,
    wait: Number(values.wait),
    out: values.out,
    /** The pictures' names include those of the players. */
    as: values.as !== '',
    players: list(values.as || (isPlayed ? 'newcomer' : '')),
    taps: list(values.tap),
    app: values.app,
    series: {
      from: Number(values.from),
      until: Number(values.seconds),
      every: Number(values.every),
    },
    battle: values.battle,
    deck: list(values.deck).map((number) => plantId(Number(number), Number(values.level))),
    merge: Number(values.merge),
    seed: Number(values.seed),
  };
}

/**
 * Derived from the returned object, so a new option needs no second declaration.
 */
export type Wanted = NonNullable<ReturnType<typeof readOptions>>;
