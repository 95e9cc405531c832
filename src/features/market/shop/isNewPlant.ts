import { ItemType } from '../../../dataEnum/ItemType';
import { EDataUtil } from '../../../util/EDataUtil';
import { PlantModel } from '../../garden/plant/PlantModel';

/** Whether this is a plant that the player doesn't own yet. */
export const isNewPlant = (item: number): boolean =>
  EDataUtil.getItemType(item) === ItemType.Plant &&
  !PlantModel.getPlant(EDataUtil.getPlantGroup(item) ?? 0);
