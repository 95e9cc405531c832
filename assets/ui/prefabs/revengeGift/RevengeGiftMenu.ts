/*
 * Builds the revenge gift tab from the common pack tab and RevengeGiftMenuCP.
 */
import { RevengeGiftMenuCP } from '../../../../src/features/market/revengeGift/RevengeGiftMenuCP';
import { packTab } from '../../packTab';

export default packTab(RevengeGiftMenuCP);
