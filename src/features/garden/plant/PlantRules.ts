/*
 * Registers the red-point settings of three modules when loaded. Only the last names events and a
 * count, which is read from `PlantModel` whenever the function is called.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { ModRPURL } from '../../common/unlocks/ModEnum';
import { Setting } from '../../common/unlocks/Setting';
import { PlantEvent } from './PlantEvent';
import { PlantModel } from './PlantModel';

const { UPDATE_PLANTS, UPDATE_PLANT, ACTIVE_PLANT } = PlantEvent;

/** The plant page, and its first tab. */
Setting.add(Mod.MAIN_EDU, { redPoint: { url: ModRPURL.Red3 } });
Setting.add(Mod.EDU, { redPoint: {} });

Setting.add(Mod.EDU_FIGHT, {
  redPoint: { on: [UPDATE_PLANTS, UPDATE_PLANT, ACTIVE_PLANT], count: () => PlantModel.getRPNum() },
});
