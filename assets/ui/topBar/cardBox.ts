import { CardChestCP } from '../../../src/features/battle/fightMain/CardChestCP';
import { filling } from '../board';
import { i18n, sprite } from '../kit';

/** The chest of co-op cards. */
export const cardBox = filling(CardChestCP, ['boxIcon', ''], i18n('UI_CARD_BOX_TITLE'), {
  assetNodes: sprite('ui/icons/item/3', { size: [32, 32], at: [0, -9], edges: { right: 2 } }),
});
