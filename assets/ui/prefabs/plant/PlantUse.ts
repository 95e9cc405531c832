/*
 * Lays out a small menu for one plant: its card above a column of info, upgrade and use buttons.
 */
import { PlantUseView } from '../../../../src/features/garden/plant/PlantUseView';
import { button, column, fill, i18n, node, plate, screen } from '../../kit';

const size = [170, 74] as const;

/**
 * The column hangs from -14. Two buttons of 74 and a gap of 8 end at -170, and a further one takes
 * 82 more.
 */
export default screen(
  { with: PlantUseView },
  {
    mask: node({ size: [720, 1280], edges: fill }),
    win: plate(
      'box',
      { size: [200, 400] },
      {
        itemNode: node({ at: [0, 92] }),
        buttons: column(
          { size: [180, 0], anchor: [0.5, 1], gap: 8, at: [0, -14] },
          {
            infoNode: button('blue', { size, text: i18n('UI_PLANT_INFO') }),
            upgradeNode: button('green', {
              size,
              text: i18n('UI_PLANT_UPGRADE'),
              price: ['ui/icons/item/2', ''],
            }),
            useNode: button('gold', { size, text: i18n('UI_PLANT_USE') }),
          },
        ),
      },
    ),
  },
);
