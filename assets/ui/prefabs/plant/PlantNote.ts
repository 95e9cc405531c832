/*
 * Lays out a small plant note: card, name, rarity and description above, four attribute boxes in a
 * two by two grid, and an energy line at the foot. Icons and values start empty, so PlantNoteView
 * has to supply them.
 */
import { PlantNoteView } from '../../../../src/features/garden/plant/PlantNoteView';
import { i18n, label, line, node, panel, plate, sprite, title } from '../../kit';
import { theme } from '../../theme';

const more = '#3f8a22';

/**
 * Boxes are 224 by 46, so centres at x = -116 and 116 and rows 54 apart leave gaps of 8 both ways.
 * The values are anchored on the right, 12 inside the box edge, and grow towards the name.
 */
const attribute = (x: number, y: number) =>
  plate(
    'input',
    { size: [224, 46], at: [x, y] },
    {
      icon: sprite('', { size: [28, 28], at: [-87, 0] }),
      name: label(19, { align: 'left', size: [104, 42], at: [-68, 0] }),
      values: line(
        { anchor: [1, 0.5], at: [100, 0], gap: 6, height: 40 },
        { value: label(20, { width: 100 }), gain: label(20, { width: 60, color: more }) },
      ),
    },
  );

/** Over the opponent's grid, so that both paths stay visible. */
export default panel(
  { size: [496, 316], at: [0, 341], with: PlantNoteView },
  {
    cardNode: node({ at: [-176, 73], scale: 1.13 }),
    plantName: title(30, { align: 'left', width: 216, at: [-104, 111] }),
    rarity: label(19, { align: 'right', width: 104, at: [226, 111] }),
    desc: label(22, { align: 'left', size: [330, 84], anchor: [0, 0.5], at: [-104, 49] }),
    attrs: node({}, [
      attribute(-116, -24),
      attribute(116, -24),
      attribute(-116, -78),
      attribute(116, -78),
    ]),
    energy: line(
      { anchor: [0, 0.5], at: [-224, -123], gap: 6, height: 30 },
      {
        icon: sprite('ui/atlas/fight/energy', { size: [28, 28] }),
        plus: label(22, { text: '+', color: more }),
        text: label(19, { text: i18n('UI_PLANT_ENERGY'), width: 400, color: theme.secondText }),
      },
    ),
  },
);
