import { PlantSubEData } from '../../../assets/data/PlantSubEData';
import { AdventureTaskEData, MISSION_NAMES, MISSIONS, stages } from '../../../assets/data/tasks';
import { draw, pick } from '../../../src/rules/chance';
import { findPlant, gardenOf } from '../../garden';
import type { Player } from '../../Player';
import { HOUR } from '../../time';

const levels = PlantSubEData.PlantEData ?? {};
/** The first mission is short and needs one plant, the last is long and needs three. */
const HOURS = [4, 8, 12];

/** The requirements for a plant. */
enum Trait {
  LEVEL = 1,
  QUALITY = 2,
  TYPE = 3,
}
type Condition = readonly [trait: Trait, value: number];

/** The numbers used by the client. */
export enum MissionState {
  LOCKED = 0,
  OPEN = 1,
  AWAY = 2,
  BACK = 3,
  CLAIMED = 4,
  /** Claimed, including the extra reward for a video. */
  DOUBLED = 5,
}

export interface Mission {
  /** The id of its row, which has the rewards. */
  readonly row: number;
  readonly name: number;
  /** The requirements for each plant. */
  readonly places: readonly (readonly Condition[])[];
  /** The groups of the plants that have set out. */
  plants: readonly number[];
  /** When they return; 0 before they set out. */
  end: number;
  claimed: 'no' | 'plain' | 'doubled';
}

const rowOf = ({ row }: Mission) => AdventureTaskEData.AdventureTaskTaskInfoEData?.[row];
export const rewardOf = (mission: Mission) => rowOf(mission)?.reward ?? [];
export const bonusOf = (mission: Mission) => rowOf(mission)?.double_reward ?? [];

export const durationOf = ({ places }: Mission): number => (HOURS[places.length - 1] ?? 0) * HOUR;

export function stateOf(mission: Mission, { assets, server }: Player): MissionState {
  if (mission.claimed !== 'no') {
    return mission.claimed === 'plain' ? MissionState.CLAIMED : MissionState.DOUBLED;
  }
  if (mission.end > 0) return server.seconds < mission.end ? MissionState.AWAY : MissionState.BACK;
  return assets.max_score < (rowOf(mission)?.score ?? 0) ? MissionState.LOCKED : MissionState.OPEN;
}

function traitOf(plant: number, trait: Trait): number {
  const row = levels[plant];
  const values = {
    [Trait.LEVEL]: row?.lev,
    [Trait.QUALITY]: row?.quality,
    [Trait.TYPE]: row?.type,
  };
  return values[trait] ?? 0;
}

/** Levels may exceed the requirement. */
function meets(player: Player, group: number, [trait, value]: Condition): boolean {
  const own = traitOf(findPlant(player, group)?.bid ?? 0, trait);
  return trait === Trait.LEVEL ? own >= value : own === value;
}

/** The player's plants that fit a place, wherever they are now. */
export const fitting = (player: Player, conditions: readonly Condition[]): number[] =>
  [...gardenOf(player).plants.keys()].filter((group) =>
    conditions.every((condition) => meets(player, group, condition)),
  );

const names = Array.from({ length: MISSION_NAMES }, (_, i) => i + 1);

/**
 * Each place is made for a different plant that the player owns, so that all can be filled. The
 * name differs from those of the `others`, including the mission that this one replaces.
 */
export function makeMission(
  player: Player,
  place: number,
  row: number,
  others: readonly Mission[],
): Mission {
  const groups = draw([...gardenOf(player).plants.keys()], Math.random, place + 1);
  const places = groups.map((group): Condition[] => {
    const { bid = group } = findPlant(player, group) ?? {};
    const trait = Math.random() < 0.5 ? Trait.QUALITY : Trait.TYPE;
    const level = Math.max(1, traitOf(bid, Trait.LEVEL) - 1);
    return [[trait, traitOf(bid, trait)], ...(level > 1 ? [[Trait.LEVEL, level] as const] : [])];
  });
  const free = names.filter((name) => others.every((other) => other.name !== name));
  const name = pick(free, Math.random) ?? 1;
  return { row, name, places, plants: [], end: 0, claimed: 'no' };
}

/** The row for this place at the player's best trophies. */
export function rowFor({ assets }: Player, place: number): number {
  const stage = stages.filter((score) => assets.max_score >= score).length;
  return Math.max(stage - 1, 0) * MISSIONS + place + 1;
}
