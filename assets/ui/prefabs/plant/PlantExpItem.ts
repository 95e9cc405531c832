/*
 * Composes a plant's card from the parts shared with the plant page.
 */
import { largeCard } from '../../../../src/features/garden/plant/largeCard';
import { PlantExpItem } from '../../../../src/features/garden/plant/PlantExpItem';
import { node, sprite } from '../../kit';
import { cardBar, cards, glint, level, lit, newMark } from '../../plantPage';

const size = [136, 188] as const;

/**
 * The item and the flash both use largeCard.up, so the glint stays on the picture if that offset
 * changes.
 */
export default node(
  { size, with: PlantExpItem },
  {
    bg: sprite('', { size }),
    lit,
    itemNode: node({ at: [0, largeCard.up], scale: largeCard.scale }),
    flash: node({ at: [0, largeCard.up], active: false }, { glint: glint() }),
    lev: level,
    ...cardBar,
    progress: cards,
    new: newMark,
  },
);
