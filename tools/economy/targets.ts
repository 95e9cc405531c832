/*
 * Checks the stories of simulated players against goals for the game's economy. Each target
 * receives the stories of all kinds, picks the kinds it is about, reduces them to one or two
 * figures and returns these in a sentence, along with the limits they must keep. Averages and
 * shares are worked out here, while days and levels come from the searches in the report. Nothing
 * is thrown when a limit is missed, so the caller has to look at the finding.
 */
import { atLeast, atMost, type Finding, type Limit, mean, share, within } from '../balance/figures';
import { type Currency, currencies, type Page, type Story } from './Diary';
import type { Kind } from './profiles';
import { dayOf, deckOfLevel, passDay, passLevelOn, SEASON, totalOf } from './report';

export type Stories = Readonly<Record<Kind, readonly Story[]>>;
type Target = (stories: Stories) => Finding;

const MONTH = 30;
const FORTNIGHT = 14;
const PASS_LEVELS = 40;

const found = (text: string, ...limits: Limit[]): Finding => ({ text, limits });

/** The average per month, over the third month. */
const perMonth = (stories: readonly Story[], count: (page: Page) => number): number =>
  mean(
    stories.map(({ pages }) => pages.slice(-MONTH).reduce((total, page) => total + count(page), 0)),
  );

const upgradesAtFirst: Target = ({ firstHour }) => {
  // A zero means that there was no battle in between, and so no wait.
  const waits = firstHour.flatMap((story) => story.waits.filter((battles) => battles > 0));
  // Waits of all players are pooled first: 1, 2, 2 and 5 battles give 75 %, which is under the
  // limit of 90.
  const short = share(waits.map((battles) => battles <= 2));
  const text = `in the first hour, the next upgrade takes at most two battles in ${short} % of cases`;
  return found(text, atLeast('%', short, 90));
};

const upgradesLater: Target = ({ usual }) => {
  const perDay = perMonth(usual, ({ upgrades }) => upgrades) / MONTH;
  const text = `in the third month, 45 minutes a day bring ${perDay.toFixed(1)} upgrades a day`;
  return found(text, atLeast('upgrades', perDay, 1));
};

const savings: Target = ({ usual }) => {
  // A day counts as 1 or 0, so the sum is a number of days. It is rounded before the check: a mean
  // of 28.5 passes as 29.
  const days = Math.round(perMonth(usual, ({ couldUpgrade }) => Number(couldUpgrade)));
  const text = `in the third month, something can be upgraded on ${days} of 30 days`;
  return found(text, atLeast('days', days, 29));
};

/** How much of the income is spent again, for all ways of playing. */
function useOf(currency: Currency, { short, usual, long }: Stories): number {
  const uses = [short, usual, long].map((stories) => {
    const [gained, spent] = (['gained', 'spent'] as const).map((book) =>
      mean(stories.map((story) => totalOf(story[book], currency))),
    ) as [number, number];
    // 800 spent of 1000 gained is a use of 80 %.
    return (100 * spent) / gained;
  });
  // The kind of player with the least use decides, so a good average can't hide one who is stuck
  // with a currency.
  return Math.round(Math.min(...uses));
}

const noDeadEnd: Target = (stories) => {
  const uses = (Object.keys(currencies) as Currency[])
    .map((currency) => ({ currency, use: useOf(currency, stories) }))
    .sort((a, b) => a.use - b.use);
  // The lowest use comes first after sorting. If it reaches the limit, all other currencies do
  // too. The default only serves an empty list.
  const [{ currency, use } = { currency: '', use: 0 }] = uses;
  const text = `of everything won in three months, ${currency} are of least use: ${use} % are spent`;
  return found(text, atLeast('%', use, 75));
};

const medalPass: Target = ({ short, usual }) => {
  // Infinity if half of the players never complete the pass, which misses the window just as
  // completing it before day 10 does.
  const day = passDay(usual, PASS_LEVELS);
  const level = passLevelOn(short, SEASON);
  const text = `45 minutes a day complete the medal pass on day ${day}; 15 minutes reach level ${level}`;
  return found(text, within('day', day, 10, FORTNIGHT), atLeast('level', level, 22));
};

const opening =
  (kind: Kind, who: string): Target =>
  (stories) => {
    const day = dayOf(stories[kind], ({ areAllOpen }) => areAllOpen);
    return found(`${who} has all features on day ${day}`, atMost('day', day, FORTNIGHT));
  };

/** @param most how many days ahead the deck may be of that of a player who never pays */
const lead =
  (kind: Kind, who: string, most: number): Target =>
  (stories) => {
    const levels = [8, 10].map((level) => {
      const [free, paid] = [stories.usual, stories[kind]].map((each) =>
        deckOfLevel(each, level),
      ) as [number, number];
      // Positive if the payer is earlier: level 8 on day 30 for free and on day 20 for money is 10
      // days ahead. It is infinite if only the payer gets there.
      return { level, days: free - paid };
    });
    const parts = levels.map(({ level, days }) => `${days} days ahead at level ${level}`);
    const limits = levels.map(({ days }) => within('days', days, 1, most));
    return found(`${who} is ${parts.join(', ')}`, ...limits);
  };

/** What the game promises its players. */
export const targets = {
  upgradesAtFirst,
  upgradesLater,
  savings,
  noDeadEnd,
  medalPass,
  opening: opening('usual', 'a player with 45 minutes a day'),
  slowOpening: opening('even', 'a player who wins only half the battles'),
  payer: lead('payer', 'a player who pays 130 yuan a month', 21),
  richPayer: lead('rich', 'a player who pays 1900 yuan a month', 63),
} satisfies Record<string, Target>;
