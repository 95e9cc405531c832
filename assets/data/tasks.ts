import type { Data, Row } from '../../src/dataEnum/tables';
import { numbered, round } from './curve';
import { FRAGMENT } from './gems';
import { LevelEData } from './LevelEData';
import { plantId, plantsOf } from './plants';

type MainTask = Row<'TaskEData', 'TaskMainEData'>;
const [DIAMOND, GOLD, SILVER_KEY, TICKET] = [1, 2, 22, 24] as const;
/** Jumps. */
const [SHOP, PLANTS, FIGHT, CHESTS, COOP] = [1, 2, 3, 12, 15] as const;

/** What a daily task can require. The server counts it. */
export type DailyDeed = 'fight' | 'victory' | 'coop' | 'chest' | 'plantLevel' | 'purchase';

/** The daily tasks, numbered from 1: the requirement of each, and what the client shows. */
const dailies: readonly [
  deed: DailyDeed,
  times: number,
  desc: string,
  icon: string,
  jump: number,
][] = [
  ['fight', 1, 'task_10001', 'battle', FIGHT],
  ['fight', 3, 'task1_10001', 'battle', FIGHT],
  ['fight', 8, 'task1_10001', 'battle', FIGHT],
  ['victory', 3, 'task1_11001', 'win', FIGHT],
  ['coop', 1, 'task_10004', 'coop', COOP],
  ['chest', 1, 'task_10005', 'chest', CHESTS],
  ['plantLevel', 1, 'task_10006', 'plant', PLANTS],
  ['purchase', 1, 'task_10007', 'shop', SHOP],
];

/** What each daily task pays. */
export const TASK_GOLD = 40;

export const dailyAims: ReadonlyMap<number, { deed: DailyDeed; times: number }> = new Map(
  dailies.map(([deed, times], i) => [i + 1, { deed, times }]),
);

/** How many battles each of the first main tasks requires. */
export const BATTLES = 2;
/** The plants they give: each comes twice, first with few cards. */
const gifts = [1, 4, 2, 5, 10, 13];
const firstCards = [4, 6, 6, 8, 8, 8];
const LATER_CARDS = 16;
/** How many tasks require battles. */
export const BATTLE_TASKS = 2 * gifts.length;

/** The reward of a main task. Gold comes first: it has its own picture on the banner. */
export function mainReward(id: number): [item: number, count: number][] {
  if (id > BATTLE_TASKS) return [[GOLD, 200 * tierOf(id)]];
  const place = (id - 1) % gifts.length;
  const cards = id > gifts.length ? LATER_CARDS : (firstCards[place] ?? LATER_CARDS);
  return [
    [GOLD, 75 + 25 * id],
    [plantId(gifts[place] ?? 1), cards],
  ];
}

/** The tier that a later task requires. Everybody starts in the first one. */
export const tierOf = (id: number): number => id - BATTLE_TASKS + 1;

const tiers = Object.keys(LevelEData.LevelDuanEData ?? {}).length;
export const MAIN_TASKS = BATTLE_TASKS + tiers - 1;

const mainTask = (id: number): MainTask => ({
  name: 'task_1',
  desc: `task1_${id}`,
  con: id > BATTLE_TASKS ? [['tier', tierOf(id)]] : [['battles', BATTLES]],
  jump: FIGHT,
  jump_p: [],
});

export const TaskEData: Data<'TaskEData'> = {
  TaskStaticEData: { main_guide: 200, box_open_score: 100 },
  TaskMainEData: numbered(1, MAIN_TASKS, mainTask),
  TaskNewEData: Object.fromEntries(
    dailies.map(([, , desc, icon, jumpID], i) => [
      i + 1,
      { desc, icon, jumpID, ac_val: 15, reward: [[GOLD, TASK_GOLD]] },
    ]),
  ),
  /** The boxes of the day's points. */
  TaskTaskRewardEData: {
    1: { score: 20, reward: [[GOLD, 100]] },
    2: { score: 40, reward: [[DIAMOND, 10]] },
    3: { score: 60, reward: [[SILVER_KEY, 1]] },
    4: {
      score: 80,
      reward: [
        [TICKET, 1],
        [GOLD, 400],
      ],
    },
    5: {
      score: 100,
      reward: [
        [DIAMOND, 20],
        [FRAGMENT, 2],
      ],
    },
  },
};

type Mission = Row<'AdventureTaskEData', 'AdventureTaskTaskInfoEData'>;
type Items = Mission['reward'];

/** The trophies from which expeditions pay more. */
export const stages = [450, 1000, 2000, 3000];
/** How many are offered at a time. The rows of a stage are consecutive. */
export const MISSIONS = 3;
const EVOLUTION_KEY = 6000;
const RARE = 2;

/** What a video adds. */
const half = (items: Items): Items =>
  items.map(([item, count]): [number, number] => [item, Math.ceil(count / 2)]);

/** The first pays gold, the second cards and gold, the last evolution keys and gem fragments. */
function mission(id: number): Mission {
  const stage = Math.floor((id - 1) / MISSIONS);
  const score = stages[stage] ?? 0;
  const gold = (amount: number): Items[number] => [GOLD, round(amount * (1 + score / 1000))];
  const rares = plantsOf(RARE);
  const rewards: Items[] = [
    [gold(150)],
    [[rares[stage % rares.length] ?? 0, 6], gold(100)],
    [
      [EVOLUTION_KEY, 1],
      [FRAGMENT, 4],
    ],
  ];
  const reward = rewards[(id - 1) % MISSIONS] ?? [];
  return { score, reward, double_reward: half(reward) };
}

export const MISSION_NAMES = 10;

export const AdventureTaskEData: Data<'AdventureTaskEData'> = {
  AdventureTaskStaticEData: { adventure_task: 3 },
  AdventureTaskTaskInfoEData: numbered(1, MISSIONS * stages.length, mission),
  AdventureTaskTaskNameEData: numbered(1, MISSION_NAMES, (id) => ({ name: `tanxian${id}` })),
};
