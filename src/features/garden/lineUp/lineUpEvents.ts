import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { RoleEvent } from '../../account/role/RoleEvent';
import { PlantEvent } from '../plant/PlantEvent';

/** Other line-ups may suit the player after these events. */
export const lineUpEvents = [
  PlantEvent.UPDATE_PLANTS,
  PlantEvent.ACTIVE_PLANT,
  PlantEvent.CombLibray,
  RoleEvent.UPDATE_ASSET_(AssetVOCodeType.SCORE),
] as const;
