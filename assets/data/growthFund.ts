import type { Data, Row } from '../../src/dataEnum/tables';
import { numbered, series } from './curve';
import { plantsOf } from './plants';

type Items = readonly (readonly [item: number, count: number])[];

/** What the targets count. */
export type Aim = 'battles' | 'wins' | 'coop' | 'chests' | 'upgrades' | 'bosses' | 'trophies';

interface Target {
  readonly aim: Aim;
  readonly amount: number;
  /** The VIP lane gives the same again. */
  readonly reward: Items;
}

const [DIAMOND, GOLD, SILVER_KEY] = [1, 2, 22] as const;
const [PLANTS, FIGHT, CHESTS] = [2, 3, 12] as const;
const LEGENDARY = 4;

/** The text of each aim, and the jump to where it is reached. */
const aims: Record<Aim, { text: number; jump: number }> = {
  battles: { text: 1, jump: FIGHT },
  wins: { text: 2, jump: FIGHT },
  coop: { text: 3, jump: FIGHT },
  chests: { text: 4, jump: CHESTS },
  upgrades: { text: 5, jump: PLANTS },
  bosses: { text: 6, jump: FIGHT },
  trophies: { text: 7, jump: FIGHT },
};

export const DAYS = 10;
/** The trophies needed for a day. */
const scoreOf = (day: number) => 100 * day;

/** All amounts count from the account's first day. */
const targetsOf = (day: number): Target[] => [
  { aim: 'battles', amount: 5 * day, reward: [[GOLD, 200]] },
  { aim: 'upgrades', amount: 3 * day + 2, reward: [[GOLD, 200]] },
  day % 2 === 0
    ? { aim: 'coop', amount: day / 2, reward: [[DIAMOND, 15]] }
    : { aim: day % 3 === 0 ? 'bosses' : 'chests', amount: 2 * day, reward: [[DIAMOND, 15]] },
  day % 3 === 0
    ? { aim: 'wins', amount: 3 * day, reward: [[SILVER_KEY, 1]] }
    : { aim: 'trophies', amount: scoreOf(day) + 50, reward: [[SILVER_KEY, 1]] },
];

/** By id, in the order of days. */
export const targets: ReadonlyMap<number, Target & { readonly day: number }> = new Map(
  series(1, DAYS, (day) =>
    targetsOf(day).map((target, i) => [100 * day + i + 1, { ...target, day }] as const),
  ).flat(),
);

export const dayReward: Items = [[GOLD, 100]];
/** The reward for completing all days: a plant. */
export const bigReward: Items = [[plantsOf(LEGENDARY)[0] ?? 0, 1]];

const rowOf = ({ aim, amount }: Target): Row<'GrowthFundEData', 'GrowthFundSubEData'> => ({
  title: `jijin_title${1000 + aims[aim].text}`,
  desc: `jijin_task${aims[aim].text}`,
  con: [[aim, amount]],
  jump_id: aims[aim].jump,
});

export const GrowthFundEData: Data<'GrowthFundEData'> = {
  GrowthFundEData: numbered(1, DAYS, (day) => ({
    title: `jijin_zhangjie${day}`,
    desc: 'jijin_gain1',
    open_cond: [['score', scoreOf(day)] as [string, number]],
  })),
  GrowthFundSubEData: Object.fromEntries([...targets].map(([id, target]) => [id, rowOf(target)])),
  GrowthBigEData: { 1: { title: 'jijin_dajt1', desc: 'jijin_dajd1' } },
};
