/*
 * Lays out the skin page: a header for one skin with its picture and bonus, then two headed lists
 * for collected and uncollected skins. The root is anchored at its top with no height of its own,
 * so the content runs downwards from y = 0.
 */
import { PlantSkinMainCP } from '../../../../src/features/garden/battlefield/PlantSkinMainCP';
import { column, i18n, label, line, node, plate, sprite, title } from '../../kit';
import { theme } from '../../theme';

/**
 * One spec serves both lists, so a change to its width or gap reaches both.
 */
const cells = column({ width: 700, gap: 12 });
const heading = (text: 'UI_PLANT_SKIN_LIBRAY' | 'UI_PLANT_SKIN_LIBRAY2') =>
  node(
    { size: [700, 44] },
    { label: title(28, { text: i18n(text), align: 'left', at: [-334, 0], width: 660 }) },
  );

/** The left edge of the text next to the picture. */
const LEFT = -216;

/**
 * The header is centred at -111 and 230 high, so it ends at -226, and the library starts 18 below
 * it. The words column is centred at 112, which puts its text at 112 - 216 = -104, 40 to the right
 * of the picture.
 */
export default node(
  { size: [720, 0], anchor: [0.5, 1], with: PlantSkinMainCP },
  {
    header: plate(
      'box',
      { size: [700, 230], at: [0, -111] },
      {
        skinIcon: sprite('', { size: [184, 184], at: [-236, 0] }),
        words: column(
          { size: [400, 0], at: [112, 0], gap: 18 },
          {
            skinDesc: title(32, { align: 'left', at: [LEFT, 0], size: [400, 44] }),
            base: node(
              { size: [400, 80] },
              {
                skinAttr: label(24, {
                  text: i18n('UI_SKIN_DESC1'),
                  align: 'left',
                  at: [LEFT, 22],
                  width: 390,
                  color: theme.secondText,
                }),
                line: line(
                  { gap: 10, at: [LEFT, -18], height: 40, anchor: [0, 0.5] },
                  {
                    attrIcon: sprite('', { size: [40, 40] }),
                    baoji: label(28, { text: i18n('UI_SKIN_DESC2'), width: 230 }),
                    baojiNum: label(28, { color: '#3f8a1f' }),
                  },
                ),
              },
            ),
          },
        ),
      },
    ),
    librayNode: column(
      { size: [720, 0], anchor: [0.5, 1], at: [0, -244], gap: 12 },
      {
        collectedItemsHead: heading('UI_PLANT_SKIN_LIBRAY'),
        collectedItems: cells,
        notCollectItemsHead: heading('UI_PLANT_SKIN_LIBRAY2'),
        notCollectItems: cells,
      },
    ),
  },
);
