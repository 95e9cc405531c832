import { FossilBoxItemCP } from '../../../../src/features/garden/fossil/FossilBoxItemCP';
import { chestName } from '../../chestName';
import { button, i18n, label, light, plate, row, sprite, title } from '../../kit';

const LEFT = -164;
const condition = (y: number) => light(22, { align: 'left', at: [-132, y], width: 264 });

export default row(
  { size: [588, 178], with: FossilBoxItemCP },
  {
    boxIcon: sprite('', { size: [104, 104], at: [-228, 0] }),
    name: chestName('nameLab', 25, { size: [440, 40], at: [LEFT + 220, 58] }),
    descTitle: label(20, {
      text: i18n('UI_FOSSIL_BOX_OPEN_TITLE'),
      align: 'left',
      at: [LEFT, 22],
      width: 280,
    }),
    // Their colours need a dark ground.
    conditions: plate(
      'pill',
      { size: [288, 82], at: [LEFT + 144, -34] },
      { desc1: condition(17), desc2: condition(-17) },
    ),
    goToBtn: button(
      'green',
      { size: [146, 76], at: [210, -30] },
      { label: title(26, { width: 122 }) },
    ),
  },
);
