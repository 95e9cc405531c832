/*
 * Lays out a plant card's bar and new mark at the base card's size.
 */
import { PlantMainItemMidH5 } from '../../../../src/features/garden/plant/PlantMainItemMidH5';
import { node } from '../../kit';
import { cardBar, newMark } from '../../plantPage';

export default node({ size: [128, 182], with: PlantMainItemMidH5 }, { ...cardBar, new: newMark });
