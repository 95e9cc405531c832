/*
 * Puts a level text and an empty node for the reward above the shared window for packs.
 */
import { UpgradeGiftView } from '../../../../src/features/market/upgradeGift/UpgradeGiftView';
import { label, node } from '../../kit';
import { packWindow } from '../../packWindow';

export default packWindow(UpgradeGiftView, {
  above: {
    level: label(28, { at: [0, 360], width: 580 }),
    rewardNode: node({ size: [120, 120], at: [0, 254] }),
  },
  room: 204,
});
