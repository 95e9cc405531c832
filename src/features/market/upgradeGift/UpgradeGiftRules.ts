/*
 * Registers two conditions for UPGRADE_GIFT_VIEW with Setting as soon as the module is imported.
 * UpgradeGiftModel answers both, and the listed events name the changes they depend on.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { UpgradeGiftEvent } from './UpgradeGiftEvent';
import { UpgradeGiftModel } from './UpgradeGiftModel';

const { UPGRADE_GIFT_UPDATE_DATA, UPGRADE_GIFT_REMOVE_GIFT } = UpgradeGiftEvent;

Setting.add(Mod.UPGRADE_GIFT_VIEW, {
  open: {
    on: [UPGRADE_GIFT_UPDATE_DATA, UPGRADE_GIFT_REMOVE_GIFT],
    check: () => UpgradeGiftModel.checkVisible(),
    until: () => UpgradeGiftModel.getTime(),
  },
  arrival: { on: [UPGRADE_GIFT_UPDATE_DATA], check: () => UpgradeGiftModel.isShowAnim() },
});
