import { PlantExpItem } from '../../../../src/features/garden/plant/PlantExpItem';
import { node, plate, title } from '../../kit';
import { cardBar, flash, newMark } from '../../plantPage';

const size = [136, 188] as const;

export default node(
  { size, with: PlantExpItem },
  {
    bg: plate('cell', { size, at: [0, 2] }),
    itemNode: node({ at: [0, 24] }),
    flash: flash(size, { at: [0, 24], active: false }),
    lev: title(22, { at: [0, -27], width: 124 }),
    ...cardBar,
    progress: title(18, { at: [12, -62], width: 84 }),
    new: newMark,
  },
);
