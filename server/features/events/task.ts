import { TaskEData } from '../../../assets/data/tasks';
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

interface Aim {
  /** So often it must be done. */
  readonly times: number;
  counts(deed: Deed): boolean;
}

/** Of any type, or of one. */
const isFight =
  (type?: MatchType, mustWin = false) =>
  (deed: Deed) =>
    deed.kind === 'battle' &&
    !deed.hadHardlyBegun &&
    (type === undefined || deed.type === type) &&
    (deed.won || !mustWin);

/** What each task asks for, by its row. */
const aims: Readonly<Record<number, Aim>> = {
  1: { times: 1, counts: isFight() },
  2: { times: 3, counts: isFight() },
  3: { times: 8, counts: isFight() },
  4: { times: 3, counts: isFight(MatchType.BATTLE_TYPE_AGAINST, true) },
  5: { times: 1, counts: isFight(MatchType.BATTLE_TYPE_COORDINATION) },
  6: { times: 1, counts: ({ kind }) => kind === 'chest' },
  7: { times: 1, counts: ({ kind }) => kind === 'plantLevel' },
  8: { times: 1, counts: ({ kind }) => kind === 'shop' },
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
  return doneOf(player, id) >= (aims[id]?.times ?? 0) ? Status.READY : Status.RUNNING;
}

const scoreOf = (player: Player): number =>
  [...todayOf(player).claimed].reduce((sum, id) => sum + (tasks[id]?.ac_val ?? 0), 0);

function today(player: Player): SC13000 {
  return SC13000.of({
    time: player.server.midnight,
    score: scoreOf(player),
    score_list: [...todayOf(player).boxes],
    id_list: Object.keys(boxes).map(Number),
    tasks: Object.entries(aims).map(([row, { times }]) => {
      const id = Number(row);
      return {
        id,
        condition: times,
        cur_completion: Math.min(doneOf(player, id), times),
        status: statusOf(player, id),
        gain: (tasks[id]?.reward ?? []).map(([item, num]) => ({ id: item, num })),
      };
    }),
  });
}

/** Counts a deed. The client hears of it once a task is ready, so that its red point shows. */
function count(player: Player, deed: Deed): void {
  const { done } = todayOf(player);
  let isReady = false;
  for (const [row, { times, counts }] of Object.entries(aims)) {
    const id = Number(row);
    if (!counts(deed)) continue;
    done.set(id, doneOf(player, id) + 1);
    isReady ||= done.get(id) === times;
  }
  if (isReady) player.send(today(player));
}

/** The code that refuses the claim of a task, or nothing. */
function faultOf(player: Player, id: number): Code | undefined {
  if (!isOpen(player, CliModIndex.DAILY)) return Code.NOT_OPEN;
  if (!aims[id]) return Code.NO_TASK;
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
  opens: { [CliModIndex.DAILY]: 80, [CliModIndex.DAILY_DAILY]: 80 },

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
      return SC13001.of({ code: code ?? Code.CLAIMED, score, id, status: statusOf(player, id) });
    },

    13002(player, { id }) {
      const code = faultOfBox(player, id);
      if (!code) {
        todayOf(player).boxes.push(id);
        give(player, boxes[id]?.reward ?? []);
      }
      return SC13002.of({ code: code ?? Code.CLAIMED, id });
    },
  },
};
