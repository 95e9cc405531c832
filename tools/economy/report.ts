import { mean, median } from '../balance/figures';
import { type Currency, currencies, type Page, type Story } from './Diary';

const DECK = 5;
export const SEASON = 28;
const LEVELS = [5, 8, 10, 12];
/** The days in the report: the last of a season, not the first of the next. */
const DAYS = [1, 7, 28, 56, 84];

type Book = Story['gained'];

/** The day by which half of the players have come this far; infinity if they never do. */
export const dayOf = (stories: readonly Story[], isSo: (page: Page) => boolean): number =>
  median(
    stories.map(({ pages }) => {
      const day = pages.findIndex(isSo) + 1;
      return day > 0 ? day : Number.POSITIVE_INFINITY;
    }),
  );

/** When there is a whole deck of plants at this level. */
export const deckOfLevel = (stories: readonly Story[], level: number): number =>
  dayOf(stories, ({ plants }) => (plants[DECK - 1] ?? 0) >= level);

/** The levels of the medal pass after each day of whole seasons. */
const passesOf = (stories: readonly Story[]): number[][] =>
  stories.flatMap(({ pages }) =>
    pages.flatMap(({ seasonDay }, first) => {
      const season = seasonDay === 1 ? pages.slice(first, first + SEASON) : [];
      return season.length === SEASON ? [season.map(({ passLevel }) => passLevel)] : [];
    }),
  );

export const passLevelOn = (stories: readonly Story[], day: number): number =>
  median(passesOf(stories).map((levels) => levels[day - 1] ?? 0));

/** The day of the season by which half of the players have come this far in the medal pass. */
export const passDay = (stories: readonly Story[], level: number): number =>
  median(
    passesOf(stories).map((levels) => {
      const day = levels.findIndex((each) => each >= level) + 1;
      return day > 0 ? day : Number.POSITIVE_INFINITY;
    }),
  );

export const totalOf = (book: Book, currency: Currency): number =>
  [...book.values()].reduce((sum, amounts) => sum + amounts[currency], 0);

const short = (value: number) => (value < 10 ? value.toFixed(1) : String(Math.round(value)));

/** The daily mean, broken down by source or use. */
function flowOf(books: readonly Book[], currency: Currency, days: number): string {
  const perDay = (of: (book: Book) => number) => mean(books.map(of)) / days;
  const parts = [...new Set(books.flatMap((book) => [...book.keys()]))]
    .map((deed) => [deed, perDay((book) => book.get(deed)?.[currency] ?? 0)] as const)
    .filter(([, amount]) => amount >= 0.05)
    .sort(([, a], [, b]) => b - a)
    .map(([deed, amount]) => `${deed} ${short(amount)}`);
  return `${short(perDay((book) => totalOf(book, currency)))} (${parts.join(', ')})`;
}

function* progress(stories: readonly Story[]): Generator<string> {
  for (const day of DAYS) {
    const pages = stories.flatMap((story) => story.pages[day - 1] ?? []);
    if (pages.length === 0) return;
    const at = (of: (page: Page) => number) => short(median(pages.map(of)));
    yield [
      `day ${day}: ${at(({ trophies }) => trophies)} trophies`,
      `player level ${at(({ level }) => level)}`,
      `deck ${at(({ strength }) => strength)} times as strong as a common plant`,
      `${at(({ evolved }) => evolved)} evolved`,
      `won ${at(({ wins }) => wins)} of ${at(({ battles }) => battles)}`,
    ].join(', ');
  }
}

/** How players of a kind progress, and what they live on. */
export function* report(stories: readonly Story[]): Generator<string> {
  const days = stories[0]?.pages.length ?? 0;
  const decks = LEVELS.map((level) => [level, deckOfLevel(stories, level)] as const)
    .filter(([, day]) => day <= days)
    .map(([level, day]) => `${level} on day ${day}`);
  if (decks.length > 0) yield `whole deck at level ${decks.join(', ')}`;
  yield* progress(stories);
  if (days >= 2 * SEASON) {
    const [half, end] = [SEASON / 2, SEASON].map((day) => passLevelOn(stories, day));
    yield `medal pass at level ${half} after two weeks, ${end} at the end of the season`;
  }
  for (const currency of Object.keys(currencies) as Currency[]) {
    const [gained, spent] = (['gained', 'spent'] as const).map((book) =>
      flowOf(
        stories.map((story) => story[book]),
        currency,
        days,
      ),
    );
    const held = median(stories.map(({ pages }) => pages.at(-1)?.held[currency] ?? 0));
    yield `${currency} a day: ${gained}; spent ${spent}; ${held} left`;
  }
}
