import { FossilItem } from '../../../../src/mod/fossil/FossilItem';
import { node, plate, sprite, title } from '../../kit';

const size = [158, 222] as const;

export default node(
  { size, with: FossilItem },
  {
    bg: plate('cell', { size, at: [0, 2.5] }),
    icon: sprite('', { size: [112, 112], at: [0, 30] }),
    nameLab: title(22, { size: [142, 56], at: [0, -66] }),
    lock: sprite('ui/icons/item/item_lock', { size: [52, 52], at: [0, 38], active: false }),
    maskLab: title(22, { at: [0, -4], width: 142, active: false }),
  },
);
