/*
 * A small tip with a pointer that explains a plant's present and next attributes.
 */
import { PlantDescTipView } from '../../../../src/features/garden/plant/PlantDescTipView';
import { column, i18n, label, plate, screen, sprite } from '../../kit';
import { theme } from '../../theme';

/**
 * The plate's 420 less a padding of 20 on either side.
 */
const heading = { color: theme.secondText, width: 380 };

/**
 * The negative top edge puts the pointer mostly above the plate, and the column inside starts
 * without a height of its own.
 */
export default screen(
  { with: PlantDescTipView },
  {
    win: plate(
      'tip',
      { size: [420, 200] },
      {
        arrow: sprite('ui/frame/pointer', { size: [44, 30], edges: { top: -24.15 } }),
        layout: column(
          { size: [420, 0], gap: 8, padding: 20 },
          {
            desc: label(22, { text: i18n('UI_PLANT_EXP_CURR_ATTR'), ...heading }),
            labeItem: label(26, { width: 380 }),
            nextDesc: label(22, { text: i18n('UI_PLANT_EXP_NEXT_ATTR'), ...heading }),
          },
        ),
      },
    ),
  },
);
