/*
 * Runs timed missions: a player sends plants out, waits for their return, then claims a reward
 * and, after a video, a bonus. A mission's state isn't stored but worked out by `stateOf` from its
 * end time, its claim and the player's trophies. Requests look missions up by row through
 * `missionsOf`, which first renews the board if the day has changed, so a row from yesterday may
 * no longer be found. Handlers then change the mission in place and answer with its new record. An
 * alarm set for the earliest return calls `welcome` again.
 */
import { AdventureTaskEData, MISSIONS } from '../../../assets/data/tasks';
import { AdTypeEnum } from '../../../src/dataEnum/AdEDataEnum';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { SC12500, SC12501, SC12502, SC12503 } from '../../../src/proto/ProtoMessages';
import { alarm } from '../../alarm';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { give } from '../../rewards';
import { isOpen } from '../../unlocks';
import {
  bonusOf,
  durationOf,
  fitting,
  type Mission,
  makeMission,
  rewardOf,
  rowFor,
  MissionState as State,
  stateOf,
} from './Missions';

type Expedition = SC12500['plant_info']['list'][number];

/** What is claimed; `3` only reports that the reward's display was closed. */
enum Claim {
  REWARD = 1,
  BONUS = 2,
}

/**
 * Without this table the limit is 0, and `refresh` turns down every request with `NO_REFRESH`.
 */
const { adventure_task: REFRESHES = 0 } = AdventureTaskEData.AdventureTaskStaticEData ?? {};

/**
 * Rows start at 1, so a `claimed` of 0 matches no mission.
 */
const boardOf = kept('expeditions', () => ({
  missions: [] as Mission[],
  /** The row of the mission claimed last. */
  claimed: 0,
}));

/**
 * The count and the flag share a daily book, so a new day restores the refreshes and makes
 * `missionsOf` renew the board.
 */
const refreshesOf = keptFor('day', 'expeditionRefreshes', () => ({
  used: 0,
  areMissionsNew: false,
}));

const isUnderWay = (mission: Mission, player: Player) =>
  [State.AWAY, State.BACK].includes(stateOf(mission, player));

/** Each day brings new missions in place of those without plants on them. */
function missionsOf(player: Player): Mission[] {
  const board = boardOf(player);
  const today = refreshesOf(player);
  // A clock that was once ahead must not delay anybody.
  for (const mission of board.missions) {
    // Caps the wait at one full duration from now. Missions that haven't set out keep their 0, and
    // past ends stay as they are.
    mission.end = Math.min(mission.end, player.server.seconds + durationOf(mission));
  }
  // This is the board's own array, not a copy: `refresh` relies on that when it replaces an entry.
  if (today.areMissionsNew && board.missions.length > 0) return board.missions;
  today.areMissionsNew = true;
  // Starts with the old missions and grows with each new one, so a new name repeats neither a
  // replaced mission's nor one from the same batch.
  const known = [...board.missions];
  board.missions = Array.from({ length: MISSIONS }, (_, place) => {
    const mission = board.missions[place];
    // Missions that are back but unclaimed stay too, so their rewards outlast the day.
    if (mission && isUnderWay(mission, player)) return mission;
    const next = makeMission(player, place, rowFor(player, place), known);
    known.push(next);
    return next;
  });
  return board.missions;
}

/**
 * Rows can't clash: each is a multiple of `MISSIONS` plus the place plus 1, so two places differ
 * even if the player's trophies rose between their missions.
 */
const find = (player: Player, row: number) => missionsOf(player).find((each) => each.row === row);

/** Plants that are away or whose mission hasn't been claimed yet. */
const travellers = (player: Player): Set<number> =>
  new Set(
    missionsOf(player)
      .filter((mission) => isUnderWay(mission, player))
      .flatMap(({ plants }) => plants),
  );

function record(player: Player, mission: Mission): Expedition {
  const { row, name, places, end } = mission;
  return {
    task_id: row,
    name_id: name,
    task_state: stateOf(mission, player),
    time: end,
    total_time: durationOf(mission),
    // Plants from a claimed mission can be sent out again.
    plant_list: isUnderWay(mission, player) ? [...mission.plants] : [],
    plant_con: places.map((conditions, i) => ({
      pos: i + 1,
      con_list: conditions.map(([type_1, con]) => ({ type_1, con })),
    })),
    pos_list: places.flatMap((conditions, i) => {
      // A place that no plant fits is left out of the list, so `pos` is needed to tell which place
      // an entry means.
      const plant = fitting(player, conditions);
      return plant.length > 0 ? [{ pos: i + 1, plant }] : [];
    }),
  };
}

const all = (player: Player) =>
  SC12500.of({
    times: refreshesOf(player).used,
    plant_info: { list: missionsOf(player).map((mission) => record(player, mission)) },
  });

const whole = (player: Player, mission: Mission, code: Code) =>
  SC12502.of({ code, ...record(player, mission), times: refreshesOf(player).used });

const wake = alarm(welcome);

/** Reports missions that have ended, since the client doesn't ask, and waits for the next one. */
function welcome(player: Player): void {
  const missions = missionsOf(player);
  for (const mission of missions) {
    if (stateOf(mission, player) === State.BACK) player.send(whole(player, mission, Code.DONE));
  }
  // Drops the 0 of missions still at home and ends already reported. At second 1000, ends of 0,
  // 900 and 5000 leave 5000 for the alarm.
  const ends = missions.map(({ end }) => end).filter((end) => end > player.server.seconds);
  wake(player, ends.length > 0 ? Math.min(...ends) : null);
}

