/*
 * Registers the conditions under which the revenge gift view is open and its arrival is shown.
 * Both are answered by the model; a bought pack concerns only the first.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { RevengeGiftEvent } from './RevengeGiftEvent';
import { RevengeGiftModel } from './RevengeGiftModel';

const { REVENGE_GIFT_UPDATE_DATA, REVENGE_GIFT_REMOVE_GIFT } = RevengeGiftEvent;

Setting.add(Mod.REVENGE_GIFT_VIEW, {
  open: {
    on: [REVENGE_GIFT_UPDATE_DATA, REVENGE_GIFT_REMOVE_GIFT],
    check: () => RevengeGiftModel.checkVisible(),
    until: () => RevengeGiftModel.getTime(),
  },
  arrival: { on: [REVENGE_GIFT_UPDATE_DATA], check: () => RevengeGiftModel.isShowAnim() },
});
