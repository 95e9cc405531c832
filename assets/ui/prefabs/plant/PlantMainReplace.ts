/*
 * Lays out a prompt over a full-screen mask, with a line of text above an empty node that holds
 * the item.
 */
import { PlantMainReplaceView } from '../../../../src/features/garden/plant/PlantMainReplaceView';
import { fill, node, plate, screen, title } from '../../kit';

export default screen(
  { with: PlantMainReplaceView },
  {
    mask: node({ size: [720, 1280], edges: fill }),
    ground: plate('box', { size: [600, 330], at: [0, -250] }),
    desc: title(28, { at: [0, -130], width: 540 }),
    itemNode: node({ at: [0, -260] }),
  },
);
