/*
 * Lays out one row of the skin list: picture on the left, name and bonus in the middle, and a
 * price or a use button on the right. PlantSkinItem gets the whole set of parts and has to show
 * those that fit the skin's state.
 */
import { PlantSkinItem } from '../../../../src/features/garden/battlefield/PlantSkinItem';
import { i18n, label, line, node, plate, price, sprite, title } from '../../kit';
import { theme } from '../../theme';

const size = [700, 152] as const;
const picture = { size: [124, 124], at: [-272, 0] } as const;
/**
 * The picture ends at -272 + 62 = -210, which leaves 20 before the text.
 */
const LEFT = -190;
/**
 * Shared by the price pill and the use button, which therefore cover each other if both are shown.
 */
const foot = { size: [184, 64], at: [232, 0] } as const;

/**
 * The shade reuses the picture's size and place, so a change to picture moves both.
 */
export default node(
  { size, with: PlantSkinItem },
  {
    itemNode: plate(
      'row',
      { size },
      {
        icon: sprite('', picture),
        desc: title(30, { align: 'left', at: [LEFT, 0], width: 310 }),
        base: node(
          { at: [LEFT, -25] },
          {
            skinAttr: label(22, {
              text: i18n('UI_SKIN_DESC1'),
              align: 'left',
              at: [0, 18],
              width: 310,
              color: theme.secondText,
            }),
            line: line(
              { gap: 8, at: [0, -16], height: 34, anchor: [0, 0.5] },
              {
                attrIcon: sprite('', { size: [34, 34] }),
                baoji: label(24, { text: i18n('UI_SKIN_DESC2'), width: 180 }),
                baojiNum: label(24, { color: '#3f8a1f' }),
              },
            ),
          },
        ),
        shade: plate('row', { ...picture, color: theme.pill, opacity: 80 }),
        lock: title(22, { text: i18n('UI_FAST_GROUP_FAIL'), at: [-272, -44], width: 116 }),
        asset: plate('pill', { ...foot, size: [184, 52] }, { price: price('', '', { font: 26 }) }),
        use: plate('button/green', foot, {
          label: title(28, { text: i18n('UI_SKIN_USE'), width: 160 }),
        }),
        tag: sprite('ui/frame/check', { at: [320, 54], active: false }),
      },
    ),
  },
);
