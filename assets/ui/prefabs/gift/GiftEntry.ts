/*
 * Builds an entry button with a fixed icon and text, a red point that starts hidden, and
 * GiftEntryCP on the node around it.
 */
import { GiftEntryCP } from '../../../../src/features/market/gift/GiftEntryCP';
import { atEntry, entry } from '../../board';
import { count, i18n, node } from '../../kit';

const giftBtn = entry([], 'ui/icons/main/1007', i18n('UI_GIFT_FIRST_PUNCH'), {
  giftRedPoint: count('', { at: atEntry, active: false }),
});

export default node({ size: [96, 86], with: GiftEntryCP }, { giftBtn });
