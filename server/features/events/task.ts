import { type DailyDeed, dailyAims, TaskEData } from '../../../assets/data/tasks';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { MatchType } from '../../../src/proto/codes';
import { SC13000, SC13001, SC13002 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import { type Deed, isVictory } from '../../deeds';
import type { Feature } from '../../Feature';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { give } from '../../rewards';
import { isOpen } from '../../unlocks';
import { sendUnclaimed } from './unclaimed';

const tasks = TaskEData.TaskNewEData ?? {};
const boxes = TaskEData.TaskTaskRewardEData ?? {};

/** The numbers used by the client. */
enum Status {
  RUNNING = -1,
  READY = 0,
  CLAIMED = 1,
}

/** Of any type, or only this one. */
const isFight = (type?: MatchType) => (deed: Deed) =>
  deed.kind === 'battle' && !deed.isWorthless && (type === undefined || deed.type === type);

const isDone: Readonly<Record<DailyDeed, (deed: Deed) => boolean>> = {
  fight: isFight(),
  victory: isVictory,
  coop: isFight(MatchType.BATTLE_TYPE_COORDINATION),
  chest: ({ kind }) => kind === 'chest',
  plantLevel: ({ kind }) => kind === 'plantLevel',
  purchase: ({ kind }) => kind === 'shop',
};

/** How far a player has come on a day. */
interface Day {
  /** How many times each task's deed was done. */
  readonly done: Map<number, number>;
  readonly claimed: Set<number>;
  /** In the order of opening. */
  readonly boxes: number[];
}

const todayOf = keptFor(
  'day',
  'tasks',
  (): Day => ({ done: new Map(), claimed: new Set(), boxes: [] }),
  sendLeft,
);

const doneOn = ({ done }: Day, id: number) => done.get(id) ?? 0;

function statusOn(day: Day, id: number): Status {
  if (day.claimed.has(id)) return Status.CLAIMED;
  return doneOn(day, id) >= (dailyAims.get(id)?.times ?? 0) ? Status.READY : Status.RUNNING;
}

const scoreOn = ({ claimed }: Day): number =>
  [...claimed].reduce((sum, id) => sum + (tasks[id]?.ac_val ?? 0), 0);

/** The day is over: sends the rewards of finished tasks, and of the boxes they unlock. */
function sendLeft(player: Player, day: Day): void {
  if (!isOpen(player, CliModIndex.DAILY)) return;
  const ready = [...dailyAims.keys()].filter((id) => statusOn(day, id) === Status.READY);
  const score = scoreOn({ ...day, claimed: new Set([...day.claimed, ...ready]) });
  const full = Object.entries(boxes).filter(
    ([id, box]) => box.score <= score && !day.boxes.includes(Number(id)),
  );
  const rewards = [...ready.map((id) => tasks[id]), ...full.map(([, box]) => box)];
  sendUnclaimed(
    player,
    { ch: '每日任务', en: 'Daily tasks' },
    rewards.flatMap((row) => row?.reward ?? []),
    'day',
  );
}

function today(player: Player): SC13000 {
  const day = todayOf(player);
  return SC13000.of({
    time: player.server.midnight,
    score: scoreOn(day),
    score_list: [...day.boxes],
    id_list: Object.keys(boxes).map(Number),
    tasks: [...dailyAims].map(([id, { times }]) => ({
      id,
      condition: times,
      cur_completion: Math.min(doneOn(day, id), times),
      status: statusOn(day, id),
      gain: (tasks[id]?.reward ?? []).map(([item, num]) => ({ id: item, num })),
    })),
  });
}

/** Counts a deed. The client is told once a task is ready, so that its red point shows. */
function count(player: Player, deed: Deed): void {
  const day = todayOf(player);
  let isReady = false;
  for (const [id, aim] of dailyAims) {
    if (!isDone[aim.deed](deed)) continue;
    day.done.set(id, doneOn(day, id) + 1);
    isReady ||= doneOn(day, id) === aim.times;
  }
  if (isReady) player.send(today(player));
}

/** The code that refuses the claim of a task, or undefined. */
function faultOf(player: Player, id: number): Code | undefined {
  if (!isOpen(player, CliModIndex.DAILY)) return Code.NOT_OPEN;
  if (!dailyAims.has(id)) return Code.NO_TASK;
  const status = statusOn(todayOf(player), id);
  if (status === Status.CLAIMED) return Code.REWARD_CLAIMED;
  return status === Status.READY ? undefined : Code.TASK_NOT_DONE;
}

function faultOfBox(player: Player, id: number): Code | undefined {
  const box = boxes[id];
  const day = todayOf(player);
  if (!isOpen(player, CliModIndex.DAILY)) return Code.NOT_OPEN;
  if (!box) return Code.NO_REWARD;
  if (day.boxes.includes(id)) return Code.REWARD_CLAIMED;
  return scoreOn(day) < box.score ? Code.TOO_FEW_POINTS : undefined;
}

/** The day's tasks. */
export const task: Feature = {
  hears: count,
  newDay: (player) => player.send(today(player)),

  requests: {
    13000: today,

    13001(player, { id }) {
      const code = faultOf(player, id);
      const day = todayOf(player);
      if (!code) {
        day.claimed.add(id);
        give(player, tasks[id]?.reward ?? []);
      }
      const [score, status] = [scoreOn(day), statusOn(day, id)];
      return SC13001.of({ code: code ?? Code.DONE, score, id, status });
    },

    13002(player, { id }) {
      const code = faultOfBox(player, id);
      if (!code) {
        todayOf(player).boxes.push(id);
        give(player, boxes[id]?.reward ?? []);
      }
      return SC13002.of({ code: code ?? Code.DONE, id });
    },
  },
};
