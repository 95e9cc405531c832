/** How much a player plays and pays. */
export interface Profile {
  readonly name: string;
  /** When the player comes, in minutes after midnight, and for how many minutes. */
  readonly visits: readonly (readonly [at: number, minutes: number])[];
  /** The number of videos watched per day. */
  readonly videos: number;
  /** What the player buys for money, with the number of days between purchases. */
  readonly buys?: Readonly<Record<string, number>>;
  /** Half of all battles are won, whatever the decks. */
  readonly isEven?: boolean;
  readonly days: number;
}

const DAYS = 90;

const usual: Profile = {
  name: '45 minutes a day',
  visits: [
    [480, 12],
    [780, 10],
    [1230, 23],
  ],
  videos: 6,
  days: DAYS,
};

export const profiles = {
  firstHour: { name: 'the first hour', visits: [[600, 60]], videos: 0, days: 1 },
  short: {
    name: '15 minutes a day',
    visits: [
      [480, 7],
      [1200, 8],
    ],
    videos: 2,
    days: DAYS,
  },
  usual,
  long: {
    name: '120 minutes a day',
    visits: [
      [480, 20],
      [750, 20],
      [1020, 20],
      [1200, 35],
      [1350, 25],
    ],
    videos: 12,
    days: DAYS,
  },
  even: { ...usual, name: '45 minutes a day, half the battles won', isEven: true, days: 21 },
  /** About 130 yuan a month. */
  payer: {
    ...usual,
    name: '45 minutes a day, 130 yuan a month',
    buys: { monthCard: 30, medalPass: 28, weeklyPack: 28 },
  },
  /** About 1900 yuan a month. */
  rich: {
    ...usual,
    name: '45 minutes a day, 1900 yuan a month',
    buys: { monthCard: 30, medalPass: 28, weeklyPack: 3.5, diamonds6: 13.5 },
  },
} satisfies Record<string, Profile>;

export type Kind = keyof typeof profiles;
