/*
 * Builds the push gift window from the shared pack layout.
 */
import { PushGiftView } from '../../../../src/features/market/pushGift/PushGiftView';
import { packWindow } from '../../packWindow';

export default packWindow(PushGiftView);
