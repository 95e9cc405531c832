import { BoxTipView } from '../../../../src/mod/common/BoxTipView';
import { button, grid, label, line, node, plate, signButton, sprite, title } from '../../kit';

/** One kind of thing that may be in the box. */
const item = plate(
  'cell',
  { size: [164, 170] },
  {
    icon: sprite('', { size: [70, 70], at: [0, 34] }),
    desc: title(20, { width: 150, at: [0, -20] }),
    num: title(24, { width: 150, at: [0, -54] }),
    infoBtn: signButton('help', { size: [66, 73], scale: 0.7, at: [58, 58] }),
  },
);

export default node(
  { size: [560, 560], with: BoxTipView },
  {
    light: sprite('', { size: [560, 560] }),
    boxIcon: sprite('', { size: [150, 150] }),
    tip: label(24, { size: [520, 60], at: [0, 236] }),
    top: plate(
      'cell',
      { size: [164, 170], at: [-188, 20] },
      {
        itemIcon: sprite('', { size: [84, 84], at: [0, 24] }),
        itemNum: title(24, { width: 150, at: [0, -48] }),
      },
    ),
    list: grid({ width: 528, gap: 14 }, { item }),
    confirmNode: button(
      'green',
      { size: [260, 90], at: [0, -220] },
      {
        content: line(
          { gap: 10 },
          { assetIcon: sprite('', { size: [48, 48] }), label: title(32, { width: 170 }) },
        ),
      },
    ),
  },
);
