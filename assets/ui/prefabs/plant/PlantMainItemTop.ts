/*
 * Lays out a plant card's level and card progress at the base card's size.
 */
import { PlantMainItemTopH5 } from '../../../../src/features/garden/plant/PlantMainItemTopH5';
import { node } from '../../kit';
import { cards, level } from '../../plantPage';

export default node(
  { size: [128, 182], with: PlantMainItemTopH5 },
  { lev: level, progress: cards },
);
