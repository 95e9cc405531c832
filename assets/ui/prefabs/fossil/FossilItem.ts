import { FossilItem } from '../../../../src/mod/fossil/FossilItem';
import { badge, node, pill, plate, sprite, title } from '../../kit';

const size = [158, 250] as const;

export default node(
  { size, with: FossilItem },
  {
    bg: plate('cell', { size, at: [0, 2.5] }),
    icon: sprite('', { size: [108, 108], at: [0, 56] }),
    nameLab: title(22, { size: [142, 56], at: [0, -34] }),
    price: pill('ui/icons/item/chestKey', { size: [112, 42], at: [0, -86] }),
    lock: sprite('ui/icons/item/item_lock', { size: [52, 52], at: [0, 66], active: false }),
    maskLab: title(22, { at: [0, 22], width: 142, active: false }),
    ready: badge('!', { at: [68, 114], active: false }),
  },
);
