import { AssetVOCodeType } from '../../proto/ProtoVO';
import { PlantEvent } from '../plant/PlantEvent';
import { RoleEvent } from '../role/RoleEvent';

/** After these, other line-ups may fit the player. */
export const lineUpEvents = [
  PlantEvent.UPDATE_PLANTS,
  PlantEvent.ACTIVE_PLANT,
  PlantEvent.CombLibray,
  RoleEvent.UPDATE_ASSET_(AssetVOCodeType.SCORE),
] as const;
