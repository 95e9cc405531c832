import { ItemType } from '../../../dataEnum/ItemType';
import { EDataUtil } from '../../../util/EDataUtil';
import { PlantModel } from '../../garden/plant/PlantModel';

/** It is a plant, and the player doesn't own it yet. */
export const isNewPlant = (item: number): boolean =>
  EDataUtil.getItemType(item) === ItemType.Plant &&
  !PlantModel.getPlant(EDataUtil.getPlantGroup(item) ?? 0);
