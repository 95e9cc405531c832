/*
 * Lists the ways to get a plant in a sideways scroll, or shows a text in the same place. Three
 * cards 184 wide with gaps of 16 take 584 of the 588.
 */
import { PlantSourceView } from '../../../../src/features/garden/plant/PlantSourceView';
import { label, line, node, scroll } from '../../kit';

const size = [588, 530] as const;

export default node(
  { size, with: PlantSourceView },
  {
    plantItem: node({ at: [-215, 250] }),
    plantName: label(36, { align: 'left', width: 400, at: [-130, 195] }),
    titleLbabel: label(26, { at: [0, 90], width: 560 }),
    ways: scroll(
      { size: [588, 290], at: [0, -90], sideways: true },
      { content: line({ gap: 16, height: 280 }) },
    ),
    noway: label(30, { at: [0, -90], width: 560, active: false }),
  },
);
