/*
 * Binds the shared pack tab to UpgradeGiftMenuCP and adds nothing else.
 */
import { UpgradeGiftMenuCP } from '../../../../src/features/market/upgradeGift/UpgradeGiftMenuCP';
import { packTab } from '../../packTab';

export default packTab(UpgradeGiftMenuCP);
