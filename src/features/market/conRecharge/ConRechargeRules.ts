/*
 * Registers the red point of Mod.ACCUM_CHARGE: its number comes from ConRechargeModel, and the two
 * events name when it may have changed.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { ConRechargeEvent } from './ConRechargeEvent';
import { ConRechargeModel } from './ConRechargeModel';

const { CONRECHARGE_STATUS_CHANGE, CONRECHARGE_UPDATE } = ConRechargeEvent;

Setting.add(Mod.ACCUM_CHARGE, {
  redPoint: {
    on: [CONRECHARGE_STATUS_CHANGE, CONRECHARGE_UPDATE],
    count: () => ConRechargeModel.getRedNum(),
  },
});
