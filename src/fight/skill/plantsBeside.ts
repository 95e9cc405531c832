import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import type { PlayRole } from '../roles/PlayRole';
import type { SidePanel } from '../types';

type Plants = readonly (PlayRole | null)[];

/** The valid plant on a cell; also added to the list, if there is one. */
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

/** The valid plants next to this one. */
export function crossPlants(plant: PlayRole): PlayRole[] {
  const found: PlayRole[] = [];
  const cell = plant.getData()?.gridId;
  const plants = assetsMgr.getMapRoleTypeRoles(plant.getMapType(), PoolType.TYPE_ROLE_PLAY);
  if (cell === undefined || !plants) return found;
  // The cells are the same on both sides.
  const panel = assetsMgr.getMapTypeNode(MapType.MAP_SELF);
  panel?.getCrossRoles(cell, (beside) => {
    checkCrossRole(plants, beside, found);
  });
  return found;
}

/** Whether a plant of one of these kinds is next to it. */
export function _checkCrossHasBid(plant: PlayRole, bids: readonly number[]): boolean {
  return bids.length > 0 && crossPlants(plant).some((other) => bids.includes(bidOf(other)));
}

const bidOf = (plant: PlayRole): number => plant.getData()?.getBid() ?? 0;

/** Adds all plants connected to this one through neighbouring cells. */
export function _calcSkillGearWheelRoles(
  panel: SidePanel,
  plant: PlayRole,
  group: PlayRole[],
  plants: Plants,
): void {
  const cell = plant.getData()?.gridId;
  if (cell === undefined || !plant.getIsValid() || group.includes(plant)) return;
  group.push(plant);
  panel.getCrossRoles(cell, (beside) => {
    const other = checkCrossRole(plants, beside);
    if (other) _calcSkillGearWheelRoles(panel, other, group, plants);
  });
}
