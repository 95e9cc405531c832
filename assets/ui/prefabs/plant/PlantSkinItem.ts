import { PlantSkinItem } from '../../../../src/features/garden/battlefield/PlantSkinItem';
import { i18n, line, node, plate, price, sprite, title } from '../../kit';
import { theme } from '../../theme';

const size = [284, 330] as const;
const foot = { size: [200, 46], at: [0, -126] } as const;

export default node(
  { size, with: PlantSkinItem },
  {
    itemNode: plate(
      'box',
      { size },
      {
        icon: sprite('', { size: [140, 140], at: [0, 40] }),
        desc: title(26, { at: [0, 133], width: size[0] - 40 }),
        base: plate(
          'chip',
          { size: [252, 66], at: [0, -67] },
          {
            skinAttr: title(18, { text: i18n('UI_SKIN_DESC1'), at: [0, 16], width: 232 }),
            line: line(
              { gap: 6, at: [0, -12], height: 32 },
              {
                attrIcon: sprite('', { size: [30, 30] }),
                baoji: title(20, { text: i18n('UI_SKIN_DESC2'), width: 150 }),
                baojiNum: title(20, { color: '#c8f06a' }),
              },
            ),
          },
        ),
        shade: plate('row', { size: [140, 140], at: [0, 40], color: theme.pill, opacity: 120 }),
        lock: title(26, { text: i18n('UI_FAST_GROUP_FAIL'), at: [0, 40], width: 130 }),
        asset: plate('pill', foot, { price: price('', '', { font: 24 }) }),
        use: plate(
          'button/green',
          { size: [200, 48], at: [0, -125] },
          {
            label: title(24, { text: i18n('UI_SKIN_USE'), width: 170 }),
          },
        ),
        tag: sprite('ui/frame/check', { at: [112, 128], active: false }),
      },
    ),
  },
);
