/*
 * Builds a plant card's base and hands its component three more prefabs by asset reference.
 */
import { asset, use } from '../../../../engine';
import { PlantMainItemH5 } from '../../../../src/features/garden/plant/PlantMainItemH5';
import { node } from '../../kit';
import { lit } from '../../plantPage';

/**
 * The suffix completes the path: 'Mid' gives ui/prefabs/plant/PlantMainItemMid, so these files
 * can't be renamed alone.
 */
const part = (name: string) => asset('prefab', `ui/prefabs/plant/PlantMainItem${name}`);

export default node(
  {
    size: [128, 182],
    with: use(PlantMainItemH5, {
      midPrefab: part('Mid'),
      topPrefab: part('Top'),
      animPrefab: part('Anim'),
    }),
  },
  { lit },
);
