import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { RoleEvent } from '../../account/role/RoleEvent';
import { PlantEvent } from '../plant/PlantEvent';

/** After these, other line-ups may fit the player. */
export const lineUpEvents = [
  PlantEvent.UPDATE_PLANTS,
  PlantEvent.ACTIVE_PLANT,
  PlantEvent.CombLibray,
  RoleEvent.UPDATE_ASSET_(AssetVOCodeType.SCORE),
] as const;
