import { type DailyDeed, dailyAims, TaskEData } from '../../../assets/data/tasks';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { MatchType } from '../../../src/proto/codes';
import { SC13000, SC13001, SC13002 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import type { Deed } from '../../deeds';
import type { Feature } from '../../Feature';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { give } from '../../rewards';
import { isOpen } from '../../unlocks';

const tasks = TaskEData.TaskNewEData ?? {};
const boxes = TaskEData.TaskTaskRewardEData ?? {};

/** As the client knows it. */
enum Status {
  RUNNING = -1,
  READY = 0,
  CLAIMED = 1,
}

/** Of any type, or of one. */
const isFight =
  (type?: MatchType, mustWin = false) =>
  (deed: Deed) =>
    deed.kind === 'battle' &&
    !deed.hadHardlyBegun &&
    (type === undefined || deed.type === type) &&
    (deed.won || !mustWin);

const isDone: Readonly<Record<DailyDeed, (deed: Deed) => boolean>> = {
  fight: isFight(),
  victory: isFight(MatchType.BATTLE_TYPE_AGAINST, true),
  coop: isFight(MatchType.BATTLE_TYPE_COORDINATION),
  chest: ({ kind }) => kind === 'chest',
  plantLevel: ({ kind }) => kind === 'plantLevel',
  purchase: ({ kind }) => kind === 'shop',
};

const todayOf = keptFor('day', 'tasks', () => ({
  /** How often each task's deed was done. */
  done: new Map<number, number>(),
  claimed: new Set<number>(),
  /** In the order in which they were opened. */
  boxes: [] as number[],
}));

const doneOf = (player: Player, id: number) => todayOf(player).done.get(id) ?? 0;

function statusOf(player: Player, id: number): Status {
  if (todayOf(player).claimed.has(id)) return Status.CLAIMED;
  return doneOf(player, id) >= (dailyAims.get(id)?.times ?? 0) ? Status.READY : Status.RUNNING;
}

const scoreOf = (player: Player): number =>
  [...todayOf(player).claimed].reduce((sum, id) => sum + (tasks[id]?.ac_val ?? 0), 0);

function today(player: Player): SC13000 {
  return SC13000.of({
    time: player.server.midnight,
    score: scoreOf(player),
    score_list: [...todayOf(player).boxes],
    id_list: Object.keys(boxes).map(Number),
    tasks: [...dailyAims].map(([id, { times }]) => ({
      id,
      condition: times,
      cur_completion: Math.min(doneOf(player, id), times),
      status: statusOf(player, id),
      gain: (tasks[id]?.reward ?? []).map(([item, num]) => ({ id: item, num })),
    })),
  });
}

/** Counts a deed. The client hears of it once a task is ready, so that its red point shows. */
function count(player: Player, deed: Deed): void {
  const { done } = todayOf(player);
  let isReady = false;
  for (const [id, aim] of dailyAims) {
    if (!isDone[aim.deed](deed)) continue;
    done.set(id, doneOf(player, id) + 1);
    isReady ||= done.get(id) === aim.times;
  }
  if (isReady) player.send(today(player));
}

/** The code that refuses the claim of a task, or nothing. */
function faultOf(player: Player, id: number): Code | undefined {
  if (!isOpen(player, CliModIndex.DAILY)) return Code.NOT_OPEN;
  if (!dailyAims.has(id)) return Code.NO_TASK;
  const status = statusOf(player, id);
  if (status === Status.CLAIMED) return Code.REWARD_CLAIMED;
  return status === Status.READY ? undefined : Code.TASK_NOT_DONE;
}

function faultOfBox(player: Player, id: number): Code | undefined {
  const box = boxes[id];
  if (!isOpen(player, CliModIndex.DAILY)) return Code.NOT_OPEN;
  if (!box) return Code.NO_REWARD;
  if (todayOf(player).boxes.includes(id)) return Code.REWARD_CLAIMED;
  return scoreOf(player) < box.score ? Code.TOO_FEW_POINTS : undefined;
}

/** Tasks of the day. */
export const task: Feature = {
  hears: count,
  newDay: (player) => player.send(today(player)),

  requests: {
    13000: today,

    13001(player, { id }) {
      const code = faultOf(player, id);
      if (!code) {
        todayOf(player).claimed.add(id);
        give(player, tasks[id]?.reward ?? []);
      }
      const score = scoreOf(player);
      return SC13001.of({ code: code ?? Code.DONE, score, id, status: statusOf(player, id) });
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
