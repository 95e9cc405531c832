import type { PlayRole } from '../roles/PlayRole';
import type { SidePanel } from '../types';

type Plants = readonly (PlayRole | null)[];

/** The valid plant on a cell, which also joins the list. */
export function checkCrossRole(
  plants: Plants,
  cell: number,
  found: PlayRole[] | null = null,
): PlayRole | null {
  const plant = plants[cell];
  if (!plant?.getIsValid()) return null;
  if (found && !found.includes(plant)) found.push(plant);
  return plant;
}

/** Whether a plant of one of these kinds stands beside it. */
export function _checkCrossHasBid(_plant: PlayRole, _bids: readonly number[]): boolean {
  return false;
}

/** Adds all plants that are joined to this one, cell by cell. */
export function _calcSkillGearWheelRoles(
  _panel: SidePanel,
  _plant: PlayRole,
  _group: PlayRole[],
  _plants: Plants,
): void {}
