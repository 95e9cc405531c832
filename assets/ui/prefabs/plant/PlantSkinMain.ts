import { PlantSkinMainCP } from '../../../../src/features/garden/battlefield/PlantSkinMainCP';
import { column, grid, i18n, line, node, plate, sprite, title } from '../../kit';

const cells = grid({ width: 600, gap: 30 });
const heading = (text: 'UI_PLANT_SKIN_LIBRAY' | 'UI_PLANT_SKIN_LIBRAY2') =>
  title(28, { text: i18n(text), size: [600, 44] });

export default node(
  { size: [720, 0], anchor: [0.5, 1], with: PlantSkinMainCP },
  {
    header: plate(
      'box',
      { size: [700, 270], at: [0, -136] },
      {
        skinIcon: sprite('', { size: [210, 210], at: [-216, 0] }),
        words: column(
          { size: [400, 0], at: [112, 0], gap: 18 },
          {
            skinDesc: title(30, { size: [400, 40] }),
            base: plate(
              'chip',
              { size: [380, 104] },
              {
                skinAttr: title(22, { text: i18n('UI_SKIN_DESC1'), at: [0, 26], width: 340 }),
                line: line(
                  { gap: 8, at: [0, -16], height: 40 },
                  {
                    attrIcon: sprite('', { size: [38, 38] }),
                    baoji: title(24, { text: i18n('UI_SKIN_DESC2'), width: 230 }),
                    baojiNum: title(24, { color: '#c8f06a' }),
                  },
                ),
              },
            ),
          },
        ),
      },
    ),
    librayNode: column(
      { size: [720, 0], anchor: [0.5, 1], at: [0, -290], gap: 14 },
      {
        collectedItemsHead: heading('UI_PLANT_SKIN_LIBRAY'),
        collectedItems: cells,
        notCollectItemsHead: heading('UI_PLANT_SKIN_LIBRAY2'),
        notCollectItems: cells,
      },
    ),
  },
);
