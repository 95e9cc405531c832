import { PlantSkinItem } from '../../../../src/mod/battlefield/PlantSkinItem';
import { i18n, line, node, plate, price, sprite, title } from '../../kit';
import { theme } from '../../theme';

const size = [284, 330] as const;
const face = [size[0] - 12, size[1] - 20] as const;

export default node(
  { size, with: PlantSkinItem },
  {
    itemNode: plate(
      'box',
      { size },
      {
        icon: sprite('', { size: [150, 150], at: [0, 40] }),
        desc: title(26, { at: [0, 133], width: size[0] - 40 }),
        base: plate(
          'chip',
          { size: [252, 74], at: [0, -76] },
          {
            skinAttr: title(18, { text: i18n('UI_SKIN_DESC1'), at: [0, 18], width: 232 }),
            line: line(
              { gap: 6, at: [0, -13], height: 32 },
              {
                attrIcon: sprite('', { size: [30, 30] }),
                baoji: title(20, { text: i18n('UI_SKIN_DESC2'), width: 150 }),
                baojiNum: title(20, { color: '#c8f06a' }),
              },
            ),
          },
        ),
        shade: plate('row', { size: face, color: theme.pill, opacity: 120 }),
        lock: title(30, { text: i18n('UI_FAST_GROUP_FAIL'), at: [0, 40], width: size[0] - 40 }),
        asset: price('', '', { at: [0, -134], font: 24 }),
        tag: sprite('ui/frame/check', { at: [112, 128], active: false }),
      },
    ),
  },
);
