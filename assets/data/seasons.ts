import { EVOLUTION_KEY } from '../../src/dataEnum/FossilEnum';
import type { Data, Row } from '../../src/dataEnum/tables';
import { series } from './curve';
import { FRAGMENT } from './gems';
import { plantsOf } from './plants';

type Level = Row<'ScreenRewardEData', 'ScreenRewardBossChestEData'>[number];
type Prize = readonly [item: number, count: number];
/** The reward for a level with this number. */
type Reward = (level: number) => Prize;

const LEVELS = 40;
/** The medals per level; `npm run economy` shows how far they go. */
const MEDALS = 5;
const PRICE = 60;

const [COMMON, RARE, EPIC, LEGENDARY] = [1, 2, 3, 4];

const of =
  (item: number, count: number): Reward =>
  () => [item, count];

/** A different plant each time. */
const cards =
  (quality = COMMON, count = 1): Reward =>
  (level) => {
    const plants = plantsOf(quality);
    return [plants[Math.floor(level / 10) % plants.length] ?? 0, count];
  };

/** By the last digit of the level, from 1 on. */
const free = [
  of(2, 300),
  cards(COMMON, 25),
  of(1, 15),
  cards(RARE, 12),
  of(22, 1),
  of(2, 400),
  of(EVOLUTION_KEY, 2),
  cards(EPIC, 5),
  of(1, 25),
  cards(LEGENDARY, 1),
];

const privileged = [
  of(2, 900),
  of(22, 2),
  of(1, 40),
  cards(EPIC, 8),
  of(21, 1),
  of(2, 1200),
  of(EVOLUTION_KEY, 4),
  of(FRAGMENT, 20),
  of(1, 60),
  cards(LEGENDARY, 3),
];

const prizesOf = (lane: readonly Reward[], level: number): [number, number][] => {
  const [item, count] = lane[(level - 1) % lane.length]?.(level) ?? [0, 0];
  return [[item, count]];
};

/** Level 0 is where everybody starts. */
const level = (lev: number): Level => ({
  lev,
  medal_require: MEDALS * lev,
  reward: lev > 0 ? prizesOf(free, lev) : [],
  privilege_reward: lev > 0 ? prizesOf(privileged, lev) : [],
  lev_cost: [[1, PRICE]],
});

/** What the privilege adds over all levels, except cards. */
const samples: [item: number, icon: string, colour: string][] = [
  [1, '1', '#ffffff'],
  [2, '2', '#ffffff'],
  [21, '21', '#ffffff'],
  [22, '22', '#ffffff'],
  [EVOLUTION_KEY, 'chestKey', '#ffffff'],
];

const totalOf = (item: number): number =>
  series(
    1,
    LEVELS,
    (lev) => prizesOf(privileged, lev).find(([each]) => each === item)?.[1] ?? 0,
  ).reduce((sum, count) => sum + count, 0);

export const ScreenRewardEData: Data<'ScreenRewardEData'> = {
  ScreenRewardBossChestEData: { 1: series(0, LEVELS, level) },
  ScreenRewardStaticEData: {
    boss_chest_reward: [MEDALS, [2, 50]],
    boss_chest_max_coin: 3000,
    show_plant: samples.map(([item, icon, colour]) => [item, icon, colour, totalOf(item)]),
    show_tips: [10, 20, 30, 40],
  },
};
