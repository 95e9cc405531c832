import { FossilItem } from '../../../../src/features/garden/fossil/FossilItem';
import { chestName } from '../../chestName';
import { badge, i18n, node, pill, plate, sprite, title } from '../../kit';

const size = [158, 250] as const;

export default node(
  { size, with: FossilItem },
  {
    bg: plate('cell', { size, at: [0, 2.5] }),
    icon: sprite('', { size: [108, 108], at: [0, 4] }),
    name: chestName('nameLab', 20, { size: [146, 38], at: [0, 94] }),
    price: pill('ui/icons/item/chestKey', { size: [112, 42], at: [0, -86] }),
    over: title(22, {
      text: i18n('UI_FOSSIL_GIFT_OVER'),
      at: [0, -86],
      width: 142,
      active: false,
    }),
    lock: sprite('ui/icons/item/item_lock', { size: [52, 52], at: [0, 14], active: false }),
    maskLab: title(22, { at: [0, -34], width: 142, active: false }),
    ready: badge('!', { at: [70, 118], active: false }),
  },
);
