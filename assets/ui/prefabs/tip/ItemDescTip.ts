import { ItemDescView } from '../../../../src/features/common/components/ItemDescView';
import { button, column, grid, label } from '../../kit';

export default column(
  { width: 520, gap: 30, with: ItemDescView },
  {
    desc: label(26, { width: 520, wrap: true }),
    layout: grid({ width: 520, gap: 0 }),
    confirmBtn: button('green', { size: [246, 90], text: '', click: 'confirm' }),
  },
);
