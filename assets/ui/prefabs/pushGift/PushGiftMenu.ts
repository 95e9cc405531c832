/*
 * Builds a push gift tab from the shared pack tab.
 */
import { PushGiftMenuCP } from '../../../../src/features/market/pushGift/PushGiftMenuCP';
import { packTab } from '../../packTab';

export default packTab(PushGiftMenuCP);
