import { GiftEntryCP } from '../../../../src/features/market/gift/GiftEntryCP';
import { i18n, light, node, plate, sprite, title } from '../../kit';

/** Like the icons of the other features. */
export default node(
  { size: [104, 116], with: GiftEntryCP },
  {
    giftBtn: node(
      { size: [104, 116] },
      {
        icon: sprite('ui/icons/main/1007', { size: [80, 80], at: [0, 14] }),
        giftlabel: title(20, { text: i18n('UI_GIFT_FIRST_PUNCH'), width: 124, at: [0, -36] }),
        giftRedPoint: plate(
          'badge',
          { size: [36, 36], at: [40, 46], scale: 0.8, active: false },
          { giftRedNum: light(20, { width: 26 }) },
        ),
      },
    ),
  },
);