/** The code that keeps these plants from a mission, or undefined. */
function faultOf(player: Player, mission: Mission, plants: readonly number[]): Code | undefined {
  if (!isOpen(player, CliModIndex.DAILY_EXPLORE)) return Code.NOT_OPEN;
  if (stateOf(mission, player) !== State.OPEN) return Code.REPEATED;
  const { places } = mission;
  if (plants.length !== places.length) return Code.BAD_REQUEST;
  // Includes plants that are back but unclaimed; claiming the mission frees them.
  const away = travellers(player);
  // The set exposes a plant named twice: 7 and 7 give a size of 1 for a length of 2.
  if (new Set(plants).size < plants.length || plants.some((plant) => away.has(plant))) {
    return Code.PLANT_IS_AWAY;
  }
  // Order matters: the first plant is tested against the first place, and so on.
  const fit = places.every((conditions, i) => fitting(player, conditions).includes(plants[i] ?? 0));
  return fit ? undefined : Code.PLANT_DOES_NOT_FIT;
}

function setOut(player: Player, row: number, plants: readonly number[]): SC12501 {
  const mission = find(player, row);
  if (!mission) return SC12501.of({ code: Code.NO_MISSION, task_id: row });
  const fault = faultOf(player, mission, plants);
  if (!fault) {
    mission.plants = [...plants];
    mission.end = player.server.seconds + durationOf(mission);
    // Sets the alarm anew, since this mission may be the first to return.
    welcome(player);
  }
  return SC12501.of({ code: fault ?? Code.DONE, ...record(player, mission) });
}

/** The code that refuses the claim, or undefined once it has been booked. */
function claim(player: Player, mission: Mission, way: Claim): Code | undefined {
  const state = stateOf(mission, player);
  // Relies on the order of the state numbers: locked, open and away all come before `BACK`.
  if (state < State.BACK) return Code.MISSION_NOT_BACK;
  if (way === Claim.BONUS && state === State.BACK) return Code.MISSION_NOT_CLAIMED;
  // Two ways remain: the reward of a mission that is back, then the bonus of one claimed plainly.
  if (state === State.DOUBLED || (way === Claim.REWARD && state === State.CLAIMED)) {
    return Code.REWARD_CLAIMED;
  }
  mission.claimed = way === Claim.BONUS ? 'doubled' : 'plain';
  boardOf(player).claimed = mission.row;
  return undefined;
}

/** The answer is sent first: it decides which display shows the gains. */
function take(player: Player, mission: Mission, way: Claim): void {
  const fault = claim(player, mission, way);
  // The claim is already booked here, so the record shows the new state and an empty plant list.
  player.send(whole(player, mission, fault ?? Code.DONE));
  if (!fault) give(player, way === Claim.BONUS ? bonusOf(mission) : rewardOf(mission));
}

function refresh(player: Player, row: number): Code {
  const mission = find(player, row);
  const today = refreshesOf(player);
  if (!isOpen(player, CliModIndex.DAILY_EXPLORE)) return Code.NOT_OPEN;
  if (!mission) return Code.NO_MISSION;
  const state = stateOf(mission, player);
  if (state === State.AWAY) return Code.MISSION_ON_ITS_WAY;
  if (state === State.BACK) return Code.MISSION_NOT_CLAIMED;
  if (today.used >= REFRESHES) return Code.NO_REFRESH;
  today.used++;
  // The lookup above has already renewed the board if needed, so this is the same array and
  // `indexOf` finds the mission.
  const missions = missionsOf(player);
  const place = missions.indexOf(mission);
  // Keeps the number by which the client knows it.
  const next = makeMission(player, place, row, missions);
  missions[place] = next;
  player.send(whole(player, next, Code.DONE));
  return Code.DONE;
}

/** The mission whose reward was claimed last, unless its extra reward has been claimed, too. */
function lastClaimed(player: Player): Mission | undefined {
  // A mission replaced since its claim yields nothing, even under the same row, because its
  // successor is unclaimed.
  const mission = find(player, boardOf(player).claimed);
  return mission && stateOf(mission, player) === State.CLAIMED ? mission : undefined;
}

/** Expeditions of plants, which take time. */
export const adventure: Feature = {
  videos: {
    [AdTypeEnum.ADVENTRUEEXT]: {
      faultOf: (player) => (lastClaimed(player) ? undefined : Code.NO_REWARD),
      give(player) {
        // Looked up again because the mission may have been replaced since `faultOf` was asked.
        const mission = lastClaimed(player);
        if (mission) take(player, mission, Claim.BONUS);
      },
    },
  },

  enter: welcome,
  // Building the list is also what renews the missions.
  newDay: (player) => player.send(all(player)),

  requests: {
    12500: all,
    12501: (player, { task_id, plant_list }) => setOut(player, task_id, plant_list),

    12502(player, { task_id, reward_type }) {
      const mission = find(player, task_id);
      if (!mission) return;
      if (reward_type === Claim.REWARD || reward_type === Claim.BONUS) {
        take(player, mission, reward_type);
      } else player.send(whole(player, mission, Code.DONE));
    },

    12503: (player, { task_id }) => SC12503.of({ code: refresh(player, task_id) }),
  },
};
