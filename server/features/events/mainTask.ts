import {
  BATTLE_TASKS,
  BATTLES,
  MAIN_TASKS,
  mainReward,
  tierOf as tierAskedBy,
} from '../../../assets/data/tasks';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { SC16200, SC16201, SC16202 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { tierWith } from '../../profile';
import { give } from '../../rewards';
import { isOpen } from '../../unlocks';

/** The numbers used by the client. */
enum Status {
  CLAIMED = 0,
  READY = 1,
  RUNNING = 2,
}

const stateOf = kept('mainTasks', () => ({
  /** All tasks before this one have been claimed. */
  current: 1,
  battles: 0,
}));

/** A task's progress and goal. Battles from earlier tasks don't count. */
function progressOf(player: Player, id: number): [process: number, require: number] {
  const isTier = id > BATTLE_TASKS;
  const require = isTier ? tierAskedBy(id) : BATTLES;
  // Goes by the best trophies: a defeat doesn't undo a task.
  const reached = isTier
    ? tierWith(player.assets.max_score)
    : stateOf(player).battles - BATTLES * (id - 1);
  return [Math.min(Math.max(reached, 0), require), require];
}

function statusOf(player: Player, id: number): Status {
  const { current } = stateOf(player);
  if (id < current) return Status.CLAIMED;
  const [process, require] = progressOf(player, id);
  return id === current && process >= require ? Status.READY : Status.RUNNING;
}

function chain(player: Player): SC16200 {
  const main_task = Array.from({ length: MAIN_TASKS }, (_, i) => {
    const id = i + 1;
    const [process, require] = progressOf(player, id);
    const reward = mainReward(id).map(([reward_id, num]) => ({ reward_id, num }));
    return { task_id: id, process, require, reward, status: statusOf(player, id) };
  });
  return SC16200.of({ main_task });
}

function tell(player: Player, id: number): void {
  if (id > MAIN_TASKS) return;
  const [process] = progressOf(player, id);
  player.send(SC16202.of({ task_id: id, process, status: statusOf(player, id) }));
}

function claim(player: Player, id: number): Code {
  const state = stateOf(player);
  if (!isOpen(player, CliModIndex.MAIN_TASK)) return Code.NOT_OPEN;
  if (id < 1 || id > MAIN_TASKS) return Code.NO_TASK;
  if (id < state.current) return Code.REWARD_CLAIMED;
  if (statusOf(player, id) !== Status.READY) return Code.TASK_NOT_DONE;
  state.current++;
  tell(player, id);
  give(player, mainReward(id));
  tell(player, state.current);
  return Code.DONE;
}

/** Tasks that lead through the game, one after the other. */
export const mainTask: Feature = {
  hears(player, deed) {
    if (deed.kind !== 'battle') return;
    const state = stateOf(player);
    // Any battle may have brought a new tier.
    if (!deed.isWorthless) state.battles++;
    tell(player, state.current);
  },

  requests: {
    16200: chain,
    16201: (player, { task_id }) => SC16201.of({ code: claim(player, task_id) }),
  },
};
