import { UpgradeGiftView } from '../../../../src/features/market/upgradeGift/UpgradeGiftView';
import { label } from '../../kit';
import { packWindow } from '../../packWindow';

export default packWindow(UpgradeGiftView, {
  above: { level: label(28, { at: [0, 296], width: 580 }) },
  room: 50,
});
