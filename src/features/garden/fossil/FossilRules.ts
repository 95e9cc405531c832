/*
 * Registers the feature's red point, which counts the chests that can be opened now and is tied to
 * the key and status events.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { FossilEvent } from './FossilEvent';
import { FossilModel } from './FossilModel';

const { FOSSIL_UPDATE_BOX_KEY, FOSSIL_UPDATE_STATUS } = FossilEvent;

Setting.add(Mod.EDU_FOSSIL, {
  redPoint: {
    on: [FOSSIL_UPDATE_BOX_KEY, FOSSIL_UPDATE_STATUS],
    count: () => FossilModel.getOpenNum(),
  },
});
