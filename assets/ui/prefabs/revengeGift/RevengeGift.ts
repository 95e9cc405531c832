/*
 * Builds the revenge gift window from the common pack layout and RevengeGiftView.
 */
import { RevengeGiftView } from '../../../../src/features/market/revengeGift/RevengeGiftView';
import { packWindow } from '../../packWindow';

export default packWindow(RevengeGiftView);
