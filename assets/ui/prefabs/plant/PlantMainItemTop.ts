import { PlantMainItemTopH5 } from '../../../../src/features/garden/plant/PlantMainItemTopH5';
import { node, title } from '../../kit';

export default node(
  { size: [128, 182], with: PlantMainItemTopH5 },
  {
    lev: title(22, { at: [0, -34], width: 120 }),
    progress: title(18, { at: [12, -64], width: 84 }),
  },
);
