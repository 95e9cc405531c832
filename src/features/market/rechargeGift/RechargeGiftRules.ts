/*
 * Registers when the recharge gifts are open and how many red points they show; a claimed day
 * sends RECHARGE_UPDATE_GIFTS, so the count is renewed after each claim.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { RechargeGiftEvent } from './RechargeGiftEvent';
import { RechargeGiftModel } from './RechargeGiftModel';

const { RECHARGE_UPDATE_GIFTS, RECHARGE_UPDATE_ISSHOW } = RechargeGiftEvent;

Setting.add(Mod.RECHARGE_GIFT, {
  open: {
    on: [RECHARGE_UPDATE_GIFTS, RECHARGE_UPDATE_ISSHOW],
    check: () => RechargeGiftModel.checkVisible(),
  },
  redPoint: { on: [RECHARGE_UPDATE_GIFTS], count: () => RechargeGiftModel.getRedPointNum() },
});
